namespace VQ.SampleContent;

/// <summary>A plucked string (Karplus-Strong): its first period runs around a loop and loses high frequencies on the way.</summary>
/// <param name="Ring">Seconds until a string of 220 Hz can't be heard any more.</param>
/// <param name="Soft">Loss of high frequencies in each period, from 0 to 0.5.</param>
/// <param name="Nail">Where it is plucked, as a share of its length: near the bridge it sounds thin and bright.</param>
internal sealed record Strings(float Ring, float Soft, float Nail)
{
    /// <summary>A long zither with a deep, clear voice.</summary>
    public static readonly Strings Zither = new(5, 0.32f, 0.18f);

    /// <summary>A lute, dry and quick.</summary>
    public static readonly Strings Lute = new(1.8f, 0.24f, 0.1f);

    /// <param name="force">From 0 to 1; a hard pluck is brighter as well.</param>
    public float[] Pluck(float hertz, float seconds, float force, int seed)
    {
        var period = Wave.Rate / hertz - Soft; // the loop's own filter takes some of the time
        var whole = (int)(period - 0.5f);
        var rest = period - whole;
        var lag = (1 - rest) / (1 + rest); // an all-pass filter stands for the part of a sample
        var keep = MathF.Pow(0.001f, 1 / (hertz * Ring * MathF.Sqrt(220 / hertz)));

        var loop = LetGo(whole, force, seed);
        var sound = new float[(int)(seconds * Wave.Rate)];
        float before = 0, input = 0, output = 0;
        for (int i = 0, at = 0; i < sound.Length; i++, at = at + 1 == whole ? 0 : at + 1)
        {
            var now = loop[at];
            var softened = keep * ((1 - Soft) * now + Soft * before);
            before = now;
            output = lag * (softened - output) + input;
            input = softened;
            loop[at] = output;
            sound[i] = now * Damp(i, sound.Length);
        }
        return sound;
    }

    // The string is pulled aside at one place and let go. A finger rounds the corner off, a nail hardly.
    private float[] LetGo(int length, float force, int seed)
    {
        var swing = new float[length];
        for (var i = 0; i < length; i++) swing[i] = (i < Nail * length ? 1 - Nail : -Nail) + 0.06f * (2 * Noise.Hash(i, 0, seed) - 1);
        var blunt = MathF.Exp(-MathF.Tau * (2_200 + 4_800 * force) / Wave.Rate);
        for (int i = 0, last = length - 1; i < 2 * length; i++, last = (last + 1) % length)
            swing[i % length] = float.Lerp(swing[i % length], swing[last], blunt);
        var middle = swing.Average();
        var strength = force * 0.35f / MathF.Sqrt(swing.Sum(x => (x - middle) * (x - middle)) / length);
        for (var i = 0; i < length; i++) swing[i] = strength * (swing[i] - middle);
        return swing;
    }

    // The finger leaves the string within a thousandth of a second; later the hand that takes the next one damps it.
    private static float Damp(int i, int length) => Math.Min(Math.Min(1, i / 44f), (length - i) / (0.06f * Wave.Rate));
}
