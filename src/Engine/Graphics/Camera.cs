using System.Numerics;

namespace VQ.Engine;

/// <summary>What a camera does to its part of the picture before it draws.</summary>
public enum CameraClear
{
    Color,

    /// <summary>The sky shows wherever nothing solid is drawn; without one, the colour.</summary>
    Sky,

    /// <summary>Keeps what is there, and draws over it.</summary>
    Depth,
    Nothing,
}

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}

/// <summary>
/// Looks along its node's +z. Its picture goes to the screen, or into a <see cref="Target"/>. Points on the screen are
/// pixels from the lower left.
/// </summary>
public sealed class Camera : Component
{
    private static readonly List<Camera> running = [];
    private static readonly List<Action<Camera>> beforeCull = [];
    private float aspect;

    /// <summary>Called for each camera before it looks for what it can see: the last moment to move things for it.</summary>
    public static event Action<Camera> BeforeCull
    {
        add => beforeCull.Add(value);
        remove => beforeCull.Remove(value);
    }

    /// <summary>The one through which the player looks at the world; any camera may be missing.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in running)
                if (camera.IsMain) return camera;
            return null;
        }
    }

    public bool IsMain { get; set; }

    public bool Orthographic { get; set; }

    /// <summary>From the lower to the upper edge, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>Half the height that an orthographic camera shows, in metres.</summary>
    public float Size { get; set; } = 5;

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 1000;

    /// <summary>Cameras with higher numbers draw later.</summary>
    public float Depth { get; set; }

    /// <summary>The part of the screen or target that it fills, as fractions from the lower left.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>One bit for each layer that it shows.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    /// <summary>
    /// Distance in metres to the person whom the camera follows. Leaves in front of that person are thinned out. 0 turns this off.
    /// </summary>
    public float SubjectDistance { get; set; }

    /// <summary>Height in metres on which that person stands. A floor stays there when the rest of its building gives way.</summary>
    public float SubjectFloor { get; set; }

    public CameraClear Clear { get; set; } = CameraClear.Sky;

    public Color Background { get; set; } = Color.Black;

    public RenderTarget? Target { get; set; }

    /// <summary>Width by height; follows the viewport until it is set. 0 makes it follow again.</summary>
    public float Aspect
    {
        get => aspect > 0 ? aspect : PixelArea.Width / Math.Max(1, PixelArea.Height);
        set => aspect = value;
    }

    /// <summary>Where it draws, in pixels of the screen or target.</summary>
    public Rect PixelArea
    {
        get
        {
            var (width, height) = Target is { } t ? (t.Width, t.Height) : (Screen.Width, Screen.Height);
            return new Rect(Viewport.X * width, Viewport.Y * height, Viewport.Width * width, Viewport.Height * height);
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Node.WorldRotation);

    /// <summary>From the scene to the camera's own space; a scale on its node has no effect.</summary>
    public Matrix4x4 View
    {
        get
        {
            var back = Quaternion.Conjugate(Node.WorldRotation);
            var m = Matrix4x4.CreateFromQuaternion(back);
            m.Translation = -Vector3.Transform(Node.WorldPosition, back);
            return m;
        }
    }

    /// <summary>Left-handed, with depths from -1 at the near plane to 1 at the far one.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var range = Math.Max(1e-4f, Far - Near);
            if (Orthographic)
            {
                return new Matrix4x4(
                    1 / (Size * Aspect), 0, 0, 0,
                    0, 1 / Size, 0, 0,
                    0, 0, 2 / range, 0,
                    0, 0, -(Far + Near) / range, 1);
            }
            var zoom = 1 / MathF.Tan(float.DegreesToRadians(Math.Clamp(FieldOfView, 1, 179)) / 2);
            return new Matrix4x4(
                zoom / Aspect, 0, 0, 0,
                0, zoom, 0, 0,
                0, 0, (Far + Near) / range, 1,
                0, 0, -2 * Far * Near / range, 0);
        }
    }

    /// <summary>What it sees now; take it once to test many boxes.</summary>
    public Frustum Frustum => new(View * Projection);

    internal static List<Camera> RunningCameras => running;

    public bool Sees(in Bounds bounds) => Frustum.Sees(bounds);

    /// <summary>Pixels, and in z how far in front of the camera the point lies; behind it, z is negative.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        var w = clip.W == 0 ? 1e-6f : clip.W;
        var area = PixelArea;
        return new Vector3(area.X + (clip.X / w + 1) / 2 * area.Width, area.Y + (clip.Y / w + 1) / 2 * area.Height, seen.Z);
    }

    /// <summary>From the near plane into the scene.</summary>
    public Ray ScreenRay(Vector2 point)
    {
        var area = PixelArea;
        return ViewportRay((point - area.Min) / area.Size);
    }

    public Ray ViewportRay(Vector2 fraction)
    {
        var edge = fraction * 2 - Vector2.One;
        var half = Orthographic ? Size : MathF.Tan(float.DegreesToRadians(Math.Clamp(FieldOfView, 1, 179)) / 2) * Near;
        var onNear = new Vector3(edge.X * half * Aspect, edge.Y * half, Near);
        var rotation = Node.WorldRotation;
        var direction = Orthographic ? Vector3.UnitZ : Vector3.Normalize(onNear);
        return new Ray(Node.WorldPosition + Vector3.Transform(onNear, rotation), Vector3.Transform(direction, rotation));
    }

    /// <summary>Draws at once, also while the camera is switched off.</summary>
    public void Render() => SceneRenderer.Draw(this);

    internal void CallBeforeCull()
    {
        for (var i = 0; i < beforeCull.Count; i++)
        {
            try
            {
                beforeCull[i](this);
            }
            catch (Exception e)
            {
                RepeatedErrors.Report(this, nameof(CallBeforeCull), $"[VQ] preparing the picture of {Describe()} failed", e);
            }
        }
    }

    protected override void OnEnabled() => running.Add(this);

    protected override void OnDisabled() => running.Remove(this);
}
