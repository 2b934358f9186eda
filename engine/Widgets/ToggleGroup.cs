namespace Engine;

/// <summary>At most one of its toggles is on; exactly one, unless all may be off.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    public bool AllowsNone { get; set; }
    public Toggle? Active => toggles.Find(static toggle => toggle.IsOn);

    protected override void OnStart()
    {
        if (!AllowsNone && toggles.Count > 0 && Active == null) toggles[0].IsOn = true;
    }

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;
        toggles.Add(toggle);
        if (toggle.IsOn) TurnOthersOff(toggle, tells: true);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>The last one that is on stays on, unless another takes its place.</summary>
    internal bool MayTurnOff(Toggle toggle) =>
        AllowsNone || !IsEffectivelyEnabled || !toggles.Contains(toggle) || toggles.Exists(other => other != toggle && other.IsOn);

    internal void TurnOthersOff(Toggle chosen, bool tells)
    {
        foreach (var toggle in toggles.ToArray())
        {
            if (toggle == chosen || !toggle.IsOn) continue;
            if (tells) toggle.IsOn = false;
            else toggle.SetSilently(false);
        }
    }
}
