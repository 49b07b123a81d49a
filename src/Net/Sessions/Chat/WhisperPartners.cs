namespace VQ.Net;

/// <summary>The players with whom the hero whispered lately, each listed once.</summary>
internal sealed class WhisperPartners
{
    private const int PerSide = ChatSession.WhisperPerSide;
    private const int Last = 0, Earlier = 1, Callers = Earlier + PerSide;

    private int offered;

    /// <summary>The last player the hero whispered to, those before, then those who whispered to the hero; newest first.</summary>
    public string[] Names { get; } = [.. Enumerable.Repeat("", 1 + 2 * PerSide)];

    public void WhisperedTo(string name)
    {
        if (name.Length == 0) return;
        Forget(name);
        if (name != Names[Last])
        {
            if (Names[Last].Length > 0) Insert(Earlier, Names[Last]);
            Names[Last] = name;
        }
        offered = Last;
    }

    public void AddSender(string name)
    {
        if (name.Length == 0) return;
        Forget(name);
        if (name != Names[Last]) Insert(Callers, name);
    }

    /// <summary>The next name from the one offered last; null when there is no other.</summary>
    public string? Next(bool forward)
    {
        var start = offered;
        while (true)
        {
            offered = (offered + (forward ? 1 : Names.Length - 1)) % Names.Length;
            if (offered == start) return null;
            if (Names[offered].Length > 0) return Names[offered];
        }
    }

    private void Insert(int side, string name)
    {
        Array.Copy(Names, side, Names, side + 1, PerSide - 1);
        Names[side] = name;
    }

    private void Forget(string name)
    {
        var at = Array.IndexOf(Names, name, Earlier);
        if (at < 0) return;
        var last = (at < Callers ? Earlier : Callers) + PerSide - 1;
        Array.Copy(Names, at + 1, Names, at, last - at);
        Names[last] = "";
    }
}
