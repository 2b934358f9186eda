namespace Engine;

/// <summary>Settings of a tween. Each method returns the tween, so that calls can be chained.</summary>
public static class TweenSettings
{
    extension<T>(T tween) where T : Tween
    {
        /// <summary>Sets the easing curve. The default is QuadOut, and linear for sequences.</summary>
        public T SetEase(Ease ease) { tween.Ease = ease; return tween; }
        /// <summary>Sets the total number of loops, where -1 means endless.</summary>
        public T SetLoops(int times, Loop loop = Loop.Restart) { (tween.Loops, tween.LoopKind) = (times == 0 ? 1 : times, loop); return tween; }
        public T SetDelay(float seconds) { tween.Delay = seconds; return tween; }
        /// <summary>Makes the tween ignore the time scale, so that it also runs while the game is paused.</summary>
        public T IgnoreTimeScale() { tween.IsUnscaled = true; return tween; }
        /// <summary>Keeps the tween after its end, so that <see cref="Tween.Restart"/> can run it again.</summary>
        public T SetReusable() { tween.IsKept = true; return tween; }
        /// <summary>Adds a callback that runs when the tween has reached its end.</summary>
        public T AddCompletionCallback(Action action) { tween.Done += action; return tween; }
    }
}
