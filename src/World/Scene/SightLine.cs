namespace VQ.World;

/// <summary>
/// Keeps the view free from the camera to the actor that it follows: whatever blocks it, or hangs right before the lens, fades
/// out as a whole, and comes back once it is out of the way.
/// </summary>
public sealed class SightLine : Component
{
    private const int MostThings = 24;              // that fade at a time, as in Shaders/Veil.glsl
    private const int RaysAFrame = 3;
    private const float FadeSeconds = 0.2f, RestSeconds = 0.35f;
    private const float Shoulder = 0.45f, Head = 1.55f, Belt = 0.9f;    // metres
    private const float Lens = 3.2f;                // metres in front of the camera that are kept free

    private enum Aim
    {
        /// <summary>From the eye to the body; x and y are metres to the right of the feet, and above them.</summary>
        Body,
        /// <summary>From the eye to a place right before the lens; x and y are shares of half the picture.</summary>
        Lens,
        /// <summary>
        /// Across the near plane from -x to x, at the height y, both shares of half the picture. What crosses that plane would be seen
        /// cut open, and a line finds even a thin post there.
        /// </summary>
        NearPlane,
    }

    private static readonly (Aim Aim, float X, float Y)[] aims =
    [
        (Aim.Body, 0, Head), (Aim.Body, 0, Belt), (Aim.Lens, -0.5f, 0.1f), (Aim.NearPlane, 1, -0.9f),
        (Aim.Body, -Shoulder, Head - 0.2f), (Aim.Body, Shoulder, Head - 0.2f), (Aim.Lens, 0.5f, 0.1f), (Aim.NearPlane, 1, -0.3f),
        (Aim.Body, 0, Belt), (Aim.Lens, 0, 0.6f), (Aim.Lens, 0, -0.5f), (Aim.NearPlane, 1, 0.4f),
    ];

    private readonly List<FadingObstacle> fading = [];
    private readonly List<int> near = [];
    private readonly Vector4[] shown = new Vector4[MostThings];
    private int next;

    /// <summary>A thing that fades out, is hidden, or comes back.</summary>
    private sealed class FadingObstacle(int thing)
    {
        public int Thing => thing;
        public float Opacity = 1;
        public double LastInWay;    // seconds, on the clock that a pause doesn't stop
        public int Frames;          // since then
    }

    /// <summary>After the camera has found its place.</summary>
    public override int LateOrder => 10;

    protected override void OnLate()
    {
        if (WorldScene.I is not { Map.Obstacles: { } obstacles, Cam: { Target: { } target, Cam: { } lens } camera }) return;
        var eye = camera.Node.WorldPosition;
        var feet = Cm.ToScene(target.PositionCm);
        near.Clear();
        obstacles.Near(eye, feet + Vector3.UnitY * Belt, 1, near);
        for (var i = 0; i < RaysAFrame; i++, next = (next + 1) % aims.Length)
        {
            var (aim, x, y) = aims[next];
            if (aim == Aim.NearPlane) Look(obstacles, InPicture(lens, eye, -x, y, lens.Near), InPicture(lens, eye, x, y, lens.Near));
            else if (aim == Aim.Lens) Look(obstacles, eye, InPicture(lens, eye, x, y, MathF.Min(Lens, Vector3.Distance(eye, feet) * 0.4f)));
            else Look(obstacles, eye, feet + Vector3.Transform(Vector3.UnitX, lens.Node.WorldRotation) * x + Vector3.UnitY * y);
        }
        if (fading.Count > 0) Fade();
    }

    protected override void OnDestroyed() => Shader.SetGlobal("_YieldingCount", 0);

    /// <summary>The place that is seen at a point of the picture, some metres before the eye.</summary>
    private static Vector3 InPicture(Camera lens, Vector3 eye, float x, float y, float metres)
    {
        var half = MathF.Tan(float.DegreesToRadians(lens.FieldOfView) / 2);
        return eye + Vector3.Transform(new Vector3(x * half * lens.Aspect, y * half, 1) * metres, lens.Node.WorldRotation);
    }

    private void Look(SightObstacles obstacles, Vector3 from, Vector3 to)
    {
        foreach (var thing in near)
            if (obstacles.BlocksLine(thing, from, to)) FadeOut(thing);
    }

    private void FadeOut(int thing)
    {
        FadingObstacle? known = null;
        foreach (var one in fading)
            if (one.Thing == thing) known = one;
        if (known == null)
        {
            if (fading.Count == MostThings) return;
            fading.Add(known = new FadingObstacle(thing));
        }
        known.LastInWay = Clock.Unscaled;
        known.Frames = 0;
    }

    private void Fade()
    {
        var step = Clock.UnscaledDelta / FadeSeconds;
        for (var i = fading.Count - 1; i >= 0; i--)
        {
            var one = fading[i];
            // All rays must have missed it, however slow the frames are.
            var free = ++one.Frames > aims.Length / RaysAFrame + 1 && Clock.Unscaled - one.LastInWay > RestSeconds;
            one.Opacity = Math.Clamp(one.Opacity + (free ? step : -step), 0, 1);
            if (free && one.Opacity >= 1) fading.RemoveAt(i);
        }
        for (var i = 0; i < fading.Count; i++) shown[i] = new Vector4(fading[i].Thing, fading[i].Opacity, 0, 0);
        Shader.SetGlobal("_Yielding", shown);
        Shader.SetGlobal("_YieldingCount", fading.Count);
    }
}
