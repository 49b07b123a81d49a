namespace VQ.UiKit;

/// <summary>Finds the quads of a label's characters: one for each character, or one for each that isn't blank.</summary>
internal readonly ref struct CharacterQuads
{
    private readonly string text;
    private readonly bool skipsBlanks;

    public CharacterQuads(string text, UiMesh mesh)
    {
        this.text = text;
        var shown = 0;
        foreach (var c in text)
            if (!char.IsWhiteSpace(c)) shown++;
        var quads = mesh.VertexCount / 4;
        skipsBlanks = quads == shown;
        Match = skipsBlanks || quads == text.Length;
    }

    /// <summary>False for a text that was cut, or whose font joins characters: it is left alone.</summary>
    public bool Match { get; }

    /// <summary>The quad of a character, given the one before it; -1 for a blank that has none.</summary>
    public int Next(int character, ref int last)
    {
        if (skipsBlanks && char.IsWhiteSpace(text[character])) return -1;
        return ++last;
    }
}
