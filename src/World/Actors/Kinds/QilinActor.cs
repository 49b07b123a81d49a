namespace VQ.Actors;

/// <summary>The qilin, the fire dragon and the lion: mounts that are measured, for their height and for where a rider sits.</summary>
public sealed class QilinActor : KindActor
{
    public const int Qilin = 217, Dragon = 218, Lion = 219;

    private const int HorseWalk = 2, HorseRun = 4;      // motion numbers
    private const float Larger = 1.3f;                  // than the table says, and the dragon once more
    private const float AboveBack = 0.08f;              // m

    private bool dragon, lion;
    private int activeGait;

    /// <summary>Where a rider's pelvis goes; null until the model is there.</summary>
    public Node? Saddle { get; private set; }

    public static bool HandlesKind(int kind) => kind is Qilin or Dragon or Lion;

    public void Initialize(KindInfo info, bool dragon, bool lion)
    {
        this.dragon = dragon;
        this.lion = lion;
        var package = $"chars/pet/{(lion ? "lion" : dragon ? "firedragon" : "qilin")}.vqcm";
        ActorSystem.Run(LoadAppearance(new() { Kind = info.Kind, Name = info.Name, TallCm = info.TallCm, Package = package }));
    }

    /// <summary>It only walks and runs: for anything else it stands in the first frame of its walk.</summary>
    public override void PlayMotion(string name)
    {
        PendingMotion = name;
        var gait = name == "run" ? HorseRun : HorseWalk;
        if (Model == null || !PlayMotionIndex(gait, loop: true)) return;
        activeGait = gait;
        var moves = name is "walk" or "run";
        SetGaitSpeed(moves ? 1 : 0);
        if (!moves) Animator!.SetFrame(0);
    }

    public void SetGaitSpeed(float speed)
    {
        if (activeGait != 0) Animator!.Speed = speed;
    }

    protected override void OnModelReady()
    {
        Vector3[] vertices = [.. Model!.Renders.Where(render => render.Rigid == null).SelectMany(render => render.Mesh.Positions)];
        var box = Bounds.Around(vertices);
        var tall = Info!.TallCm * 0.01f * Larger * (dragon ? Larger : 1);
        ModelScale = tall / Math.Max(box.Size.Y, 0.001f);
        Model.Node.Position = new(0, -box.Min.Y * ModelScale, 0);
        LabelHeightM = tall + 0.15f;
        Saddle = new Node("Saddle", Model.Node) { Position = Seat(vertices, box) };
        if (dragon && Model.FindNode("Bone_002") is { } back) AttachSaddle(back, 0.12f * tall);
        PlayMotion(PendingMotion);
    }

    /// <summary>In the model's space, which faces -z.</summary>
    private Vector3 Seat(Vector3[] vertices, Bounds box)
    {
        var (middle, size) = (box.Center, box.Size);
        var back = box.Min.Y;
        foreach (var v in vertices)
            if (Math.Abs(v.X - middle.X) < 0.07f * size.X && Math.Abs(v.Z - middle.Z) < 0.08f * size.Z) back = Math.Max(back, v.Y);
        var top = back + AboveBack / ModelScale;
        var y = dragon ? top : float.Lerp(box.Min.Y, top, lion ? 0.73734254f : 0.86f);
        return new(BetweenForelegs() ?? middle.X, y, middle.Z - (lion ? 0.02f : 0.075f) * size.Z);
    }

    private float? BetweenForelegs() =>
        Model!.FindNode(dragon ? "Bone_049" : "frontUpr.L") is { } left && Model.FindNode(dragon ? "Bone_055" : "frontUpr.R") is { } right
            ? Model.Node.ToLocal((left.WorldPosition + right.WorldPosition) / 2).X
            : null;

    /// <summary>Hangs the saddle on a bone, so that it follows the body.</summary>
    private void AttachSaddle(Node bone, float above)
    {
        var raised = Model!.Node.ToLocal(bone.WorldPosition + Vector3.Transform(Vector3.UnitY, Node.WorldRotation) * above);
        Saddle!.Position = raised with { X = Saddle.Position.X };
        Saddle.SetParent(bone, keepWorld: true);
    }
}
