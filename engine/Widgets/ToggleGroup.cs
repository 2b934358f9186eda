namespace Engine;

/// <summary>Keeps exactly one of its toggles on, or at most one if <see cref="AllowsNone"/> is set.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether the player can switch off the toggle that is on.</summary>
    public bool AllowsNone { get; set; }
    /// <summary>The toggle that is on, or null.</summary>
    public Toggle? Active => toggles.Find(static toggle => toggle.IsOn);

    protected override void OnStart()
    {
        if (!AllowsNone && toggles.Count > 0 && Active == null) toggles[0].IsOn = true;
    }

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;
        toggles.Add(toggle);
        if (toggle.IsOn) TurnOthersOff(toggle, raisesEvent: true);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>Returns whether a toggle may be switched off. The last one that is on has to stay on, unless the group allows none.</summary>
    internal bool CanTurnOff(Toggle toggle) =>
        AllowsNone || !IsEffectivelyEnabled || !toggles.Contains(toggle) || toggles.Exists(other => other != toggle && other.IsOn);

    internal void TurnOthersOff(Toggle chosen, bool raisesEvent)
    {
        foreach (var toggle in toggles.ToArray())
        {
            if (toggle == chosen || !toggle.IsOn) continue;
            if (raisesEvent) toggle.IsOn = false;
            else toggle.SetSilently(false);
        }
    }
}
