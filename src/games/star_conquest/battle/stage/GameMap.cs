namespace Proj_rivo;

/// <summary>Stretches the background of the map over the screen. Only templates of other games contain this component.</summary>
public sealed class GameMap : Component
{
    const float DesignWidth = 1080, DesignHeight = 1920, Width = 2.5f, Height = 8;

    protected override void OnStart()
    {
        var size = GameModule.UI.canvas.RectTransform!.Size;
        Object.LocalScale = Object.LocalScale with { X = size.X / DesignWidth * Width, Y = size.Y / DesignHeight * Height };
    }
}
