namespace VQ.World;

/// <summary>One material for everything on the map that is drawn alike.</summary>
public sealed class RenderState(Material mat, int id, bool billboard)
{
    public Material Mat => mat;

    public int Id => id;

    /// <summary>Its meshes turn to the camera.</summary>
    public bool Billboard => billboard;

    /// <summary>Its picture has come, or can't be had. Until then its meshes stay hidden.</summary>
    public bool TextureDone { get; private set; }

    public List<MeshRenderer> Renderers { get; } = [];

    internal void ShowAll()
    {
        TextureDone = true;
        foreach (var renderer in Renderers) renderer.Enabled = true;
    }
}
