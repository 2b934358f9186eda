namespace KVNSDK;

/// <summary>The scene that replaces a rewarded video on the desktop. The scenery moves past the toys, so that they seem to run, until they arrive.</summary>
sealed class Travel : Component
{
    const float Speed = 2.6f, Width = 10.4f;

    SceneObject scenery = null!, toys = null!;

    protected override void OnCreated()
    {
        (scenery, toys) = (Object.Find("Scenery")!, Object.Find("Toys")!);
        PlayAnimation("run");
    }

    protected override void OnFrame()
    {
        foreach (var thing in scenery.Children)
        {
            var x = thing.LocalPosition.X - Speed * Clock.UnscaledDelta;
            thing.LocalPosition = thing.LocalPosition with { X = x < -Width / 2 ? x + Width : x };
        }
    }

    public void ShowArrival()
    {
        Enabled = false;
        PlayAnimation("victory");
        Object.Find("Confetti")?.SetActive(true);
    }

    void PlayAnimation(string clip)
    {
        foreach (var toy in toys.Children) toy.Get<Animator>()?.Play(clip);
    }
}
