using static VQ.Game.Legacy.StallKit;

namespace VQ.Game.Legacy;

/// <summary>The title of the hero's stall: what the player is typing, and the title to return to when the server refuses it.</summary>
internal sealed class OwnTitle
{
    public const int Longest = 64;

    private const int FilteredMsg = 27, DefaultMsg = 366;

    private string? typed, confirmed;
    private string? sent = ""; // null after a refusal: then every title may be sent, an empty one as well

    public string Text
    {
        get => typed ?? Default;
        set => typed = value.Length > Longest ? value[..Longest] : value;
    }

    // Titles travel in the Thai code page, which has no Chinese.
    private static string Language => GameLanguage.Current.StartsWith("zh", StringComparison.Ordinal) ? "en" : GameLanguage.Current;

    private static string Default => GameLanguage.Translate(ItemDb.Msg(DefaultMsg), Language);

    public void Reset()
    {
        typed = confirmed = null;
        sent = "";
    }

    public void Begin(string title)
    {
        typed = confirmed = title;
        sent = "";
    }

    public void OnConfirmed(string title) => confirmed = title;

    public void OnRefused()
    {
        typed = confirmed;
        sent = null;
    }

    public void Send()
    {
        if (Session is not { Mine: true } stall || Text == sent) return;
        if (ItemDb.ChatFiltered(Text)) Say(FilteredMsg);
        else if (stall.EditTitle(Text)) sent = Text;
    }
}
