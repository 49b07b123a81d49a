using System.Numerics;
using VQ.Actors;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>A model package with one texture, put together from painted surfaces.</summary>
internal sealed class Sculpture
{
    private readonly List<(Form Form, Matrix4x4 Place, int Material)> forms = [];
    private readonly SkinSheet sheet;
    private readonly int material;
    private readonly float scale;
    private readonly Rig rig;
    private int? light;

    /// <param name="texture">Its file name: "man_hair01.png".</param>
    /// <param name="side">Width and height of the texture, in pixels.</param>
    /// <param name="scale">Size of the finished figure, relative to the size at which it was modelled.</param>
    public Sculpture(Rig rig, string texture, int side, float scale = 1, uint flags = 0)
    {
        Texture = texture;
        sheet = new(side);
        this.scale = scale;
        this.rig = rig;
        File = new VqcmFile { Flags = flags };
        rig.AddTo(File, scale);
        material = File.Material("painted", texture);
    }

    public VqcmFile File { get; }

    /// <summary>Changes the colours of everything that is painted afterwards, for example to show a man of clay.</summary>
    public Func<Vector3, SurfacePoint, Vector3>? Glaze { get; set; }

    public string Texture { get; }

    /// <param name="detail">Texture resolution, relative to what its size would give it.</param>
    /// <param name="front">The same for surfaces that face forward.</param>
    public Sculpture Add(Form form, Paint paint, float detail = 1, float front = 1)
    {
        forms.Add((form, Matrix4x4.CreateScale(scale), material));
        var glaze = Glaze;
        sheet.Add(form, glaze == null ? paint : (in SurfacePoint point) => glaze(paint(point), point), detail, front);
        return this;
    }

    /// <summary>Adds a surface that glows: its colours are added to what is behind it, so its black parts are invisible.</summary>
    public void AddLight(Form form, Paint paint)
    {
        const float Detail = 0.4f; // it is soft
        light ??= File.Material("light", Texture, Vqcm.MatAdditive | Vqcm.MatTwoSided | Vqcm.MatSelfIllum);
        forms.Add((form, Matrix4x4.CreateScale(scale), light.Value));
        sheet.Add(form, paint, Detail, Detail);
    }

    /// <summary>Makes all that is there so far larger or smaller around a joint.</summary>
    public void Grow(string joint, float size)
    {
        var around = Matrix4x4.CreateScale(size, rig[joint].At);
        for (var i = 0; i < forms.Count; i++) forms[i] = forms[i] with { Place = around * forms[i].Place };
    }

    /// <summary>Writes the package, and its texture where all textures are.</summary>
    /// <param name="path">Under "chars/".</param>
    public void Save(SampleFiles files, string path)
    {
        if (forms.Count > 0) files.AddContent("chars/tex.png/" + Texture, Finish().EncodePng());
        files.AddContent($"chars/{path}.vqcm", File.Write());
    }

    private Picture Finish()
    {
        sheet.Lay();
        var shape = File.Nodes.Count == 1 ? File.Rigid("body", 0) : File.Skinned("body");
        foreach (var (form, put, painted) in forms)
        {
            var made = new Dictionary<int, int>();
            foreach (var face in form.Faces) shape.Triangle(At(face, face.A), At(face, face.B), At(face, face.C), painted);

            int At(Face face, int corner)
            {
                if (made.TryGetValue(corner, out var vertex)) return vertex;
                var (place, normal, weights, _, _) = form.Corners[corner];
                return made[corner] = shape.Vertex(Vector3.Transform(place, put), sheet.Find(form, face, corner), normal, weights.Shares);
            }
        }
        return sheet.Draw();
    }
}
