namespace Monkeys;

/// <summary>A button or another object that currently reacts to presses.</summary>
readonly record struct Target(string Name, Vector2 Point);

/// <summary>Finds the objects on the screen that can be pressed, and presses them.</summary>
sealed class Hand(ScriptedPlayer player)
{
    const int MaxSteps = 25;

    readonly Queue<string> lastSteps = [];

    public ScriptedPlayer Player => player;
    /// <summary>The names of the last objects that were pressed or dragged, separated by spaces.</summary>
    public string LastSteps => string.Join(' ', lastSteps);

    public static List<Target> FindPressableTargets()
    {
        if (EventSystem.Current is not { } events) return [];
        var names = new Dictionary<SceneObject, string>();
        foreach (var outlets in Scenes.FindAllComponents<Outlets>())
            foreach (var (name, target) in outlets.Names.Zip(outlets.Objects)) names.TryAdd(target, name);
        var found = new Dictionary<SceneObject, Target>();
        foreach (var part in Scenes.FindAllComponents<Component>())
        {
            if (part is not IPointerClick || part is Selectable { IsInteractable: false }
                || part.Object is not { RectTransform: not null, IsActive: true } target)
                continue;
            var point = ScriptedInput.GetScreenPosition(target);
            if (point.X < 0 || point.Y < 0 || point.X >= Screen.Width || point.Y >= Screen.Height) continue;
            if ((events.HitTest(point)?.GetInAncestors<IPointerClick>() as Component)?.Object != target) continue;
            found.TryAdd(target, new(names.GetValueOrDefault(target, target.Name), point));
        }
        return [.. found.Values];
    }

    /// <summary>Presses the first of these buttons that is on the screen. Returns false if there is none.</summary>
    public bool TryPressFirstVisible(params ReadOnlySpan<string> names)
    {
        var targets = FindPressableTargets();
        foreach (var name in names)
            if (targets.Find(target => target.Name == name) is { Name: not null } found)
            {
                PressTarget(found);
                return true;
            }
        return false;
    }

    public void PressTarget(Target target)
    {
        RecordStep(target.Name);
        player.Program.Tap(target.Point);
        player.RunSeconds(0.7f);
    }

    public void DragFinger(string what, Vector2 from, Vector2 to)
    {
        RecordStep(what);
        player.Program.Drag(from, to);
    }

    void RecordStep(string what)
    {
        if (lastSteps.Count == MaxSteps) lastSteps.Dequeue();
        lastSteps.Enqueue(what);
    }
}
