using System.Numerics;

namespace VQ.Engine;

/// <summary>Finds characters by where they stand in a label: for carets that follow the pointer and the arrow keys.</summary>
internal static class TextFinder
{
    /// <summary>The character whose caret is nearest to a point of the screen.</summary>
    public static int CharacterAt(Label label, Vector2 screen)
    {
        var lines = label.Lines;
        if (lines.Length == 0 || !label.Rt.FromScreen(screen, out var at)) return 0;
        var line = lines[^1];
        foreach (var candidate in lines)
        {
            if (at.Y < candidate.Top - candidate.Height) continue;
            line = candidate;
            break;
        }
        return Nearest(label, line, at.X);
    }

    /// <summary>The first place of the caret's line, or the last.</summary>
    public static int LineEdge(Label label, int caret, bool end)
    {
        var line = LineOf(label, caret);
        if (line < 0) return caret;
        return end ? label.Lines[line].End : label.Lines[line].First;
    }

    /// <summary>The place one line higher or lower; the caret's own where there is none.</summary>
    public static int NextLine(Label label, int caret, bool down)
    {
        var line = LineOf(label, caret);
        var to = down ? line + 1 : line - 1;
        return line < 0 || to < 0 || to >= label.Lines.Length ? caret : Nearest(label, label.Lines[to], label.Characters[caret].X);
    }

    private static int LineOf(Label label, int caret)
    {
        var lines = label.Lines;
        for (var i = 0; i < lines.Length; i++)
            if (caret >= lines[i].First && caret <= lines[i].End) return i;
        return -1;
    }

    private static int Nearest(Label label, LinePlace line, float x)
    {
        var characters = label.Characters;
        for (var i = line.First; i < line.End; i++)
            if (x < characters[i].X + characters[i].Advance / 2) return i;
        return line.End;
    }
}
