namespace VQ.UiKit;

/// <summary>
/// The interface's font draws tone marks at the height of the upper vowels. This lifts a mark above the vowel that it
/// follows, and a little before SARA AM, whose ring stands there too.
/// </summary>
public sealed class ThaiMarkFix : Component, IMeshModifier
{
    private const char SaraAm = '\u0E33';
    private Label? text;

    /// <summary>Labels left alone because their quads didn't match their characters.</summary>
    public static int Unmatched { get; private set; }

    /// <summary>Tone marks moved since the start.</summary>
    public static int Lifted { get; private set; }

    public void Modify(UiMesh mesh)
    {
        text ??= Node.Get<Label>();
        if (text == null || text.Rich || !text.Text.AsSpan().ContainsAnyInRange('\u0E47', '\u0E4C')) return;
        var quads = new CharacterQuads(text.Text, mesh);
        if (quads.Match) Lift(text.Text, text.ShownSize, mesh, quads);
        else Unmatched++;
    }

    private static void Lift(string text, float size, UiMesh mesh, in CharacterQuads quads)
    {
        var vertices = mesh.Vertices;
        var last = -1;
        for (var i = 0; i < text.Length; i++)
        {
            var quad = quads.Next(i, ref last);
            if (i == 0 || quad < 1 || text[i] is < '\u0E47' or > '\u0E4C') continue;
            float up;
            if (IsUpperVowel(text[i - 1]))
            {
                var height = MathF.Abs(vertices[(quad - 1) * 4].Position.Y - vertices[(quad - 1) * 4 + 2].Position.Y);
                up = height > 0.06f * size && height < 0.5f * size ? 0.8f * height : 0.22f * size;
            }
            else if (i + 1 < text.Length && text[i + 1] == SaraAm) up = 0.16f * size;
            else continue;
            for (var v = quad * 4; v < quad * 4 + 4; v++) vertices[v].Position.Y += up;
            Lifted++;
        }
    }

    private static bool IsUpperVowel(char c) => c is '\u0E31' or >= '\u0E34' and <= '\u0E37';
}
