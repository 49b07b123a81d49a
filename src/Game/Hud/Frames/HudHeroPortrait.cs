using VQ.Actors;
using VQ.Game.Effects;

namespace VQ.Game.Hud;

/// <summary>
/// A live picture of the hero in a raw image: the head, which turns slowly and sways, or the whole figure with its mount.
/// A separate camera draws nothing else.
/// </summary>
public sealed class HudHeroPortrait : Component
{
    /// <summary>The subject is on this layer while its picture is taken. Nothing else ever is.</summary>
    public const int PortraitLayer = 31;

    private const double Interval = 1 / 30.0;
    private const float CameraDistance = 1.6f;      // metres
    private const float MountedDistance = 6;        // metres: far enough to be in front of the mount's head
    private const float SideTurn = 0.6f;            // radians: shows the whole mount

    // The head's bone is at the neck. Aimed at that, the picture would lose the hair and the hat.
    private const float FaceAboveBone = 0.09f;

    // From the face to the camera, in the actor's own space.
    private static readonly Vector3 towardsCamera = new(0.18651667f, 0.03926667f, -0.9816667f);

    private static readonly Color deadTint = new(0.62f, 0.64f, 0.72f);

    private readonly List<Renderer> parts = [];
    private readonly List<int> layers = [];
    private RawImage image = null!;
    private Camera? camera;
    private double nextCapture, lastCapture;
    private float smoothYaw;
    private Vector3 smoothOffset;

    /// <summary>Set before its first frame.</summary>
    public bool FullBody { get; set; }

    /// <summary>Null draws the hero.</summary>
    public ActorBase? Subject { get; set; }

    /// <summary>After the actors are posed.</summary>
    public override int LateOrder => 20;

    /// <summary>Gives a node its raw image and the portrait in it.</summary>
    public static HudHeroPortrait AddTo(RectNode node, bool fullBody = false)
    {
        node.Add<RawImage>().TakesHits = false;
        var portrait = node.Add<HudHeroPortrait>();
        portrait.FullBody = fullBody;
        return portrait;
    }

    protected override void OnCreated()
    {
        image = Node.Get<RawImage>()!;
        image.Enabled = false;
    }

    protected override void OnLate()
    {
        if ((Subject ?? HudUxel.Live?.World?.HeroAvatar) is not { Alive: true, Loaded: true, Model: { } model } actor || !Gpu.Ready)
        {
            image.Enabled = false;
            return;
        }
        // A dead hero's head is outside the camera's view: keep the last picture from before the death, darkened.
        var dead = !FullBody && actor is PlayerAvatar { Dead: true };
        image.Tint = dead ? deadTint : Color.White;
        if (image.Enabled && (dead || Clock.Unscaled < nextCapture)) return;
        camera ??= MakeCamera();
        var mount = FullBody && actor.Mount is { Alive: true } ridden ? ridden : null;
        Aim(camera, actor, model, mount);
        lastCapture = Clock.Unscaled;
        nextCapture = lastCapture + Interval;
        Capture(camera, model, mount);
        image.Enabled = true;
    }

    protected override void OnDestroyed()
    {
        camera?.Target?.Dispose();
        camera?.Node.Destroy();
    }

    // Not below this node, whose uneven scale would skew the view.
    private Camera MakeCamera()
    {
        var made = new Node("HUD portrait camera", Boot.Root).Add<Camera>();
        made.Enabled = false;
        made.Clear = CameraClear.Color;
        made.Background = Color.Clear;
        made.Layers = 1u << PortraitLayer;
        made.Orthographic = true;
        made.Near = FullBody ? 0.05f : CameraDistance - CharacterPreview.BeforeFace;
        made.Far = FullBody ? 2 * MountedDistance : 4;
        made.Target = FullBody
            ? new RenderTarget(384, 512, samples: Quality.Samples)
            : new RenderTarget(128, 128, samples: Quality.Samples);
        image.Picture = made.Target;
        return made;
    }

    private void Aim(Camera view, ActorBase actor, ActorModel model, ActorBase? mount)
    {
        var scale = actor.ModelScale;
        var feet = actor.Root.WorldPosition;
        var turn = actor.Root.WorldRotation;
        var look = feet + new Vector3(0, 0.9f * scale, 0);
        var (distance, size) = (CameraDistance, FullBody ? 1.12f : 0.23f);
        if (mount != null)
        {
            turn *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, SideTurn);
            // Both of them fill the picture.
            look.Y += actor.SeatHeightM / 2;
            distance = MountedDistance;
            size += actor.SeatHeightM / 2;
        }
        if (!FullBody)
        {
            var head = model.FindNode("Bip01 Head")?.WorldPosition ?? actor.Root.ToWorld(new Vector3(0, 1.52f * scale, 0));
            Follow(head + new Vector3(0, FaceAboveBone * scale, 0) - feet, Yaw(Vector3.Transform(Vector3.UnitZ, turn)));
            look = feet + smoothOffset;
            turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY,
                smoothYaw + float.DegreesToRadians(14) * (float)Math.Sin(0.7 * Clock.Unscaled));
        }
        var away = Vector3.Transform(towardsCamera, turn);
        view.Node.Place(look + distance * away, Quaternion.CreateFromYawPitchRoll(Yaw(-away), MathF.Asin(away.Y), 0));
        view.Size = scale * size;
    }

    // The first picture isn't smoothed, and the height never is: otherwise a hero who sits down would leave the picture.
    private void Follow(Vector3 offset, float yaw)
    {
        var share = image.Enabled ? 1 - MathF.Exp(-5 * (float)Math.Min(Clock.Unscaled - lastCapture, 0.5)) : 1;
        smoothOffset = Vector3.Lerp(smoothOffset, offset, share) with { Y = offset.Y };
        smoothYaw += MathF.IEEERemainder(yaw - smoothYaw, MathF.Tau) * share;
    }

    private static float Yaw(Vector3 way) => MathF.Atan2(way.X, way.Z);

    private void Capture(Camera view, ActorModel model, ActorBase? mount)
    {
        model.Node.All(parts);
        mount?.Model?.Node.All(parts);
        foreach (var part in parts)
        {
            layers.Add(part.Node.Layer);
            part.Node.Layer = PortraitLayer;
        }
        try
        {
            view.Render();
        }
        finally
        {
            // Backwards, since two renderers may share a node.
            for (var i = parts.Count - 1; i >= 0; i--) parts[i].Node.Layer = layers[i];
            parts.Clear();
            layers.Clear();
        }
    }
}
