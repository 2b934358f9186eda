namespace Proj_rivo;

/// <summary>Makes an object elastic: it jumps when it is pushed, and swells while the finger is on it.</summary>
public sealed class SpringEffect : Component
{
    const float Stiffness = 320, Damping = 15, Step = 1 / 120f, Rest = 0.0005f;
    const float Narrower = 0.5f, Lift = 0.35f, Swollen = 0.14f;

    Vector3 place, size;
    float stretch, speed, swelling, swellingSpeed;

    public bool IsHeld { get; set; }

    protected override void OnCreated() => (place, size) = (Object.LocalPosition, Object.LocalScale);

    /// <summary>Pushes the object up, or down with a negative force.</summary>
    public void Push(float force) => speed += force;

    protected override void OnDisabled()
    {
        stretch = 0;
        speed = 0;
        swelling = 0;
        swellingSpeed = 0;
        IsHeld = false;
        Show();
    }

    protected override void OnFrame()
    {
        var goal = IsHeld ? Swollen : 0;
        if (MathF.Abs(stretch) + MathF.Abs(speed) + MathF.Abs(swelling - goal) + MathF.Abs(swellingSpeed) < Rest) return;
        // Simulate short steps, because the spring would never come to rest with long ones.
        for (var left = MathF.Min(Clock.Delta, 0.1f); left > 0; left -= Step)
        {
            var time = MathF.Min(left, Step);
            speed -= (stretch * Stiffness + speed * Damping) * time;
            stretch = Math.Clamp(stretch + speed * time, -0.4f, 0.5f);
            swellingSpeed -= ((swelling - goal) * Stiffness + swellingSpeed * Damping) * time;
            swelling += swellingSpeed * time;
        }
        Show();
    }

    void Show()
    {
        Object.LocalScale = size * (1 + swelling) * new Vector3(1 - stretch * Narrower, 1 + stretch, 1 - stretch * Narrower);
        Object.LocalPosition = place + Vector3.UnitY * (MathF.Max(0, stretch) * Lift * size.Y);
    }
}
