using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>
/// On the level's camera. During a fight it comes as near as it can while everybody who fights is seen, and looks at
/// the winners afterwards. It feels heavy blows, and slows the time down for the last one.
/// </summary>
public sealed class FightCamera : Component
{
    /// <summary>What of the screen is free, from its middle: beside, below and above.</summary>
    const float Beside = 0.86f, Below = 0.74f, Above = 0.7f;
    /// <summary>Above a fighter's head, for his bar and his stars.</summary>
    const float HeadRoom = 0.5f;
    const float Nearest = 9, NearestWinner = 7.5f;
    /// <summary>How fast it follows, in parts of the way a second. Whoever leaves the picture is caught up with sooner.</summary>
    const float ComeNear = 1.6f, GoAway = 5;
    /// <summary>It sways around the fight, by so many degrees either way and so fast.</summary>
    const float Sway = 13, SwayPace = 0.5f, SwayFollow = 1.5f;
    const float ShakeTime = 0.3f, ShakesPerSecond = 17, MostShake = 0.3f;
    const float SlowTime = 0.55f, SlowScale = 0.25f;

    Camera lens = null!;
    Vector3 place;
    float shake, shakeLeft, slowLeft, followed, sway;
    bool isFollowing;

    protected override void OnCreated() => lens = Get<Camera>()!;

    /// <summary>From where it stands now.</summary>
    public void Follow() => (place, isFollowing) = (Object.Position, true);

    /// <summary>Units by which the picture jumps at first.</summary>
    public void Shake(float strength)
    {
        if (strength >= shake * shakeLeft / ShakeTime) (shake, shakeLeft) = (MathF.Min(strength, MostShake), ShakeTime);
    }

    /// <summary>The fight is decided: nothing that counts happens any more.</summary>
    public void SlowDown()
    {
        slowLeft = SlowTime;
        Clock.TimeScale = SlowScale;
    }

    protected override void OnLateFrame()
    {
        if (slowLeft > 0 && (slowLeft -= Clock.UnscaledDelta) <= 0) EndSlowness();
        if (!isFollowing) return;
        SwayAround();
        var wanted = FindPlace();
        var isAway = Vector3.Dot(wanted - place, Object.Forward) < 0;
        place += (wanted - place) * (1 - MathF.Exp(-(isAway ? GoAway : ComeNear) * Clock.Delta));
        Object.Position = place + Tremble();
    }

    void SwayAround()
    {
        followed += Clock.Delta;
        var wanted = LevelControl.I.ActiveUpdate ? MathF.Sin(followed * SwayPace) * Sway : 0;
        var turn = (wanted - sway) * (1 - MathF.Exp(-SwayFollow * Clock.Delta));
        sway += turn;
        Object.Position = place;
        Object.TurnAround(place - Object.Forward * (place.Y / Object.Forward.Y), Vector3.UnitY, turn);
        place = Object.Position;
    }

    Vector3 Tremble()
    {
        if (shakeLeft <= 0) return default;
        shakeLeft -= Clock.UnscaledDelta;
        var (sin, cos) = MathF.SinCos(shakeLeft * ShakesPerSecond * MathF.Tau);
        return (Object.Up * sin + Object.Right * cos * 0.5f) * shake * MathF.Max(shakeLeft, 0) / ShakeTime;
    }

    /// <summary>The nearest place from which all living fighters are within the free part of the screen.</summary>
    Vector3 FindPlace()
    {
        var slope = MathF.Tan(lens.FieldOfView * Angles.ToRadians / 2);
        var (beside, below, above) = (slope * lens.ScreenSize.X / lens.ScreenSize.Y * Beside, slope * Below, slope * Above);
        // How far the edges of the picture may come in, if the camera stood at depth 0.
        var (left, right, bottom, top, front) = (float.MaxValue, float.MinValue, float.MaxValue, float.MinValue, float.MaxValue);
        var turn = Quaternion.Conjugate(Object.Rotation);
        Add(CampType.Player);
        Add(CampType.Enemy);
        if (front == float.MaxValue) return GameDefine.SceneCameraEndPos;
        var nearest = LevelControl.I.ActiveUpdate ? Nearest : NearestWinner;
        var depth = MathF.Min(front - nearest, MathF.Min((left - right) / (2 * beside), (bottom - top) / (below + above)));
        var seen = new Vector3((left + right) / 2, (bottom - below * depth + top + above * depth) / 2, depth);
        return Vector3.Transform(seen, Object.Rotation);

        void Add(CampType camp)
        {
            foreach (var fighter in FightControl.I.GetCharactersByCamp(camp, true))
            {
                if (fighter.CharacterObject is not { } figure) continue;
                const float halfWidth = 0.8f;
                var foot = Vector3.Transform(figure.Position, turn);
                var head = Vector3.Transform(fighter.ShowPoint + Vector3.UnitY * HeadRoom, turn);
                left = MathF.Min(left, foot.X - halfWidth + beside * foot.Z);
                right = MathF.Max(right, foot.X + halfWidth - beside * foot.Z);
                bottom = MathF.Min(bottom, foot.Y + below * foot.Z);
                top = MathF.Max(top, head.Y - above * head.Z);
                front = MathF.Min(front, foot.Z);
            }
        }
    }

    protected override void OnDisabled()
    {
        if (slowLeft > 0) EndSlowness();
        slowLeft = 0;
    }

    static void EndSlowness()
    {
        // A pause that began meanwhile goes on.
        if (Clock.TimeScale == SlowScale) Clock.TimeScale = 1;
    }
}
