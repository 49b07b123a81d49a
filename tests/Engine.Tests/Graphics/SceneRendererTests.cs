using System.Numerics;

namespace VQ.Engine.Tests;

public class SceneRendererTests
{
    private const uint Red = 0xFF0000FF, Green = 0xFF00FF00, Blue = 0xFFFF0000, Yellow = 0xFF00FFFF, Cyan = 0xFFFFFF00, Grey = 0xFF808080;

    [GpuFact]
    public void A_lettered_box_reads_the_right_way_round_from_every_side()
    {
        using var studio = new Studio();
        using var letter = Texture2D.Decode(Studio.LetterF(), mips: true)!;
        var paint = Studio.Paint(Color.White);
        paint.MainTexture = letter;
        studio.Add(Studio.Box(Red, Green, Blue, Yellow, Cyan, Grey), paint);
        studio.Camera.Orthographic = true;
        studio.Camera.Size = 0.5f;

        // Where the camera stands, how it is turned, and the colour of the side that it must see.
        (Vector3 From, float Yaw, float Pitch, uint Color)[] views =
        [
            (new(0, 0, -3), 0, 0, Red),
            (new(3, 0, 0), -90, 0, Green),
            (new(0, 0, 3), 180, 0, Blue),
            (new(-3, 0, 0), 90, 0, Yellow),
            (new(0, 3, 0), 0, 90, Cyan),
            (new(0, -3, 0), 0, -90, Grey),
        ];
        foreach (var (from, yaw, pitch, color) in views)
        {
            studio.Camera.Node.Place(from, Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), float.DegreesToRadians(pitch), 0));
            var picture = studio.Draw($"box_{yaw}_{pitch}");
            Assert.Equal(Color.FromPacked(color), picture[10, 10]);
            Assert.Equal(Color.Black, picture[74, 40]);         // the stem, down to the left
            Assert.Equal(Color.Black, picture[140, 158]);       // the long arm, up to the right
            Assert.Equal(Color.FromPacked(color), picture[140, 100]);
            Assert.Equal(Color.FromPacked(color), picture[140, 40]);
        }
    }
}
