/*
 * Builds one wing as a tree of nodes: the hinge carries an elbow, and the elbow carries the
 * feathers with the joint's glow, discharge and mist. The constructor does all the building.
 * Afterwards Flicker recolours the discharge, and Flash places lightning and glints, both from the
 * age passed in, so no time is kept between calls. Flash reads the feathers' bones as they stand,
 * so they have to be posed before it in a frame.
 */
namespace VQ.Game.Effects;

/// <summary>One of the two wings: feathers on a hinge, a glowing joint, and three feathers with lightning, a glint and a wake.</summary>
internal sealed class Wing
{
    /// <summary>
    /// Indexes into Feathers. A number that the constructor's loop does not reach gets no effects
    /// and raises no error.
    /// </summary>
    private static readonly int[] lightningFeathers = [3, 7, 12];

    private readonly List<FeatherStrike> strikes = [];
    private readonly List<(Node Dot, FlightFeather Feather)> glints = [];
    private readonly LineRenderer discharge;

    /// <param name="side">0 left, 1 right.</param>
    public Wing(Node owner, int side, WingView view, WingMaterials materials)
    {
        Side = side;
        var left = side == 0;
        var hingeAt = WingView.Point(new Vector2(left ? 457 : 543, 421), 0);
        var jointAt = WingView.Point(new Vector2(left ? 402 : 622, 308), 0.14f);
        var elbowAt = Vector3.Lerp(hingeAt, jointAt, 0.52f);
        Hinge = new Node("Wing hinge", owner) { Position = hingeAt };
        // Position is relative to the parent, while the points from WingView share one space, so
        // the hinge's place is subtracted.
        var elbow = new Node("Wing elbow", Hinge) { Position = elbowAt - hingeAt };
        for (var number = 0; number < Feathers.Length; number++)
        {
            var shape = new FeatherShape(view, left, number);
            var feather = Feathers[number] = new FlightFeather(shape, number, elbow, elbowAt, materials.Feather);
            if (!lightningFeathers.Contains(number)) continue;
            AddWake(feather, materials);
            strikes.Add(new FeatherStrike(feather, shape, elbow, materials));
        }

        var joint = jointAt - elbowAt;
        ParticleEmitter.On(new Node("Violet joint bloom", elbow) { Position = joint }, WingParticles.Bloom, materials.Glow).Emit();
        discharge = Discharge(new Node("Joint discharge", elbow) { Position = joint }, materials.Discharge);
        var mist = new Node("Joint mist", elbow) { Position = joint + new Vector3(left ? 0.07f : -0.07f, 0.09f, -0.08f) };
        ParticleEmitter.On(mist, WingParticles.JointMist, materials.Mist);
    }

    public int Side { get; }

    public Node Hinge { get; }

    public FlightFeather[] Feathers { get; } = new FlightFeather[FeatherShape.Count];

    public void Flicker(double age)
    {
        // The sine is mapped to 0..1 and cubed, which keeps the joint dim between peaks: halfway
        // up it gives 0.125. Side shifts the right wing by one radian, so the two do not flicker
        // together.
        var alpha = (float)Math.Pow(0.5 + 0.5 * Math.Sin(9 * age + Side), 3);
        discharge.SetColors(new Color(1, 0.6f, 1, alpha), new Color(0.65f, 0.09f, 1, alpha / 2));
    }

    /// <summary>Lays lightning and glints on the feathers as they are posed now.</summary>
    /// <param name="turn">How the pair of wings is turned in the scene.</param>
    public void Flash(double age, Quaternion turn)
    {
        for (var k = 0; k < strikes.Count; k++) strikes[k].Flash(0.36 * Side + age - 0.072 * k, 2.7f * k + Side, turn);
        for (var k = 0; k < glints.Count; k++)
        {
            var (dot, feather) = glints[k];
            // The fraction of the feather travelled. With three glints the left wing starts at 0,
            // 0.31 and 0.62, the right one at 0.93, 0.24 and 0.55.
            var run = (float)((0.31 * (Side * glints.Count + k) + 0.82 * age) % 1);
            dot.WorldPosition = feather.Along(run);
            // The size shrinks to 0.08 at both ends and reaches 1.2 halfway, which hides the jump
            // from the end back to the start.
            dot.Scale = new Vector3(0.08f + 1.12f * float.SinPi(run));
        }
    }

    private void AddWake(FlightFeather feather, WingMaterials materials)
    {
        ParticleEmitter.On(new Node("Feather wake", feather.Bones[2]), WingParticles.Wake, materials.Mist);
        // Flash sets this node's world position, so the bone moves it just between those calls.
        var dot = new Node("Travelling violet glint", feather.Bones[1]);
        ParticleEmitter.On(dot, WingParticles.Glint, materials.Glow).Emit();
        glints.Add((dot, feather));
    }

    private static LineRenderer Discharge(Node node, Material material)
    {
        var line = node.Add<LineRenderer>();
        line.Material = material;
        line.Width = new FloatRange(0.017f, 0.004f);
        line.SetPoints([.. Enumerable.Range(0, 5).Select(k => new Vector3(0.024f * MathF.Sin(1.9f * k), -0.05f * k, 0.025f * k))]);
        return line;
    }
}
