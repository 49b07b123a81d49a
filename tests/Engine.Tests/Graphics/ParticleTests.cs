/*
 * Checks particles and lines in two ways: by pixels of a drawn picture, and by the renderer's
 * bounds and count while frames pass without drawing. The drawing test looks along +x, so that +z
 * points left in the picture.
 */
using System.Numerics;

namespace VQ.Engine.Tests;

public sealed class ParticleTests : SceneTest
{
    private static readonly Color red = new(1, 0, 0), blue = new(0, 0, 1);

    [GpuFact]
    public void Dots_and_lines_face_a_camera_that_looks_from_the_side()
    {
        using var studio = new Studio();
        studio.Camera.Orthographic = true;      // 20 pixels a metre
        studio.Camera.Node.Place(new Vector3(-50, 0, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2));
        var plain = Studio.Paint(Color.White, "VQ/Plain");
        var dots = new Node("dots") { Scale = new Vector3(2) }.Add<ParticleRenderer>();
        dots.Capacity = 2;
        dots.Material = plain;
        dots.Show([new(new Vector3(0, 1, 0), red.Packed, 1), new(new Vector3(0, 1, 2), red.Packed, 1)]);
        // The second call must replace both dots, not just overwrite the first.
        dots.Show([new(new Vector3(0, 1, 0), red.Packed, 1)]);
        var line = new Node("line") { Position = new Vector3(0, 99, 0) }.Add<LineRenderer>();
        line.WorldSpace = true;
        line.Material = plain;
        line.Width = new FloatRange(2, 0);
        line.SetPoints([new(0, -2, 4), new(0, -2, -4)]);
        line.SetColors(blue, blue);

        var picture = studio.Draw();
        // Scale 2 puts the dot at height 2, pixel (100, 140), and makes it 40 pixels wide, so it
        // ends at 120. The removed dot was at x 20.
        Assert.Equal([red, Color.Black, Color.Black], new[] { picture[117, 157], picture[123, 140], picture[20, 140] });
        // The line narrows from 40 pixels at x 20 to nothing at x 180: 15 pixels off its axis is
        // inside at 30 but outside at 170.
        Assert.Equal([blue, Color.Black, blue], new[] { picture[30, 75], picture[170, 75], picture[150, 60] });
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 10)]
    public void A_particle_is_left_behind_only_in_world_space_and_is_replaced_without_a_gap(bool worldSpace, float x)
    {
        var style = new ParticleStyle { Capacity = 1, Rate = 24, Lifetime = 0.5f, Size = 1, WorldSpace = worldSpace };
        var emitter = ParticleEmitter.On(new Node("glint"), style, null);
        emitter.Emit();
        emitter.Node.Position = new Vector3(10, 0, 0);
        Frames(2);
        Assert.Equal(x, emitter.Renderer.Bounds.Center.X);
        // 24 a second for half a second would be 12 particles, but there is room for one. The next
        // must appear in the very frame in which the old one dies.
        for (var frame = 0; frame < 100; frame++)
        {
            Frames();
            Assert.Equal(1, emitter.Renderer.Count);
        }
    }
}
