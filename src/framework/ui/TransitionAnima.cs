using System.Collections;

namespace GameFramework;

/// <summary>The black cover over changes of scene. It stays until the next scene asks for <see cref="Show"/>.</summary>
public sealed partial class TransitionAnima : Component
{
    const float Duration = 0.5f;

    static TransitionAnima? instance;
    static TransitionAnimaType state;

    static TransitionAnima() => Game.Ended += () => (instance, state) = (null, TransitionAnimaType.None);

    public static TransitionAnima I
    {
        get
        {
            if (instance is { IsAlive: true }) return instance;
            var view = new SceneObject("TransitionAnimaView");
            view.KeepAcrossScenes();
            state = TransitionAnimaType.None;
            return instance = view.Add<TransitionAnima>();
        }
    }

    /// <summary>From black to the game.</summary>
    public void Show(Action? callback = null) => Play(TransitionAnimaType.Show, callback);
    /// <summary>From the game to black.</summary>
    public void Hide(Action? callback = null) => Play(TransitionAnimaType.Hide, callback);

    void Play(TransitionAnimaType wanted, Action? callback)
    {
        if (state == wanted)
        {
            callback?.Invoke();
            return;
        }
        state = wanted;
        StartRoutine(Fade(callback));
    }

    static IEnumerator Fade(Action? callback)
    {
        yield return Wait.UnscaledSeconds(Duration);
        callback?.Invoke();
    }
}
