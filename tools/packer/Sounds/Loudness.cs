namespace Packer.Sounds;

/// <summary>Measures the perceived loudness of sounds. People hear low frequencies less and high ones more, and average over about 0.2 seconds.</summary>
static class Loudness
{
    const float Moment = 0.2f;

    /// <summary>Returns the loudness in decibels relative to full scale, at the loudest moment or as an average of the whole sound.</summary>
    public static float MeasureLoudness(IReadOnlyList<float[]> tracks, int rate, bool overall = false)
    {
        var power = new double[tracks[0].Length];
        foreach (var track in tracks)
        {
            var heard = ApplyWeighting(track, rate);
            for (var i = 0; i < heard.Length; i++) power[i] += heard[i] * heard[i] / tracks.Count;
        }
        var window = overall ? power.Length : (int)(Moment * rate);
        double sum = 0, most = 1e-12;
        for (var i = 0; i < power.Length; i++)
        {
            sum += power[i];
            if (i >= window) sum -= power[i - window];
            most = Math.Max(most, sum / window);
        }
        return (float)(10 * Math.Log10(most));
    }

    /// <summary>Applies the K-weighting that broadcasters use: a shelf filter that boosts high frequencies, and a high-pass filter.</summary>
    static double[] ApplyWeighting(float[] track, int rate)
    {
        const double lift = 1.58486, middle = 1.25872;
        var k = Math.Tan(Math.PI * 1681.97445 / rate);
        var d = 1 + k / 0.70717524 + k * k;
        var lifted = ApplyFilter([.. track.Select(static s => (double)s)],
            (lift + middle * k / 0.70717524 + k * k) / d, 2 * (k * k - lift) / d, (lift - middle * k / 0.70717524 + k * k) / d,
            2 * (k * k - 1) / d, (1 - k / 0.70717524 + k * k) / d);
        k = Math.Tan(Math.PI * 38.1354709 / rate);
        d = 1 + k / 0.50032704 + k * k;
        return ApplyFilter(lifted, 1, -2, 1, 2 * (k * k - 1) / d, (1 - k / 0.50032704 + k * k) / d);
    }

    static double[] ApplyFilter(double[] input, double b0, double b1, double b2, double a1, double a2)
    {
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        var output = new double[input.Length];
        for (var i = 0; i < input.Length; i++)
        {
            var y = b0 * input[i] + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, input[i], y1, y);
            output[i] = y;
        }
        return output;
    }
}
