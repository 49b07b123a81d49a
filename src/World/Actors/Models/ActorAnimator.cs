namespace VQ.Actors;

/// <summary>
/// Plays motions on a model: one at a time, again and again or once, fading from the pose before. The actor system
/// drives it: time runs for everyone, poses are only worked out for those who are seen.
/// </summary>
public sealed partial class ActorAnimator : IDisposable
{
    /// <summary>In seconds.</summary>
    public const float DefaultFade = 0.12f;

    private VqcmAnim? baseClip;
    private OneShotEnd atEnd;
    private float fadeTime, fadeDuration;
    private bool fading, writeAll, disposed;

    public ActorAnimator(ActorModel model)
    {
        Model = model;
        ActorSystem.Register(this);
    }

    /// <summary>The number of a motion that was played once and has reached its end. What follows it is playing already.</summary>
    public event Action<int>? MotionEnded;

    public ActorModel Model { get; }

    /// <summary>Playback speed of the current motion; 1 is the original speed.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Time stands still; the pose stays.</summary>
    public bool Paused { get; set; }

    /// <summary>Where a caller names no fade, and on the way back to the base motion.</summary>
    public float FadeSeconds { get; set; } = DefaultFade;

    /// <summary>Leads the last frame of a repeated motion over into its first.</summary>
    public bool SmoothLoop { get; set; } = true;

    /// <summary>Poses it in every frame, seen or not, near or far: for the hero.</summary>
    public bool AlwaysUpdate { get; set; }

    /// <summary>Spreads those who are posed less often over the frames.</summary>
    public int Phase { get; internal set; }

    public VqcmAnim? Clip { get; private set; }

    /// <summary>The current motion's number, as its caller gave it.</summary>
    public int Motion { get; private set; }

    public int BaseMotion { get; private set; }

    public float Frame { get; private set; }

    public bool IsLooping { get; private set; }

    /// <summary>Played once, and on its last frame.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>The model has been posed at least once.</summary>
    public bool EverEvaluated { get; private set; }

    public bool NeedsEvaluate => Clip != null && !IsFinished || fading || writeAll;

    /// <summary>Goes on when it is playing this already, unless it is to restart.</summary>
    /// <param name="fade">In seconds; below 0 for <see cref="FadeSeconds"/>.</param>
    public void Play(VqcmAnim? motion, int motionTag, bool looping = true, float speed = 1, float fade = -1, bool restart = false)
    {
        if (motion == null || disposed) return;
        Speed = speed;
        if (motion != Clip || motionTag != Motion || restart || IsFinished) Begin(motion, motionTag, looping, fade);
        else IsLooping = looping;
    }

    /// <summary>Plays it from its beginning, also when it is playing.</summary>
    /// <param name="fade">In seconds; below 0 for <see cref="FadeSeconds"/>.</param>
    public void PlayOneShot(VqcmAnim? motion, int motionTag, OneShotEnd end = OneShotEnd.ReturnToBase, float speed = 1, float fade = -1)
    {
        if (motion == null || disposed) return;
        atEnd = end;
        Speed = speed;
        Begin(motion, motionTag, looping: false, fade);
    }

    /// <summary>What it returns to after a motion that is played once.</summary>
    public void SetBase(VqcmAnim? motion, int motionTag) => (baseClip, BaseMotion) = (motion, motionTag);

    public void SetFrame(float f)
    {
        if (Clip == null) return;
        Frame = Math.Clamp(f, 0, Clip.LastFrame + 0.999f);
        IsFinished = false;
        writeAll = true;
    }

    /// <summary>Plays nothing; the pose stays.</summary>
    public void Stop()
    {
        Clip = null;
        Motion = 0;
        IsFinished = false;
        fading = false;
        tracks = [];
        morphing.Clear();
    }

    public void Tick(float dt, bool evaluate)
    {
        Advance(dt);
        if (evaluate) Evaluate();
    }

    /// <summary>Lets time pass, in seconds.</summary>
    public void Advance(float dt)
    {
        if (Clip == null || Paused || disposed) return;
        if (fading) fadeTime += dt;
        if (IsFinished) return;
        Frame += Clip.FrameRate * dt * Speed;
        var end = Clip.LastFrame + 1f;
        if (Frame < end) return;
        if (IsLooping) Frame -= MathF.Floor(Frame / end) * end;
        else End(Frame - end);
    }

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        ActorSystem.Unregister(this);
        Stop();
        baseClip = null;
        bindings.Clear();
    }

    private void Begin(VqcmAnim motion, int tag, bool looping, float fade)
    {
        UpdateJoints();
        if (fade < 0) fade = FadeSeconds;
        fading = fade > 0 && EverEvaluated;
        if (fading)
        {
            fadeTime = 0;
            fadeDuration = fade;
            foreach (ref var joint in joints.AsSpan()) joint.Before = joint.Now;
        }
        Clip = motion;
        Motion = tag;
        IsLooping = looping;
        Frame = 0;
        IsFinished = false;
        Bind(motion);
        if (!EverEvaluated) Evaluate();     // so that the rest pose is never visible
    }

    private void End(float beyond)
    {
        var ended = Motion;
        if (atEnd == OneShotEnd.ReturnToBase && baseClip != null)
        {
            Speed = 1;
            Begin(baseClip, BaseMotion, looping: true, FadeSeconds);
            Frame = MathF.Min(beyond, baseClip.LastFrame);
        }
        else
        {
            IsFinished = true;
            Frame = Clip!.LastFrame;
            writeAll = true;        // a model that is far away or unseen was last posed some frames before the end
        }
        MotionEnded?.Invoke(ended);
    }
}
