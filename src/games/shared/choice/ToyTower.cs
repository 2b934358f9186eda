namespace GameCollection;

/// <summary>
/// A tower in the toy battle in the background of the first screen, where the player chooses a game. Soldiers capture it unless <see cref="Holds"/> is set.
/// </summary>
public sealed class ToyTower : Component
{
    const int FullStrength = 5;
    static readonly Vector3 Swollen = new(1.09f, 0.94f, 1.09f);
    static readonly Colour[] camps = [Colour.FromRgb(0xCBD2E2), Colour.FromRgb(0x3A8CFF), Colour.FromRgb(0xFF5458), Colour.FromRgb(0xF59E0B)];

    int strength = 3;
    Vector3 size;
    Tween? swelling;

    /// <summary>Owner of the tower: 0 for neutral, 1 for blue, 2 for red, 3 for amber.</summary>
    public int Camp { get; set; }
    /// <summary>Whether the tower can't be captured.</summary>
    public bool Holds { get; set; }
    /// <summary>Effect that is shown when the tower is captured.</summary>
    public SceneObject? Burst { get; set; }

    public static Colour GetCampColour(int camp) => camps[camp];

    protected override void OnCreated()
    {
        size = Object.LocalScale;
        UpdateColour();
    }

    /// <summary>Handles a soldier who has reached the tower. He strengthens a tower of his own camp and weakens others.</summary>
    public void HandleSoldierArrival(int camp)
    {
        if (camp == Camp) strength = Math.Min(strength + 1, FullStrength);
        else if (!Holds && --strength <= 0) ChangeOwner(camp);
    }

    void ChangeOwner(int camp)
    {
        (Camp, strength) = (camp, FullStrength - 1);
        UpdateColour();
        PlayCaptureAnimation();
        if (Burst == null) return;
        foreach (var part in Burst.GetAllInBranch<ParticleRenderer>(inactiveToo: true)) part.Colour = GetCampColour(camp);
        Burst.Position = Object.Position;
        Burst.SetActive(false);
        Burst.SetActive(true);
    }

    void PlayCaptureAnimation()
    {
        swelling?.Kill();
        Object.LocalScale = size * Swollen;
        swelling = Object.TweenScale(size, 0.35f).SetEase(Ease.BackOut);
    }

    void UpdateColour()
    {
        foreach (var part in Object.GetAllInBranch<MeshRenderer>(inactiveToo: true)) part.Colour = GetCampColour(Camp);
    }
}
