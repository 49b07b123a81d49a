namespace VQ.World;

/// <summary>
/// Looks at the hero from behind and above. It moves closer where the ground would hide the hero, and never sinks into the ground.
/// Distances are cm, angles degrees: a positive <see cref="AngleX"/> looks down, and <see cref="AngleY"/> 0 looks along +z.
/// </summary>
public sealed partial class WorldCamera : Component
{
    public const float DefaultAngleX = 30, DefaultAngleY = 0, DefaultDistanceCm = 1000;
    public const int CharNormal = 0, CharSit = 1, CharDie = 2;
    private const float CharHeightCm = 140, SitHeightCm = 90, DieHeightCm = 80, TitanHeightCm = 80;
    private const float MinCollisionDistanceCm = 260;
    private const float CameraNearCm = 100;
    private const float FollowRatePerMs = 0.005f;
    private const float UsualAspect = 16 / 9f;

    // A new map keeps the player's zoom.
    private static float lastUserZoom = DefaultDistanceCm;

    private float zoomTarget = DefaultDistanceCm;
    private float zoomVelocity;

    // How high above the target's feet the view is centred, on its way from one height to another.
    private float charHeight = CharHeightCm, charHeightFrom = CharHeightCm, charHeightTo = CharHeightCm;
    private double charHeightStart, charHeightTime;

    public float MinAngleX { get; set; } = -35;
    public float MaxAngleX { get; set; } = 80;
    public float MinDistanceCm { get; set; } = 350;
    public float MaxDistanceCm { get; set; } = 6600;

    public float AngleX { get; set; } = DefaultAngleX;
    public float AngleY { get; set; } = DefaultAngleY;
    public float DistanceCm { get; set; } = DefaultDistanceCm;

    /// <summary>From the left to the right edge.</summary>
    public float FovDegrees { get; set; } = 45;

    /// <summary>Else the one on the same object.</summary>
    public Camera? Cam { get; set; }

    public WalkGrid? Grid { get; set; }

    public IWorldActor? Target { get; set; }

    /// <summary>The point that the camera looks at without a target.</summary>
    public Vector3 PivotCm { get; set; }

    /// <summary>Whether the camera turns to stay behind the target.</summary>
    public bool FollowView { get; set; }

    /// <summary>In seconds; 0 zooms at once.</summary>
    public float ZoomSmoothTime { get; set; }

    /// <summary>Least height of the eye above the ground.</summary>
    public float GroundClearanceCm { get; set; } = 30;

    public Vector3 EyeCm { get; private set; }

    /// <summary>Whether the hero rides a titan.</summary>
    public bool TitanCam { get; private set; }

    /// <summary>Before whatever turns to the camera, or asks where it is.</summary>
    public override int LateOrder => -10;

    private Quaternion Rotation => Quaternion.CreateFromYawPitchRoll(-float.DegreesToRadians(AngleY), float.DegreesToRadians(AngleX), 0);

    public void ResetToDefault()
    {
        (AngleX, AngleY) = (DefaultAngleX, DefaultAngleY);
        JumpTo(lastUserZoom);
    }

    public void Zoom(float deltaCm) => lastUserZoom = zoomTarget = Math.Clamp(zoomTarget + deltaCm, MinDistanceCm, MaxDistanceCm);

    public void SetTitanCamera(bool titan, float distanceCm)
    {
        TitanCam = titan;
        JumpTo(distanceCm);
        lastUserZoom = DistanceCm;
    }

    /// <summary>Lowers the view over some seconds when the target sits or lies.</summary>
    public void SetCharState(int state, float seconds)
    {
        charHeightFrom = charHeight;
        charHeightTo = state switch { CharSit => SitHeightCm, CharDie => DieHeightCm, _ => CharHeightCm };
        charHeightStart = Clock.Unscaled;
        charHeightTime = seconds;
    }

    /// <summary>The direction of "up" on a joystick.</summary>
    public Vector3 ForwardFlat()
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(AngleY));
        return new Vector3(-sin, 0, cos);
    }

    /// <summary>Puts the camera where it belongs now.</summary>
    public void Recompute()
    {
        AngleX = Math.Clamp(GameAngle.Turn(0, AngleX), MinAngleX, MaxAngleX);
        AngleY = GameAngle.Wrap(AngleY);
        zoomTarget = Math.Clamp(zoomTarget, MinDistanceCm, MaxDistanceCm);
        DistanceCm = Math.Clamp(DistanceCm, MinDistanceCm, MaxDistanceCm);
        Cam ??= Node.Get<Camera>();

        var rotation = Rotation;
        var pivot = Target?.PositionCm ?? PivotCm;
        var floor = pivot.Y;
        pivot.Y += EasedCharHeight() + (TitanCam ? TitanHeightCm : 0);
        var eye = pivot - Vector3.Transform(Vector3.UnitZ, rotation) * DistanceCm;
        if (Grid != null) eye = RaiseAboveGround(Grid, PullBeforeGround(Grid, pivot, eye, rotation));
        EyeCm = eye;
        Node.Place(Cm.ToScene(eye), rotation);

        if (Cam is not { Orthographic: false }) return;
        Cam.SubjectDistance = Target == null ? 0 : Vector3.Distance(eye, pivot) / 100;
        Cam.SubjectFloor = floor / 100;
        var aspect = Cam.Aspect > 0.01f ? Cam.Aspect : UsualAspect;
        Cam.FieldOfView = Math.Clamp(float.RadiansToDegrees(2 * MathF.Atan(HalfWidth / aspect)), 5, 120);
    }

    protected override void OnCreated()
    {
        Cam = Node.Get<Camera>();
        zoomTarget = DistanceCm;
    }

    protected override void OnLate()
    {
        if (InputEnabled) ReadInput();
        if (FollowView && Target != null && !IsRotating)
            AngleY += MathF.Min(1, Clock.UnscaledDelta * 1000 * FollowRatePerMs) * GameAngle.Turn(AngleY, Target.AngleDeg + 180);
        EaseZoom(Clock.UnscaledDelta);
        Recompute();
    }

    /// <summary>Half of what is seen from left to right at a distance of 1.</summary>
    private float HalfWidth => MathF.Tan(float.DegreesToRadians(FovDegrees) / 2);

    private void JumpTo(float distanceCm)
    {
        DistanceCm = zoomTarget = Math.Clamp(distanceCm, MinDistanceCm, MaxDistanceCm);
        zoomVelocity = 0;
    }

    /// <summary>A spring without overshoot.</summary>
    private void EaseZoom(float dt)
    {
        if (ZoomSmoothTime <= 0)
        {
            DistanceCm = zoomTarget;
            return;
        }
        var omega = 2 / ZoomSmoothTime;
        var away = DistanceCm - zoomTarget;
        var push = (zoomVelocity + omega * away) * dt;
        var fade = MathF.Exp(-omega * dt);
        zoomVelocity = (zoomVelocity - omega * push) * fade;
        DistanceCm = zoomTarget + (away + push) * fade;
    }

    private float EasedCharHeight()
    {
        var share = charHeightTime <= 0 ? 1 : (float)Math.Clamp((Clock.Unscaled - charHeightStart) / charHeightTime, 0, 1);
        return charHeight = charHeightFrom + share * (charHeightTo - charHeightFrom);
    }

    /// <summary>Pulls the eye toward the pivot where the ground comes between them, or into the lower edge of the picture.</summary>
    private Vector3 PullBeforeGround(WalkGrid grid, Vector3 pivot, Vector3 eye, Quaternion rotation)
    {
        var probe = eye - Vector3.Transform(Vector3.UnitY, rotation) * CameraNearCm * (1 + HalfWidth);
        var way = probe - pivot;
        var length = way.Length();
        if (length <= 1) return eye;
        V3 hit;
        if (grid.FixHeightEnabled)
        {
            if (way.Y >= 0 || !WalkGrid.RaycastPlane(Cm.ToV3(pivot), Cm.ToV3(way), grid.FixHeight, length, out hit)) return eye;
        }
        else if (!grid.RaycastHeightField(Cm.ToV3(pivot), Cm.ToV3(way), length, out hit)) return eye;
        var free = MathF.Max(Vector3.Distance(Cm.ToVector(hit), pivot), MinCollisionDistanceCm);
        return free < length ? pivot + (eye - pivot) * (free / length) : eye;
    }

    private Vector3 RaiseAboveGround(WalkGrid grid, Vector3 eye)
    {
        var ground = grid.TerrainHeightAt(eye.X, eye.Z);
        if (grid.FixHeightEnabled) ground = MathF.Max(ground, grid.FixHeight);
        return eye with { Y = MathF.Max(eye.Y, ground + GroundClearanceCm) };
    }
}
