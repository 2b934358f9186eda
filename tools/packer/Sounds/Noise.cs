namespace Packer.Sounds;

/// <summary>Generates filtered noise for sounds such as air, sand or steam.</summary>
static class Noise
{
    /// <summary>
    /// Returns the samples of noise whose centre frequency glides between two values in hertz. <paramref name="width"/> is the bandwidth in octaves. The same
    /// seed gives the same noise.
    /// </summary>
    public static float[] GenerateNoise(float from, float to, float width, float attack, float length, int rate, int seed)
    {
        var random = new Random(seed);
        var sound = new float[(int)(length * rate)];
        // A state-variable filter. The variables low and band are its state.
        float low = 0, band = 0;
        var damping = MathF.Pow(2, width / 2) - MathF.Pow(2, -width / 2);
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (float)i / rate;
            var g = MathF.Tan(MathF.PI * from * MathF.Pow(to / from, time / length) / rate);
            var high = (random.NextSingle() * 2 - 1 - (damping + g) * band - low) / (1 + g * (g + damping));
            var middle = band + g * high;
            band = middle + g * high;
            var bottom = low + g * middle;
            low = bottom + g * middle;

            var fade = time < attack ? time / attack : 1 - (time - attack) / (length - attack);
            sound[i] = middle * damping * fade * fade * 2;
        }
        return sound;
    }
}
