namespace VQ.World;

/// <summary>
/// Placeholder for an actor whose model hasn't loaded yet: a capsule of a person's size that points where the actor faces.
/// </summary>
public sealed class CapsuleActor : Component, IWorldActor
{
    public const float HeightCm = 170, RadiusCm = 25;

    private Vector3 positionCm;
    private float angleDeg;
    private Mesh? mesh;
    private Material? material;

    public Node Root => Node;

    public Vector3 PositionCm
    {
        get => positionCm;
        set
        {
            positionCm = value;
            Node.Position = Cm.ToScene(value);
        }
    }

    public float AngleDeg
    {
        get => angleDeg;
        set
        {
            angleDeg = value;
            Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(GameAngle.ForwardYaw(value)));
        }
    }

    /// <summary>Only remembered: a capsule doesn't move its legs.</summary>
    public string Motion { get; set; } = "stand";

    public static CapsuleActor Create(Node? parent, string name) => new Node(name, parent).Add<CapsuleActor>();

    public void PlayMotion(string name) => Motion = name;

    protected override void OnCreated()
    {
        var renderer = Node.Add<MeshRenderer>();
        renderer.Mesh = mesh = CapsuleMesh.Build();
        if (Shader.Find(MapLoader.ShaderWorld) is not { } shader) return;
        material = new Material(shader, mesh.Name);
        material.Set("_Cull", 0);
        renderer.Material = material;
    }

    protected override void OnDestroyed()
    {
        mesh?.Dispose();
        material?.Dispose();
    }
}
