namespace KVNSDK;

/// <summary>Base class of pages above the game. The close button and Escape close them.</summary>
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
