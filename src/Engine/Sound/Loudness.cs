namespace Banners.Engine;

/// <summary>How loud sound is to the ear, in LUFS (ITU-R BS.1770): low tones count less than high ones.</summary>
public static class Loudness
{
    /// <summary>Shorter sounds are perceived as quieter.</summary>
    const int Shortest = (int)(0.4 * Mixer.SampleRate);

    /// <summary>The loudest quarter of a piece, or the loudest 0.4 seconds of a short sound.</summary>
    public static double Of(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        int window = Math.Max(Shortest, left.Length / 4);
        double[] power = new double[left.Length];
        Add(power, left);
        Add(power, right);
        double sum = 0, loudest = 0;
        for (int i = 0; i < power.Length; i++)
        {
            sum += power[i];
            if (i >= window) sum -= power[i - window];
            loudest = Math.Max(loudest, sum);
        }
        return 10 * Math.Log10(loudest / window + 1e-12) - 0.691;
    }

    /// <summary>Adds the power of a channel, after a high shelf (the head's) and a high-pass filter.</summary>
    static void Add(double[] power, ReadOnlySpan<float> channel)
    {
        Filter head = new(1.53084123, -2.65097999, 1.16907908, -1.66365511, 0.71259543), low = new(1, -2, 1, -1.98916967, 0.98919904);
        for (int i = 0; i < channel.Length; i++)
        {
            double heard = low.Next(head.Next(channel[i]));
            power[i] += heard * heard;
        }
    }

    /// <summary>A second-order filter for the mixer's sample rate.</summary>
    struct Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double first_, second_;

        public double Next(double sample)
        {
            double result = b0 * sample + first_;
            first_ = b1 * sample - a1 * result + second_;
            second_ = b2 * sample - a2 * result;
            return result;
        }
    }
}
