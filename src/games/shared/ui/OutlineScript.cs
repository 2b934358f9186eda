namespace GameCollection;

/// <summary>Takes the colour of the outline on the same object, and gives it a width that suits the screen.</summary>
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
