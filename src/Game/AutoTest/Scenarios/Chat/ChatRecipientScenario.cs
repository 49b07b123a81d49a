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
            MarkTyped("ทดสอบ");
            Mock("say2 โอเคผมเข้าใจแล้ว");
            yield return Wait(() => NodePath.LabelThat(Find("Chat/chat/log"), IsTranslation) != null, 40,
                "English translation of incoming Thai in chat history");
            Sys.ChatUi.OpenInput();
            yield return Shot("translated");
        }
        finally
        {
            GameLanguage.Select(language);
        }
    }

    private static bool IsTranslation(string row) => row.StartsWith('↳') && row.Contains("understand", StringComparison.OrdinalIgnoreCase);
}
