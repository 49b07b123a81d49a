using System.Text.Json;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>What "map.json" says about a map. Lengths in metres.</summary>
internal sealed record MapSheet(int Number)
{
    /// <summary>How far one sees, and where the mist begins.</summary>
    public float Sight { get; init; } = 240;
    public float MistFrom { get; init; } = 60;

    /// <summary>Degrees from the left to the right edge: enough that roofs and gates are in the picture, and not only the floor.</summary>
    public int View { get; init; } = 84;
    public required SKColor Mist { get; init; }
    public bool Sky { get; init; }

    /// <summary>The one level on which everybody stands; null where there is land.</summary>
    public float? FixHeight { get; init; }
    public int Music { get; init; }

    public byte[] Write()
    {
        int[] mist = [Mist.Red, Mist.Green, Mist.Blue];
        return JsonSerializer.SerializeToUtf8Bytes(new
        {
            map = Number,
            terrain = FixHeight == null ? new { } : null,
            environment = new
            {
                fixHeight = FixHeight * 100,
                ambient = (int[])[255, 255, 255],
                backColor = mist,
                sight = Sight * 100,
                fov = View,
                bgm = Music,
                fog = new { enabled = true, color = mist, start = MistFrom * 100, end = Sight * 97 },
                sky = new { enabled = Sky },
            },
            bounds = new { min = (int[])[0, 0, 0], max = (int[])[Land.Side * 100, 10_000, Land.Side * 100] },
        });
    }

    /// <summary>"textures.json", with square pictures of one size.</summary>
    public static byte[] Textures(IEnumerable<string> files) => JsonSerializer.SerializeToUtf8Bytes(new
    {
        format = "vq-textures",
        textures = files.Select((file, i) => new { index = i, file, width = GroundTiles.Side, height = GroundTiles.Side }),
    });
}
