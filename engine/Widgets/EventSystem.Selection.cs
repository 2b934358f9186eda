using System.Numerics;

namespace Engine;

// One element may be selected; the keys are its business.
public sealed partial class EventSystem
{
    public SceneObject? Selected { get; private set; }

    public void Select(SceneObject? target)
    {
        if (target is { IsActive: false }) target = null;
        if (target == Selected) return;
        var before = Selected;
        Selected = target;
        if (before is { IsAlive: true }) Tell(before);
        if (Selected == target) Handlers.Call<ISelected>(target, static part => part.OnSelected());

        // Also when it was hidden: it must not believe that it is selected when it comes back.
        static void Tell(SceneObject left)
        {
            for (var i = 0; i < left.Components.Count; i++)
                if (left.Components[i] is IDeselected part && left.Components[i].IsCreated) Guard.Run(part.OnDeselected);
        }
    }

    void UpdateSelection()
    {
        if (Selected is not { IsActive: true, IsAlive: true }) Select(null);
        if (Selected == null) return;
        for (var i = 0; i < Input.KeyEvents.Count && Selected != null; i++)
            if (Input.KeyEvents[i] is { Change: not KeyChange.Released } down) Press(down.Key, Selected);
        Handlers.Call<IUpdateSelected>(Selected, static part => part.OnUpdateSelected());
    }

    void Press(Key key, SceneObject selected)
    {
        if (key == Key.Enter)
        {
            if (IsWithinReach(selected)) Handlers.Call<ISubmit>(selected, static part => part.OnSubmit());
        }
        else if (key == Key.Left) Move(-Vector2.UnitX);
        else if (key == Key.Right) Move(Vector2.UnitX);
        else if (key == Key.Up) Move(Vector2.UnitY);
        else if (key == Key.Down) Move(-Vector2.UnitY);

        void Move(Vector2 direction)
        {
            moveDirection = direction;
            Handlers.Call<IMove>(selected, static part => part.OnMove(moveDirection));
        }
    }

    static Vector2 moveDirection;

    /// <summary>What no finger could press, below a pop-up or in a hidden window, no key confirms either.</summary>
    bool IsWithinReach(SceneObject selected) =>
        selected.Area is { } area && HitTest(area.ToScreen((area.Min + area.Max) / 2)) is { } top && IsWithin(top, selected);
}
