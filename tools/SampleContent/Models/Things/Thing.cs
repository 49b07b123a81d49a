using System.Numerics;
using SkiaSharp;
using VQ.Actors;

namespace VQ.SampleContent;

/// <summary>
/// Something to hold or to wear, made of one piece. It is built around the hand that holds it, pointing down, and then
/// put to where it belongs on a figure.
/// </summary>
/// <param name="skin">The joints that it follows.</param>
internal sealed class Thing(Sculpture figure, Skin skin, Matrix4x4 place)
{
    /// <summary>Points forward from a hanging hand.</summary>
    public static readonly Matrix4x4 Forward = Matrix4x4.CreateRotationX(MathF.PI / 2);

    /// <summary>Hangs down from an arm that is held forward.</summary>
    public static readonly Matrix4x4 Hung = Matrix4x4.CreateRotationX(-MathF.PI / 2);

    /// <summary>A separate package, to be attached to a joint.</summary>
    public static Sculpture Alone(string texture, float scale, Matrix4x4 place, Action<Thing> make, int side = 128)
    {
        var figure = new Sculpture(new Rig().Add("thing", null, default), texture, side, scale, Vqcm.FlagPart);
        make(new(figure, Skin.Of(0), place));
        return figure;
    }

    /// <summary>The same thing, turned in the hand.</summary>
    public Thing Turned(Matrix4x4 turn) => new(figure, skin, turn * place);

    public Thing Loft(int sides, int rows, Paint paint, params Hoop[] hoops) => Put(new Loft(sides, rows, hoops).Of(_ => skin), paint);

    public Thing Clay(float cell, int triangles, Paint paint, Action<Clay> sculpt, bool symmetric = true)
    {
        var clay = new Clay(new Rig().Add("thing", null, default)) { Symmetric = symmetric };
        sculpt(clay.On("thing"));
        return Put(new Casting(cell, triangles).Of(clay), paint);
    }

    /// <summary>A round bar.</summary>
    public Thing Bar(Vector3 from, Vector3 to, float thick, Paint paint, int sides = 7)
    {
        var turn = Leg.Between(-Vector3.UnitY, to - from);
        return Loft(sides, 1, paint, new(from, new(thick), turn), new(to, new(thick), turn));
    }

    /// <summary>A tassel or a tuft that hangs from a point.</summary>
    public Thing Tuft(Vector3 from, Vector3 to, float wide, SKColor color)
    {
        var turn = Leg.Between(-Vector3.UnitY, to - from);
        Hoop At(float share, float width) => new(Vector3.Lerp(from, to, share), new(width), turn);
        return Loft(7, 4, Dyed(color), At(0, 0.003f), At(0.2f, wide * 0.75f), At(0.75f, wide), At(1, wide * 0.5f), At(1.01f, 0.001f));
    }

    public Thing Put(Form form, Paint paint)
    {
        for (var i = 0; i < form.Corners.Count; i++)
        {
            var corner = form.Corners[i];
            form.Corners[i] = corner with
            {
                Place = Vector3.Transform(corner.Place, place),
                Normal = Vector3.TransformNormal(corner.Normal, place),
                Skin = skin,
            };
        }
        figure.Add(form, paint);
        return this;
    }

    /// <summary>Brighter on its ridges, and where it faces up.</summary>
    public static Paint Steel(SKColor color) => (in Spot s) =>
    {
        var tone = Dye.Of(color);
        var gleam = MathF.Pow(Math.Abs(s.Normal.X), 6);
        return Dye.Lit(tone * (0.7f + 0.3f * gleam + 0.12f * Noise.At(s.Flat.X * 90, s.Flat.Y * 14, 3)) + new Vector3(0.1f * gleam),
            0.4f + 0.6f * s.Shade);
    };

    public static Paint Dyed(SKColor color) =>
        (in Spot s) => Dye.Lit(Dye.Of(color) * (0.75f + 0.35f * Noise.At(s.Place.X * 160 + s.Flat.X * 160, s.Flat.Y * 9, 8)),
            s.Shade);

    public static Paint Wood(SKColor color) =>
        (in Spot s) => Dye.Lit(Dye.Of(color) * (0.7f + 0.5f * Noise.Layers(s.Flat.X * 120, s.Flat.Y * 6, 4, 3)), s.Shade);
}
