namespace VQ.Engine;

/// <summary>A texture as it is, or a part of it: photographs, render targets. Without one, the plain colour.</summary>
public sealed class RawImage : Graphic
{
    private Texture? picture;
    private Rect uv = new(0, 0, 1, 1);

    public Texture? Picture
    {
        get => picture;
        set
        {
            if (picture == value) return;
            picture = value;
            MarkDirty();
        }
    }

    /// <summary>The part that is shown, as fractions from the lower left.</summary>
    public Rect Uv
    {
        get => uv;
        set
        {
            if (uv == value) return;
            uv = value;
            MarkDirty();
        }
    }

    public override Texture? Texture => picture;

    public override PixelFit Fit => PixelFit.Edges;

    protected override void Build(UiMesh mesh)
    {
        if (Color.A > 0) mesh.AddQuad(Rt.Rect, uv, Color.Packed);
    }
}
