namespace GameCollection;

/// <summary>Draws the 3D models directly below this object on the sorting layer of the windows.</summary>
public sealed class ChangeLayer : Component
{
    [KnownOutside] public void LayerChange()
    {
        foreach (var child in Object.Children)
            if (child.Get<MeshRenderer>() is { } view) view.SortingLayer = "UIMain";
    }
}
