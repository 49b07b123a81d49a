using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>A reader of English gets a translation under another player's Thai line.</summary>
[Plays("chatrecipient")]
internal sealed class ChatRecipientScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        var language = GameLanguage.Current;
        try
        {
            GameLanguage.Select("en");
            Typed("ทดสอบ");
            Mock("say2 โอเคผมเข้าใจแล้ว");
            yield return Wait(TranslationShown, 40, "English translation of incoming Thai in chat history");
            Sys.ChatUi.OpenInput();
            yield return Shot("translated");
        }
        finally
        {
            GameLanguage.Select(language);
        }
    }

    private static bool TranslationShown()
    {
        List<Label> rows = [];
        Find("Chat/chat/log")?.All(rows);
        return rows.Any(row => row.Text.StartsWith('↳') && row.Text.Contains("understand", StringComparison.OrdinalIgnoreCase));
    }
}
