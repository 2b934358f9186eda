namespace GameFramework;

/// <summary>A sound that loops until it is stopped.</summary>
public sealed class AudioLoopAction(SceneObject? root, int soundId, Action<int>? started, Action<int>? ended)
    : AudioActionBase(root, soundId, started, ended)
{
    protected override Task OnPlay(AudioData row) => LoadAndPlay(row, "loop_", loops: true);
    protected override void OnStop() => End();
}
