namespace KVNSDK;

/// <summary>The play in the desktop's video: the scenery passes, so that the toys seem to run, until they have arrived.</summary>
sealed class Travel : Component
{
    const float Speed = 2.6f, Width = 10.4f;

    SceneObject scenery = null!, toys = null!;

    protected override void OnCreated()
    {
        (scenery, toys) = (Object.Find("Scenery")!, Object.Find("Toys")!);
        Play("run");
    }

    protected override void OnFrame()
    {
        foreach (var thing in scenery.Children)
        {
            var x = thing.LocalPosition.X - Speed * Clock.UnscaledDelta;
            thing.LocalPosition = thing.LocalPosition with { X = x < -Width / 2 ? x + Width : x };
        }
    }

    public void Arrive()
    {
        Enabled = false;
        Play("victory");
        Object.Find("Confetti")?.SetActive(true);
    }

    void Play(string clip)
    {
        foreach (var toy in toys.Children) toy.Get<Animator>()?.Play(clip);
    }
}
