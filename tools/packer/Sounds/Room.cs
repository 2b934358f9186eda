namespace Packer.Sounds;

/// <summary>A reverb effect: echoes that become denser, quieter and duller.</summary>
sealed class Room
{
    // Delays in seconds. They must not be multiples of each other, because the echoes would then add up to a metallic tone.
    static readonly float[] echoes = [0.0253f, 0.0269f, 0.029f, 0.0307f, 0.0322f, 0.0338f, 0.0353f, 0.0367f];
    static readonly float[] spreads = [0.0126f, 0.01f, 0.0077f, 0.0051f];

    /// <summary>Adds reverb with the volume <paramref name="amount"/>. Sounds that don't loop become half a second longer, so that it can fade.</summary>
    public static void AddReverb(Tape tape, float amount)
    {
        if (amount <= 0) return;
        if (!tape.IsLoop) tape.ExtendTracksBySeconds(0.5f);
        for (var i = 0; i < tape.Tracks.Count; i++)
        {
            var dry = tape.Tracks[i];
            // Process a loop twice, so that its beginning contains the reverb of its end.
            var wet = new Room(tape.Rate, 1 + i * 0.07f).RenderReverb(dry, tape.IsLoop ? 2 : 1);
            for (var at = 0; at < dry.Length; at++) dry[at] += wet[at] * amount;
        }
    }

    readonly Line[] combs, passes;

    Room(int rate, float size)
    {
        combs = [.. echoes.Select(seconds => new Line((int)(seconds * size * rate)))];
        passes = [.. spreads.Select(seconds => new Line((int)(seconds * size * rate)))];
    }

    float[] RenderReverb(float[] dry, int times)
    {
        var wet = new float[dry.Length];
        for (var time = 0; time < times; time++)
            for (var i = 0; i < dry.Length; i++)
            {
                var sum = 0f;
                foreach (var comb in combs) sum += comb.ApplyCombFilter(dry[i]);
                foreach (var pass in passes) sum = pass.ApplyAllPassFilter(sum);
                wet[i] = sum / combs.Length;
            }
        return wet;
    }

    sealed class Line(int length)
    {
        const float Feedback = 0.8f, Softness = 0.4f;

        readonly float[] memory = new float[length];
        float soft;
        int at;

        public float ApplyCombFilter(float input)
        {
            var output = memory[at];
            soft = output + (soft - output) * Softness;
            Store(input + soft * Feedback);
            return output;
        }

        public float ApplyAllPassFilter(float input)
        {
            var output = memory[at] - input * 0.5f;
            Store(input + output * 0.5f);
            return output;
        }

        void Store(float value)
        {
            memory[at] = value;
            at = (at + 1) % memory.Length;
        }
    }
}
