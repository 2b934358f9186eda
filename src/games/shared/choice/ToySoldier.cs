namespace GameCollection;

/// <summary>A soldier in the toy battle in the background of the first screen, where the player chooses a game.</summary>
sealed class ToySoldier(SceneObject figure, MeshRenderer view)
{
    /// <summary>Distance between two soldiers of a column, in world units.</summary>
    public const float Spacing = 0.42f;
    const float HopHeight = 0.07f, HopLength = 0.3f, BlowTime = 0.3f, FallTime = 0.35f;

    float lane, size;
    /// <summary>Seconds since the soldier has begun his blow, and since he has begun to fall. 0 if he hasn't.</summary>
    float blowAge, fallAge;

    /// <summary>Distance from the soldier's own tower, in world units.</summary>
    public float Distance { get; private set; }
    public int Camp { get; private set; }
    public bool IsStriking => blowAge > 0;
    public bool IsFalling => fallAge > 0;
    public bool HasFallen => fallAge >= FallTime;

    public void Reset(int camp, float side, float scale)
    {
        Distance = 0;
        Camp = camp;
        lane = side;
        size = scale;
        blowAge = 0;
        fallAge = 0;
        view.Colour = ToyTower.GetCampColour(camp);
        figure.SetActive(true);
    }

    public void MoveForward(float way, float mostWay) => Distance = Math.Max(Distance, Math.Min(Distance + way, mostWay));
    public void StartBlow() => blowAge = Math.Max(blowAge, 0.001f);
    public void StartFall() => fallAge = Math.Max(fallAge, 0.001f);
    public void Hide() => figure.SetActive(false);

    /// <summary>Advances the soldier's blow. Returns true once, at the moment when the blow hits.</summary>
    public bool AdvanceBlow(float seconds)
    {
        if (!IsStriking || IsFalling) return false;
        blowAge += seconds;
        if (blowAge < BlowTime) return false;
        blowAge = 0;
        return true;
    }

    public void UpdateFigure(Vector3 from, Vector3 direction, float seconds)
    {
        if (IsFalling) fallAge += seconds;
        var aside = Vector3.Cross(Vector3.UnitY, direction) * lane;
        var lunge = GetLunge();
        var hop = IsStriking ? 0 : MathF.Abs(MathF.Sin((Distance + lane * 3) / HopLength * MathF.PI)) * HopHeight;
        var fall = Math.Clamp(fallAge / FallTime, 0, 1);
        figure.Position = from + direction * (Distance + lunge - fall * 0.25f) + aside + Vector3.UnitY * (hop + MathF.Sin(fall * MathF.PI) * 0.3f);
        figure.Rotation = Angles.GetLookRotation(direction, Vector3.UnitY) * Angles.ToRotation(new(lunge * 120 - fall * 100, 0, 0));
        var appear = Math.Clamp(Distance / 0.25f, 0.2f, 1);
        figure.LocalScale = new(size * appear * (1 - fall * fall));
    }

    /// <summary>
    /// Returns how far a blow moves the soldier forward, in world units. He steps back, then rushes at his opponent and stops in front of him, because both
    /// strike at the same time.
    /// </summary>
    float GetLunge()
    {
        const float windUp = 0.65f, back = -0.1f, front = 0.03f;
        var part = blowAge / BlowTime;
        return part < windUp ? back * MathF.Sin(part / windUp * MathF.PI / 2) : float.Lerp(back, front, (part - windUp) / (1 - windUp));
    }
}
