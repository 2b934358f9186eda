namespace Packer.Sounds;

/// <summary>The instruments that sounds and tunes can use.</summary>
static class Timbres
{
    public static readonly IReadOnlyDictionary<string, Timbre> All = new Dictionary<string, Timbre>
    {
        // Struck and plucked instruments. The frequency ratios of their partial tones are those of real instruments.
        ["marimba"] = new(0.002f, 0, 0.12f, new(1, 1, 1), new(3.93f, 0.22f, 0.35f), new(9.5f, 0.04f, 0.12f)),
        ["block"] = new(0.001f, 0, 0.35f, new(1, 1, 1), new(1.47f, 0.45f, 0.7f), new(2.56f, 0.2f, 0.5f)),
        ["kalimba"] = new(0.002f, 0, 0.08f, new(1, 1, 1), new(2, 0.1f, 0.7f), new(5.8f, 0.07f, 0.15f)),
        ["bell"] = new(0.002f, 0, 0.02f, new(1, 1, 1), new(2, 0.16f, 0.7f), new(2.76f, 0.14f, 0.5f), new(5.4f, 0.04f, 0.2f)),
        ["coin"] = new(0.001f, 0, 0.05f, new(1, 1, 1), new(1.51f, 0.3f, 0.8f), new(2.32f, 0.28f, 0.5f), new(3.9f, 0.07f, 0.25f)),
        ["blade"] = new(0.001f, 0, 0.5f, new(1, 1, 1), new(1.41f, 0.8f, 0.8f), new(2.09f, 0.5f, 0.6f), new(2.83f, 0.3f, 0.4f)),
        ["glass"] = new(0.002f, 0, 0.03f, new(1, 1, 1), new(2.32f, 0.2f, 0.6f), new(4.25f, 0.07f, 0.3f)),
        ["pluck"] = new(0.002f, 0, 0.1f, new(1, 1, 1), new(2, 0.45f, 0.6f), new(3, 0.22f, 0.4f), new(4, 0.1f, 0.3f), new(5, 0.05f, 0.2f)),
        ["drum"] = new(0.002f, 0, 0.3f, new(1, 1, 1), new(1.59f, 0.35f, 0.6f), new(2.14f, 0.2f, 0.45f)),
        ["drop"] = new(0.003f, 0, 0, new(1, 1, 1), new(2, 0.06f, 0.5f)),
        ["bass"] = new(0.006f, 0, 0.03f, new(1, 1, 1), new(2, 0.35f, 0.6f), new(3, 0.12f, 0.4f)),
        // Blown and bowed instruments. Some have pairs of partial tones with slightly different frequencies, which makes the sound warmer.
        ["horn"] = new(0.025f, 0.07f, 0, new(0.999f, 0.5f, 1), new(1.001f, 0.5f, 1), new(2, 0.5f, 1), new(3, 0.28f, 1), new(4, 0.12f, 1), new(5, 0.05f, 1)),
        ["flute"] = new(0.05f, 0.15f, 0, new(1, 1, 1), new(2, 0.18f, 1), new(3, 0.06f, 1)),
        ["pad"] = new(0.5f, 0.9f, 0, new(0.9985f, 0.5f, 1), new(1.0015f, 0.5f, 1), new(1.999f, 0.12f, 1), new(2.003f, 0.12f, 1), new(3, 0.05f, 1)),
    };
}
