using System.Collections;

namespace VQ.Actors;

/// <summary>
/// Animates all actors' models once a frame, after the actors have moved: those near the camera in every frame, others
/// less often, and only visible ones.
/// </summary>
public sealed class ActorSystem : Component
{
    private static ActorSystem? i;

    // If an animator is removed during a step, its slot is null until the step ends.
    private readonly List<ActorAnimator?> animators = [];
    private bool stepping;
    private int phases;

    public static ActorSystem? I => i is { Alive: true } ? i : null;

    /// <summary>Up to this distance, in metres, actors are posed in every frame.</summary>
    public float NearM { get; set; } = 18;

    /// <summary>Up to here in every <see cref="MidInterval"/>th frame, beyond in every <see cref="FarInterval"/>th.</summary>
    public float MidM { get; set; } = 35;

    public int MidInterval { get; set; } = 2;

    public int FarInterval { get; set; } = 4;

    public bool CullInvisible { get; set; } = true;

    /// <summary>Distances are measured from this node; null for the main camera.</summary>
    public Node? Focus { get; set; }

    public int Animators => animators.Count;

    // Of the last step.
    public int Evaluated { get; private set; }

    public int SkippedInvisible { get; private set; }

    public int SkippedByDistance { get; private set; }

    /// <summary>The world camera has its place by then; riders are seated afterwards.</summary>
    public override int LateOrder => -5;

    public static ActorSystem Ensure()
    {
        if (I is { } running) return running;
        var node = new Node("VQ Actors", Boot.Root);
        i = node.Add<ActorSystem>();
        node.Add<ActorLabelDrawer>();
        return i;
    }

    public static void Register(ActorAnimator animator)
    {
        var system = Ensure();
        animator.Phase = system.phases++ & 0xFFFF;
        system.animators.Add(animator);
    }

    public static void Unregister(ActorAnimator animator)
    {
        if (I is not { } system) return;
        var at = system.animators.IndexOf(animator);
        if (at < 0) return;
        if (system.stepping) system.animators[at] = null;
        else system.animators.RemoveAt(at);
    }

    /// <summary>Runs a routine until the client ends, for code that has no component to run it on.</summary>
    public static void Run(IEnumerator? routine)
    {
        if (routine != null) Ensure().Start(routine);
    }

    /// <summary>Turns flat shapes toward the camera.</summary>
    public static void FaceCamera(IReadOnlyList<Node> billboards, Quaternion cameraRotation)
    {
        for (var i = 0; i < billboards.Count; i++) billboards[i].WorldRotation = cameraRotation;
    }

    /// <summary>One frame for all actors.</summary>
    /// <param name="dt">Seconds since the last one.</param>
    public void Step(float dt, int frameCount)
    {
        var camera = Camera.Main;
        var focus = Focus is { Alive: true } ? Focus : camera?.Node;
        var center = focus?.WorldPosition ?? default;
        var turn = camera?.Node.WorldRotation ?? Quaternion.Identity;
        Evaluated = 0;
        SkippedInvisible = 0;
        SkippedByDistance = 0;
        stepping = true;
        // Animators that are added during the step wait for the next one.
        for (int at = 0, n = animators.Count; at < n; at++)
        {
            if (animators[at] is not { } animator) continue;
            var model = animator.Model;
            if (!model.Alive)
            {
                animator.Dispose();
                continue;
            }
            try
            {
                animator.Advance(dt);
                var seen = animator.AlwaysUpdate || !CullInvisible || model.IsVisible;
                if (seen && camera != null && model.Billboards.Count > 0) FaceCamera(model.Billboards, turn);
                if (!animator.NeedsEvaluate || !animator.AlwaysUpdate && Skips(animator, seen, focus != null, center, frameCount)) continue;
                animator.Evaluate();
                Evaluated++;
            }
            catch (Exception e)
            {
                // This actor stands still until its next motion; the others continue.
                Log.Error($"[VQ] motion {animator.Motion} of {model.Node.Path}", e);
                animator.Stop();
            }
        }
        stepping = false;
        animators.RemoveAll(static animator => animator == null);
        ActorTextures.Tick();
    }

    protected override void OnLate() => Step(Clock.Delta, Clock.Frame);

    private bool Skips(ActorAnimator animator, bool seen, bool measures, Vector3 center, int frameCount)
    {
        if (!seen && animator.EverEvaluated)
        {
            SkippedInvisible++;
            return true;
        }
        if (!measures) return false;
        var away = Vector3.DistanceSquared(animator.Model.Node.WorldPosition, center);
        if (away < NearM * NearM) return false;
        var interval = away < MidM * MidM ? MidInterval : FarInterval;
        if (interval <= 1 || (frameCount + animator.Phase) % interval == 0) return false;
        SkippedByDistance++;
        return true;
    }
}
