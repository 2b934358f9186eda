namespace Engine;

/// <summary>How a tween runs, in a chain behind its start; each gives the tween back.</summary>
public static class TweenSettings
{
    extension<T>(T tween) where T : Tween
    {
        /// <summary>QuadOut, unless set; sequences run evenly.</summary>
        public T SetEase(Ease ease) { tween.Ease = ease; return tween; }
        /// <summary>How often it runs in all; -1 is for ever.</summary>
        public T SetLoops(int times, Loop loop = Loop.Restart) { (tween.Loops, tween.LoopKind) = (times == 0 ? 1 : times, loop); return tween; }
        public T SetDelay(float seconds) { tween.Delay = seconds; return tween; }
        /// <summary>Runs on, whatever the time scale.</summary>
        public T SetUnscaled() { tween.IsUnscaled = true; return tween; }
        /// <summary>Stays usable after its end: <see cref="Tween.Restart"/> runs it again.</summary>
        public T SetReusable() { tween.IsKept = true; return tween; }
        /// <summary>Once, after the delay and before the first step; may still move the target.</summary>
        public T OnStart(Action action) { tween.Started += action; return tween; }
        /// <summary>At its end, after the last step.</summary>
        public T OnComplete(Action action) { tween.Done += action; return tween; }
        /// <summary>After every step.</summary>
        public T OnUpdate(Action action) { tween.Stepped += action; return tween; }
    }
}
