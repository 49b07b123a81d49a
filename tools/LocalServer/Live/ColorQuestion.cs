using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Four discs, each in one of the four colours of the client's buttons.</summary>
public sealed class ColorQuestion(uint[] colors)
{
    public const int Colors = 4;

    private const int Width = AutoNoteSession.ImageWidth, Height = AutoNoteSession.ImageHeight, Radius = 12, Grain = 28;

    // Red, yellow, green and blue: blue first, as the picture has it.
    private static readonly byte[][] inks = [[0x3C, 0x48, 0xE0], [0x40, 0xD0, 0xF0], [0x60, 0xC0, 0x48], [0xF0, 0x80, 0x40]];
    private static readonly byte[] ground = [0x30, 0x1C, 0x14];

    public bool IsAnsweredBy(MSG_DWORD4 answer) => colors.SequenceEqual([answer.dwData1, answer.dwData2, answer.dwData3, answer.dwData4]);

    /// <summary>With grain, so that no two pictures are alike.</summary>
    public byte[] Draw()
    {
        const int Pitch = Width / Colors;
        var picture = new byte[AutoNoteSession.ImageSize];
        for (var pixel = 0; pixel < Width * Height; pixel++)
        {
            int x = pixel % Width, y = pixel / Width;
            var distance = float.Hypot(x % Pitch - (Pitch - 1) / 2f, y - (Height - 1) / 2f);
            var cover = Math.Clamp(Radius - distance + 0.5f, 0, 1);
            for (var part = 0; part < 3; part++)
            {
                var value = float.Lerp(ground[part], inks[colors[x / Pitch]][part], cover) + Random.Shared.Next(Grain) - Grain / 2;
                picture[3 * pixel + part] = (byte)Math.Clamp(value, 0, 255);
            }
        }
        return picture;
    }
}
