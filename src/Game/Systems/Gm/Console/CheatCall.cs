using System.Globalization;
using System.Text.RegularExpressions;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// A line that was typed into the console, and the actions that a command can take. Every action returns true, which means that the
/// line was a command; so a command can be written as one expression.
/// </summary>
internal sealed partial class CheatCall(GameSystems hub, GameClient game, string text)
{
    public const string BadNumber = "Warning : Not a Avaliable Num. Check the input Num!";

    private const int WarningClass = 29;

    private readonly string[] words = text.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);

    public GameSystems Hub => hub;

    public GameClient Game => game;

    public WorldSession World => game.World!;

    public string Text => text;

    /// <summary>The command, in capitals.</summary>
    public string Word => Up(0);

    public string ArgS(int index) => words.ElementAtOrDefault(index) ?? "";

    public string Up(int index) => ArgS(index).ToUpperInvariant();

    /// <summary>The number that a word begins with.</summary>
    /// <param name="otherwise">What a missing word means.</param>
    /// <exception cref="FormatException">The word is no number.</exception>
    public int Arg(int index, int otherwise = 0)
    {
        if (ArgS(index) is not { Length: > 0 } word) return otherwise;
        var digits = LeadingNumber().Match(word).Value;
        return int.TryParse(digits, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException();
    }

    /// <inheritdoc cref="Arg"/>
    public float ArgF(int index, float otherwise = 0)
    {
        if (ArgS(index) is not { Length: > 0 } word) return otherwise;
        var read = float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && !float.IsNaN(number);
        return read ? number : throw new FormatException();
    }

    public bool Send(int protocol, MSGBASE? body = null, int category = MP.CHEAT)
    {
        body ??= new MSGBASE();
        body.dwObjectID = World.HeroId;
        game.Send(category, protocol, body);
        return true;
    }

    public bool SendWord(int protocol, int value) => Send(protocol, new MSG_WORD { wData = (ushort)value });

    public bool SendWords(int protocol, int first, int second) =>
        Send(protocol, new MSG_WORD2 { wData1 = (ushort)first, wData2 = (ushort)second });

    public bool SendNumbers(int protocol, params int[] numbers) => Send(protocol, GmBody.Of(numbers));

    public bool Say(int cls, string line) => Do(() => hub.AddLine(cls, line));

    public bool Warn(string line) => Say(WarningClass, line);

    public static bool Do(Action act)
    {
        act();
        return true;
    }

    [GeneratedRegex("^[-+]?[0-9]+")]
    private static partial Regex LeadingNumber();
}
