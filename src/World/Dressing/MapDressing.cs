namespace VQ.World;

/// <summary>What all dressing needs of its map. Everything that is made here belongs to the map and goes with it.</summary>
internal static class MapDressing
{
    /// <summary>The ground at a place, all in metres.</summary>
    public static Vector3 Ground(this LoadedMap map, float x, float z) => new(x, map.Grid.HeightAt(x * 100, z * 100) / 100, z);

    public static Vector3 Ground(this LoadedMap map, Vector2 place) => map.Ground(place.X, place.Y);

    public static T Own<T>(this LoadedMap map, T thing) where T : IDisposable
    {
        map.Owned.Add(thing);
        return thing;
    }

    /// <summary>Null when the shader is missing or the driver rejects it. Objects with a null material are not drawn.</summary>
    public static Material? NewMaterial(this LoadedMap map, string shader) =>
        Shader.Find(shader) is { Supported: true } found ? map.Own(new Material(found, shader)) : null;

    /// <summary>Shows what was built, as a mesh on a new node. The mesh keeps no copy in main memory.</summary>
    /// <param name="margin">Distance in metres by which a shader may move vertices outwards.</param>
    /// <param name="mounts">For each vertex, where it is fixed to a building; null when the vertices touch their buildings.</param>
    public static MeshRenderer Show(this LoadedMap map, Node parent, string name, MeshBuilder builder, Material? material, float margin = 0,
        Vector3[]? mounts = null)
    {
        var mesh = map.Own(builder.ToMesh(name));
        var inScene = parent.WorldPosition == default; // below a node that stands elsewhere, vertices don't tell their places
        if (mesh.VertexCount > 0 && inScene) mesh.SetUv1(map.ThingsAt(mounts ?? builder.Positions));
        mesh.Bounds = mesh.Bounds with { Extents = mesh.Bounds.Extents + new Vector3(margin) };
        mesh.Release();
        var renderer = new Node(name, parent).Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = material;
        return renderer;
    }

    // Finds the building at each position, so that lanterns, snow and lights fade out together with it.
    private static Vector2[] ThingsAt(this LoadedMap map, ReadOnlySpan<Vector3> places)
    {
        var things = new Vector2[places.Length];
        for (var i = 0; i < things.Length; i++)
            things[i].X = i > 0 && places[i] == places[i - 1] ? things[i - 1].X : map.Obstacles.At(places[i]);
        return things;
    }

    public static Texture2D NewTexture(this LoadedMap map, string name, int side, ReadOnlySpan<uint> texels)
    {
        var texture = map.Own(new Texture2D(side, side) { Name = name, Wrap = TextureWrap.Clamp });
        texture.SetPixels(texels);
        return texture;
    }

    /// <summary>Registers an action that is called when the map is released.</summary>
    public static void AtRelease(this LoadedMap map, Action undo) => map.Owned.Add(new Undoing(undo));

    private sealed class Undoing(Action undo) : IDisposable
    {
        public void Dispose() => undo();
    }
}
