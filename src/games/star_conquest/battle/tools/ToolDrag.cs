using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>Lets the player drag a tool from its button onto a tower: the bomb onto a tower of another camp, the eye onto one of his own.</summary>
sealed class ToolDrag(SkillControl skills)
{
    const int EyeMark = 14, BombMark = 15;
    const float MarkHeight = 0.01f;

    Skill? dragged;
    /// <summary>The tower under the finger if the tool can be used on it.</summary>
    StarEntity? target;
    SceneObject? mark;

    public bool IsActive => dragged != null;

    /// <summary>The value of <see cref="SkillControl.effect45Index"/> for the tool that is being dragged.</summary>
    public int Aim => dragged?.Tool.Use switch
    {
        ToolUse.DropOnOthers => SkillControl.AimsAtOthers,
        ToolUse.DropOnOwn => SkillControl.AimsAtOwn,
        _ => 0,
    };

    public void SetTouchListening(bool isOn) => InputManager.AddOrRemoveTouchListeners(isOn, OnTouchBegin, OnTouchMove, OnTouchEnd);

    void OnTouchBegin(float x, float y)
    {
        if (!SkillControl.IsRunning) return;
        Cancel();
        dragged = skills.FindSkill(skill => skill.Tool.Use != ToolUse.Press && CanDragFrom(skill, new(x, y)));
        if (dragged == null) return;
        mark = LoadPrefabControl.I.GetEntityObject(dragged.Tool.Use == ToolUse.DropOnOwn ? EyeMark : BombMark);
        mark?.SetActive(false);
    }

    /// <summary>Returns whether the point is on the button of a tool that is ready, and no other widget covers it.</summary>
    static bool CanDragFrom(Skill skill, Vector2 point)
    {
        if (skill.IsActive || skill.Button?.gameObject is not { IsActive: true, RectTransform: { } area } || !area.Contains(point)) return false;
        var top = EventSystem.Current?.HitTest(point);
        return top == null || top.IsInBranchOf(area.Object);
    }

    void OnTouchMove(float x, float y)
    {
        if (!SkillControl.IsRunning || dragged is not { } skill) return;
        SetTarget(FieldTouch.FindStarAtScreenPoint(x, y) is { } star && skill.CanAffect(star) ? star : null);
        if (skill.Button?.img_cover is not { } picture) return;
        picture.Position = GameModule.UI.UICamera.ScreenToWorld(new(x, y, GameModule.UI.Canvas.Distance));
        // Hide the icon over a tower, where the mark shows the tool instead.
        picture.LocalScale = new(target != null ? 0 : 1);
    }

    void SetTarget(StarEntity? star)
    {
        if (star == target) return;
        target?.SetTouched(false);
        star?.SetTouched(true);
        target = star;
        mark?.SetActive(star != null);
        if (star == null) return;
        if (mark != null) mark.Position = star.StartPos + Vector3.UnitY * MarkHeight;
        GameModule.PlaySound(AudioDefine.lineSnaps);
    }

    void OnTouchEnd(float x, float y)
    {
        var (skill, aimedAt) = (dragged, target);
        Cancel();
        if (skill == null || aimedAt == null || !SkillControl.IsRunning || FieldTouch.IsCancelled) return;
        skill.Target = aimedAt;
        // If the player has no tool of this type left, a video pays for one, and the target is kept until then.
        if (GameModule.LocalData.GetToolCount(skill.Tool) <= 0) skill.Button?.VideoClick();
        else skills.UseTool(skill.Tool, false);
    }

    /// <summary>Ends the drag and moves the tool's icon back onto its button.</summary>
    public void Cancel()
    {
        SetTarget(null);
        mark?.SetActive(false);
        if (dragged?.Button is { gameObject.IsAlive: true } button)
        {
            button.InitPos();
            if (button.img_cover != null) button.img_cover.LocalScale = Vector3.One;
        }
        (mark, dragged) = (null, null);
        // Towers update their arrows in every frame of the battle, but it may have ended during the drag.
        foreach (var star in LevelControl.I.Stars) star.RefreshArrows();
    }
}
