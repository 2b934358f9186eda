using System.Collections;

namespace Playing;

/// <summary>
/// Starts a coroutine when the first screen is open, for tools that play in a real window. Implements <see cref="IInputDevice"/> only because the engine polls
/// input devices in every frame.
/// </summary>
public sealed class WindowScript(Func<IEnumerator> steps) : IInputDevice
{
    bool hasBegun;

    public void Poll(InputReport report)
    {
        if (hasBegun || Scenes.FindAllComponents<GameCollection.ChoiceScene>().Count == 0) return;
        hasBegun = true;
        var host = new SceneObject(nameof(WindowScript));
        host.KeepAcrossScenes();
        Routine.Start(steps(), host);
    }
}
