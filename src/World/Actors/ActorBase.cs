using System.Collections;
using VQ.World;

namespace VQ.Actors;

/// <summary>An actor on the map. It is shown as a capsule until its model has loaded.</summary>
public abstract class ActorBase : Component, IWorldActor
{
    protected const float TextureWaitSeconds = 10;

    private Vector3 positionCm;
    private float angleDeg;
    private float modelScale = 1;
    private bool labelled, answered;
    private CapsuleActor? placeholder;

    /// <summary>Raised once, when loading has ended, successfully or not.</summary>
    public event Action<ActorBase>? Ready;

    /// <summary>Hides actors completely while their models load.</summary>
    public static bool HidePlaceholderWhileLoading { get; set; }

    public virtual Node Root => Node;

    public virtual Vector3 PositionCm
    {
        get => positionCm;
        set
        {
            positionCm = value;
            Node.Position = Cm.ToScene(value);
        }
    }

    public virtual float AngleDeg
    {
        get => angleDeg;
        set
        {
            angleDeg = value;
            Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(GameAngle.ModelYaw(value)));
        }
    }

    public ActorModel? Model { get; protected set; }

    public ActorAnimator? Animator => Model?.Animator;

    /// <summary>Scale of the model; 1 is its original size.</summary>
    public float ModelScale
    {
        get => modelScale;
        set
        {
            modelScale = value > 0 ? value : 1;
            if (Model != null) Model.Node.Scale = new Vector3(modelScale);
        }
    }

    /// <summary>How far the model reaches to the front, in cm; 0 until it has loaded.</summary>
    public float FrontCm => Model == null ? 0 : -Model.Base.Data.BoundsMin.Z * modelScale * 100;    // models face -z

    public bool Loaded { get; private set; }

    /// <summary>
    /// Whether a camera that looks at the actor's place shows it. The model is hidden while it loads, and when the player wants to see
    /// fewer actors.
    /// </summary>
    public bool Shown => Node.ActiveInHierarchy && (Model is { Visible: true } || placeholder is { Node.Active: true });

    public bool Failed { get; private set; }

    /// <summary>Why loading failed.</summary>
    public string? Error { get; private set; }

    public string DisplayName { get; set; } = "";

    /// <summary>Height of the name above the actor's feet, in metres.</summary>
    public float LabelHeightM { get; set; } = 1.9f;

    /// <summary>How much higher than on foot a rider sits, in metres.</summary>
    public float SeatHeightM { get; set; }

    /// <summary>The actor that this one rides; null on foot.</summary>
    public ActorBase? Mount { get; set; }

    /// <summary>Position of the name in the world.</summary>
    public Vector3 LabelPlace => Root.WorldPosition + new Vector3(0, LabelHeightM + SeatHeightM, 0);

    /// <summary>Shows its name above it.</summary>
    public bool ShowLabel
    {
        get => labelled;
        set
        {
            if (labelled == value) return;
            labelled = value;
            if (value) ActorLabels.Add(this);
            else ActorLabels.Remove(this);
        }
    }

    /// <summary>The motion that was requested before the model had loaded.</summary>
    protected string PendingMotion { get; set; } = "stand";

    public abstract void PlayMotion(string name);

    public void ShowPlaceholder()
    {
        if (placeholder != null) return;
        placeholder = CapsuleActor.Create(Node, "placeholder");
        placeholder.Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);    // models face -z, the capsule +z
        if (HidePlaceholderWhileLoading) SetPlaceholderVisible(false);
    }

    public void SetPlaceholderVisible(bool on) => placeholder?.Node.Active = on;

    public void HidePlaceholder()
    {
        placeholder?.Node.Destroy();
        placeholder = null;
    }

    /// <summary>Sets the actor's model, which stays hidden until <see cref="FinishLoad"/>.</summary>
    protected void Adopt(ActorModel model)
    {
        Model = model;
        ModelScale = modelScale;
        model.SetVisible(false);
    }

    /// <summary>Waits until the model's textures have loaded, but no longer than this.</summary>
    protected IEnumerator WaitTextures(float seconds)
    {
        var until = Clock.Real + seconds;
        while (Alive && Model is { TexturesPending: > 0 } && Clock.Real < until) yield return null;
    }

    /// <summary>Shows the model; with an error, the capsule stays.</summary>
    protected void FinishLoad(string? error)
    {
        if (error == null)
        {
            Loaded = true;
            Model?.SetVisible(true);
            HidePlaceholder();
        }
        else
        {
            Failed = true;
            Error = error;
            ShowPlaceholder();
            SetPlaceholderVisible(true);
            Log.Warn($"[VQ] actor {Node.Name} failed to load: {error} (placeholder kept)");
        }
        if (answered) return;
        answered = true;
        Ready?.Invoke(this);
    }

    protected override void OnDestroyed() => ShowLabel = false;
}
