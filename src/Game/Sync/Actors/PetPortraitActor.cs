using VQ.Actors;
using VQ.Game.Windows;

namespace VQ.Game.Sync;

/// <summary>Stands in for a pet whose model isn't there: its icon, which always faces the viewer.</summary>
internal sealed class PetPortraitActor : ActorBase
{
    private const float PortraitHeight = 0.65f, NameHeight = 1.35f;     // metres above the ground

    private MeshRenderer portrait = null!;
    private int icon;

    /// <param name="image">The icon's number; below 0 for none.</param>
    public void Initialize(int image)
    {
        icon = image;
        portrait = new Node("portrait", Node) { Position = new Vector3(0, PortraitHeight, 0) }.Add<MeshRenderer>();
        LabelHeightM = NameHeight;
    }

    public override void PlayMotion(string name) { } // a picture has none

    protected override void OnLate()
    {
        // The icon's page may arrive later.
        if (portrait.Mesh == null && icon >= 0 && ItemIcons.ForIcon(icon) is { } picture) Show(picture);
        if (Camera.Main is { } camera) portrait.Node.WorldRotation = camera.Node.WorldRotation;
    }

    protected override void OnDestroyed()
    {
        portrait.Mesh?.Dispose();
        portrait.Material?.Dispose();
        base.OnDestroyed();
    }

    // One metre high.
    private void Show(Sprite picture)
    {
        var size = picture.Area.Size / MathF.Max(picture.Area.Height, 1);
        var quad = new MeshBuilder();
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(0, 0), new(0, 1), new(1, 1), new(1, 0)])
            quad.Add(new Vector3((corner - new Vector2(0.5f)) * size, 0), Color.White, picture.Uv.Min + corner * picture.Uv.Size);
        quad.CloseQuad();
        portrait.Mesh = quad.ToMesh("pet portrait");
        if (Shader.Find("VQ/Plain") is { } plain) portrait.Material = new Material(plain, "pet portrait") { MainTexture = picture.Texture };
    }
}
