namespace Proj_rivo;

/// <summary>A status effect that a boss spreads around a point for some time.</summary>
sealed class StatusArea(BaseState state)
{
    const float BetweenChecks = 0.5f;

    StatusEffect effect = StatusEffect.None;
    Vector3 centre;
    float radius, duration, time, checkTimer;

    public bool IsActive { get; private set; }

    public void Begin(Vector3 centre, float radius, float duration, int lossPerSecond)
    {
        (this.centre, this.radius, this.duration) = (centre, radius, duration);
        (effect, time, checkTimer, IsActive) = (new(state, lossPerSecond), 0, 0, true);
    }

    /// <summary>
    /// Advances the time, and applies the effect again to the towers in the area, because some may have a new owner. Returns true when the effect ends.
    /// </summary>
    public bool Updata(float elapse)
    {
        if (!IsActive) return false;
        checkTimer += elapse;
        if (checkTimer > BetweenChecks)
        {
            checkTimer -= BetweenChecks;
            foreach (var star in LevelControl.I.GetAllPlayerAndOther())
                if (BossTargets.IsNear(star, centre, radius)) star.Status = effect;
        }
        time += elapse;
        if (time <= duration) return false;
        End();
        return true;
    }

    public void End()
    {
        if (IsActive) effect.End();
        IsActive = false;
    }
}
