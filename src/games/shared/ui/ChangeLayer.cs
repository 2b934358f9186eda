namespace GameCollection;

/// <summary>Draws the 3D models directly below this object on the sorting layer of the windows.</summary>
[KnownOutside("For templates of other games.")]
public sealed class ChangeLayer : Component
{
    public void LayerChange()
    {
        foreach (var child in Object.Children)
            if (child.Get<MeshRenderer>() is { } view) view.SortingLayer = "UIMain";
    }
}
