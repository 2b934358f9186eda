namespace KVNSDK;

/// <summary>A page above the game that its button and Escape close.</summary>
abstract class PageScreen : Component
{
    protected Outlets Parts { get; private set; } = null!;

    protected override void OnCreated()
    {
        Parts = Get<Outlets>()!;
        Parts.Find("close")!.Get<Button>()!.Clicked += Object.Destroy;
    }

    protected override void OnKey(Key key, bool repeated)
    {
        if (key == Key.Escape && !repeated) Object.Destroy();
    }
}
