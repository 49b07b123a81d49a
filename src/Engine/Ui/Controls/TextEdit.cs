using System.Globalization;
using System.Text;

namespace VQ.Engine;

/// <summary>A text that is being written: its caret, its selection, and what the keys do to them. It draws nothing.</summary>
internal sealed class TextEdit
{
    /// <summary>The text; setting it passes no filter.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Index of the character after the caret.</summary>
    public int Caret { get; private set; }

    /// <summary>The selection's other end; without a selection, the caret.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public bool HasSelection => Caret != Anchor;

    public string Selected => Text[Start..End];

    /// <summary>Most characters, 0 for any number.</summary>
    public int Limit { get; set; }

    public bool TakesNewLines { get; set; }

    public TextContent Content { get; set; }

    /// <summary>Asked for each new character with the text and its place; '\0' refuses it.</summary>
    public Func<string, int, char, char>? Filter { get; set; }

    public void Set(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    /// <summary>Writes over the selection what the field accepts of a typed or pasted text. The selection stays when that is nothing.</summary>
    public void Insert(string typed)
    {
        var rest = Text.Remove(Start, End - Start);
        var at = Start;
        var accepted = new StringBuilder(rest);
        var before = accepted.Length;
        foreach (var raw in typed.ReplaceLineEndings("\n"))
        {
            var c = raw;
            if (Limit > 0 && accepted.Length >= Limit) break;
            if (c == '\n' ? !TakesNewLines : char.IsControl(c)) continue;
            if (Content != TextContent.Standard && !Content.Accepts(accepted.ToString(), at, c)) continue;
            if (Filter != null && (c = Filter(accepted.ToString(), at, c)) == '\0') continue;
            accepted.Insert(at++, c);
        }
        if (accepted.Length == before) return; // what was refused replaces nothing
        // A limit may have cut a pair or a letter's marks; half a character is none.
        if (at > Start && char.IsHighSurrogate(accepted[at - 1])) accepted.Remove(--at, 1);
        Text = accepted.ToString();
        Caret = Anchor = at;
    }

    /// <summary>Removes the selection, or what lies between the caret and where a move would take it.</summary>
    public void Delete(bool forward, bool byWord)
    {
        if (!HasSelection)
        {
            // Backspace removes the marks of a Thai letter one at a time; Delete removes the letter with all its marks.
            Anchor = byWord ? WordEdge(forward) : forward ? NextCluster(Caret) : Math.Max(0, Caret - (IsPairBefore(Caret) ? 2 : 1));
        }
        var at = Start;
        Text = Text.Remove(at, End - at);
        Caret = Anchor = at;
    }

    public void Move(bool forward, bool byWord, bool select)
    {
        if (HasSelection && !select && !byWord) MoveTo(forward ? End : Start, false);
        else MoveTo(byWord ? WordEdge(forward) : forward ? NextCluster(Caret) : PreviousCluster(Caret), select);
    }

    public void MoveTo(int place, bool select)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!select) Anchor = Caret;
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    public void SelectWord(int at)
    {
        MoveTo(at, false);
        MoveTo(WordEdge(forward: true), false);
        Anchor = WordEdge(forward: false);
    }

    private int NextCluster(int from) =>
        from >= Text.Length ? Text.Length : from + StringInfo.GetNextTextElementLength(Text, from);

    private int PreviousCluster(int from)
    {
        var last = 0;
        for (var i = 0; i < from; i += StringInfo.GetNextTextElementLength(Text, i)) last = i;
        return last;
    }

    private bool IsPairBefore(int at) => at > 1 && char.IsSurrogatePair(Text[at - 2], Text[at - 1]);

    private int WordEdge(bool forward)
    {
        var i = Caret;
        if (forward)
        {
            while (i < Text.Length && !char.IsWhiteSpace(Text[i])) i++;
            while (i < Text.Length && char.IsWhiteSpace(Text[i])) i++;
        }
        else
        {
            while (i > 0 && char.IsWhiteSpace(Text[i - 1])) i--;
            while (i > 0 && !char.IsWhiteSpace(Text[i - 1])) i--;
        }
        return i;
    }
}
