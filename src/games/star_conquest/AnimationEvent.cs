/*
 * Listens to the animator from creation on and, when a clip calls the matching name, shows effect
 * 111 near the hat; without an animator or a hat renderer, nothing appears.
 */
namespace Proj_rivo;

/// <summary>Shows an effect at a figure's hat when the figure's animation clip calls "CallFuntion".</summary>
[KnownOutside("For templates of other games.")]
public sealed class AnimationEvent : Component
{
    const int Effect = 111;
    const string Hat = "ren/maozi";

    public Vector3 v3 = new(0, -0.3f, 0.2f);
    Animator? animator;
    MeshRenderer? hatRenderer;

    protected override void OnCreated()
    {
        animator = Get<Animator>();
        hatRenderer = Object.Find(Hat)?.Get<MeshRenderer>();
        if (animator != null) animator.Called += OnClipEvent;
    }

    void OnClipEvent(string name, string text)
    {
        // Renaming the method also changes the name that clips must call.
        if (name == nameof(CallFuntion)) CallFuntion();
    }

    public void CallFuntion()
    {
        if (hatRenderer != null) GameModule.Effect.Show(Effect, hatRenderer.Object.Position + v3);
    }
}
