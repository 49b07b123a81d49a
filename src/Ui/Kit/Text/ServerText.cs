using System.Text;

namespace VQ.UiKit;

/// <summary>
/// What the player may write where the servers take a text letter by letter: Thai and English letters. Chat is different, as it
/// packs other letters itself.
/// </summary>
public static class ServerText
{
    /// <summary>Shows the player why what was typed does not appear. Set by the game.</summary>
    public static Action<string>? Explain { get; set; }

    /// <summary>Makes a field refuse what the servers would store as question marks.</summary>
    public static TextField ForServer(this TextField field)
    {
        field.Accept = Accept;
        return field;
    }

    /// <returns>The text without invisible characters; empty when it has a letter that can't be sent.</returns>
    private static string Accept(string typed)
    {
        var text = new StringBuilder(typed.Length);
        foreach (var c in typed)
        {
            if (c is not ('\n' or '\r') && !ChatRules.ValidChar(c)) continue;
            if (c is not ('\n' or '\r') && !ChatRules.ValidCp874Char(c))
            {
                Explain?.Invoke(Txt.ThaiAndEnglishOnly);
                return "";
            }
            text.Append(c);
        }
        return text.ToString();
    }
}
