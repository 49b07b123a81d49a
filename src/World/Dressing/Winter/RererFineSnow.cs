namespace VQ.World;

/// <summary>A cloud of fine flakes in front of the camera. Its shader lets them fall.</summary>
public sealed class RererFineSnow : SnowAroundCamera
{
    private const int Flakes = 620, Seed = 1712;
    private const float Ahead = 9;      // metres

    private MeshRenderer flakes = null!;

    public static RererFineSnow Create(LoadedMap map)
    {
        var chance = new Random(Seed);
        var cloud = new MeshBuilder();
        for (var i = 0; i < Flakes; i++)
        {
            var place = new Vector3(chance.NextSingle() * 28, chance.NextSingle() * 19, chance.NextSingle() * 28);
            // No tint: the shader takes each flake's speed, size and sway from it.
            cloud.AddDot(place, Color.Bytes(chance.Next(256), chance.Next(256), chance.Next(256)));
        }
        var renderer = map.Show(map.Node, "Rerer fine snowfall", cloud, map.NewMaterial("RererFestival/FineSnow"));
        renderer.Mesh!.Name = "Fine falling snow";
        renderer.Mesh.Bounds = new Bounds(default, new Vector3(15, 10.5f, 15));
        renderer.Enabled = false;
        var snow = renderer.Node.Add<RererFineSnow>();
        snow.flakes = renderer;
        return snow;
    }

    protected override void Show(Camera camera, bool falls)
    {
        flakes.Enabled = falls;
        if (falls) Node.WorldPosition = camera.Node.WorldPosition + camera.Forward * Ahead;
    }
}
