namespace GameCollection;

/// <summary>Puts the solids straight below an object between the windows.</summary>
public sealed class ChangeLayer : Component
{
    [KnownOutside] public void LayerChange()
    {
        foreach (var child in Object.Children)
            if (child.Get<MeshRenderer>() is { } view) view.SortingLayer = "UIMain";
    }
}
