namespace Engine;

/// <summary>A small fountain of flat pieces: dust, sparks, coins, confetti. Plays when it becomes active.</summary>
public sealed partial class ParticleView : Renderer
{
    internal override void Draw(DrawList list) => throw new NotImplementedException();
    public Sprite? Sprite { get; set; }
    public bool Loops { get; set; }
    public bool IsPlaying => throw new NotImplementedException();
    public void Play() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}
