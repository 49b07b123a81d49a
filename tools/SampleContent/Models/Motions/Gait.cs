namespace VQ.SampleContent;

/// <summary>
/// The path of a foot while walking. While it is on the ground it moves back exactly as fast as the ground, so it doesn't slide.
/// </summary>
/// <param name="Speed">In m/s.</param>
/// <param name="Stands">The share of the time for which a foot is on the ground.</param>
/// <param name="Lift">Height to which the foot is lifted, in metres.</param>
internal sealed record Gait(int Frames, float Speed, float Stands, float Lift)
{
    /// <summary>Degrees: how much the toes are up when the heel comes down, and how much the heel is up at the end.</summary>
    public (float Toe, float Heel) Roll { get; init; } = (18, 48);

    /// <summary>Share of the swing at which the foot is highest.</summary>
    public float Highest { get; init; } = 0.35f;

    /// <summary>Metres by which the whole way lies in front of the hip.</summary>
    public float Ahead { get; init; }

    /// <param name="phase">Delay of this foot's step as a share of the cycle.</param>
    public void AddTo(PoseTimeline timeline, string foot, float phase, float outward = 0, float turn = 6)
    {
        var way = Speed * Frames / 30 * Stands;
        for (var frame = 0; frame < Frames; frame++)
        {
            var t = frame / (float)Frames - phase;
            t -= MathF.Floor(t);
            var (forward, up, pitch) = t < Stands ? OnGround(t / Stands) : InAir((t - Stands) / (1 - Stands));
            timeline.At(frame, new() { [Pose.Step(foot)] = new(outward, up, forward * way + Ahead), [foot] = new(pitch, turn, 0) });
        }
    }

    private (float, float, float) OnGround(float t) =>
        (0.5f - t, 0, Roll.Toe * (1 - Wash.SmoothStep(0, 0.22f, t)) - Roll.Heel * MathF.Pow(Wash.SmoothStep(0.5f, 1.1f, t) / 0.93f, 1.3f));

    private (float, float, float) InAir(float t)
    {
        // It leaves and comes down with the speed of the ground.
        var t2 = t * t;
        var t3 = t * t * t;
        var along = -0.6f * (1 - Stands) / Stands;
        var forward = -0.5f * (2 * t3 - 3 * t2 + 1) + 0.5f * (3 * t2 - 2 * t3) + along * (t3 - 2 * t2 + t + t3 - t2);
        var rise = t < Highest ? MathF.Sin(t / Highest * MathF.PI / 2) : 0.5f + 0.5f * MathF.Cos((t - Highest) / (1 - Highest) * MathF.PI);
        var pitch = float.Lerp(-Roll.Heel * (1 + 0.4f * MathF.Sin(Math.Min(t * 2, 1) * MathF.PI)), Roll.Toe,
            Wash.SmoothStep(0.15f, 0.95f, t));
        return (forward, Lift * rise, pitch);
    }
}
