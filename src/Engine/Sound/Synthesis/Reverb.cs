/*
 * Add mixes an echo of both channels into each of them, in place. Echo sums parallel feedback
 * delays, then smears the sum through a chain of all-pass delays. Both arrays need the same
 * length, and sound past their end is lost.
 */
namespace Banners.Engine;

/// <summary>Reverb that imitates a wooden hall.</summary>
static class Reverb
{
    /// <summary>
    /// Delays in samples, all different so that the repeats don't coincide.
    /// </summary>
    static readonly int[] walls_ = [1687, 1601, 2053, 2251, 1867, 1423], panels_ = [347, 113, 557];

    public static void Add(float[] left, float[] right, float share)
    {
        if (share <= 0) return;
        // Both echoes are computed before either channel changes. The 23 extra samples make the
        // right side differ from the left.
        float[] echoLeft = Echo(left, right, 0), echoRight = Echo(right, left, 23);
        for (int i = 0; i < left.Length; i++)
        {
            left[i] += echoLeft[i] * share;
            right[i] += echoRight[i] * share;
        }
    }

    static float[] Echo(float[] near, float[] far, int spread)
    {
        var sum = new float[near.Length];
        foreach (int wall in walls_)
        {
            var path = new float[wall + spread];
            float dull = 0;
            for (int i = 0, at = 0; i < sum.Length; i++, at = at + 1 == path.Length ? 0 : at + 1)
            {
                float back = path[at];
                // Smoothing inside the loop makes high tones die first; the feedback of 0.83 stays
                // below 1, so the echo fades.
                dull += (back - dull) * 0.62f;
                path[at] = near[i] * 0.6f + far[i] * 0.4f + dull * 0.83f;
                sum[i] += back / walls_.Length;
            }
        }
        foreach (int panel in panels_)
        {
            var path = new float[panel + spread];
            for (int i = 0, at = 0; i < sum.Length; i++, at = at + 1 == path.Length ? 0 : at + 1)
            {
                float back = path[at], into = sum[i] + back * 0.5f;
                path[at] = into;
                sum[i] = back - into * 0.5f;
            }
        }
        return sum;
    }
}
