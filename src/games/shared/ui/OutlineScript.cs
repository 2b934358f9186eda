namespace GameCollection;

/// <summary>Adapts the width of the outline on the same object to the size of the screen, and stores the outline's colour.</summary>
[KnownOutside("For templates of other games.")]
public sealed class OutlineScript : Component
{
    const float DesignWidth = 1080, DesignHeight = 1920;

    public Colour OutlineColor = Colour.White;
    public float OutlineWidth = 4;

    protected override void OnStart()
    {
        OutlineWidth *= MathF.Min(Screen.Width / DesignWidth, Screen.Height / DesignHeight);
        if (Get<Graphic>() == null)
        {
            Log.Error("No Graphic Component !");
            return;
        }
        var outline = Object.GetOrAdd<OutlineEffect>();
        OutlineColor = outline.Colour;
        outline.Width = OutlineWidth;
    }
}
