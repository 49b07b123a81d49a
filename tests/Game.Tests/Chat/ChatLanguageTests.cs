/*
 * Checks that chat lines of the game are shown in the chosen language and return to the Thai text
 * when Thai is chosen again. The rows are read from the scene, as the player would see them.
 */
using VQ.Game.Tests.Sync;
using VQ.Net;

namespace VQ.Game.Tests.Chat;

public class ChatLanguageTests
{
    [Fact]
    public async Task Messages_of_the_game_follow_a_change_of_language()
    {
        const string Told = "ได้รับค่าประสบการณ์ 48", Tip = "พลังเต็มอยู่แล้ว ยายังอยู่ในกระเป๋า";
        await using var fixture = new MultiplayerFixture();
        var hub = GameSystems.I!;
        fixture.Client.Until(() => hub.Visible, "the chat");
        GameLanguage.Select("en");
        try
        {
            // Both lines arrive in Thai while English is chosen. The log must keep the Thai text,
            // or it couldn't show it again afterwards.
            hub.Lines.AddLine(ChatClass.Tips, Tip);
            hub.Lines.AddLine(ChatClass.GetExp, Told);
            fixture.Client.Frames(2);
            Assert.Contains("Experience gained: 48", Rows());
            Assert.Contains("You lack nothing: the potion stays in your bag.", Rows());
        }
        finally
        {
            GameLanguage.Select(GameLanguage.Thai);
        }
        fixture.Client.Frames(2);
        Assert.Contains(Told, Rows());
        Assert.Contains(Tip, Rows());
    }

    private static IEnumerable<string> Rows()
    {
        List<Label> rows = [];
        Boot.Root!.Find("Chat/chat/log")!.All(rows);
        return rows.Select(row => row.Text);
    }
}
