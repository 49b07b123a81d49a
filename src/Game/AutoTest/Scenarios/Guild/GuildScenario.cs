using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>A scenario in which the hero uses the guild's windows, by mouse and keys.</summary>
internal abstract class GuildScenario : PeopleScenario
{
    protected const uint Guest = 30_111, Rival = 30_112;
    protected const int GuildPage = 2, UnionPage = 3, StudentPage = 4, MovePage = 5; // of the clerk's talk

    private const int NpcClerk = 76;

    protected static GuildSession Guild => Game.Guild;

    protected static IEnumerator Told(int msg, params object[] args)
    {
        var line = GuildText.Format(msg, args);
        return Wait(() => Logged(ChatClass.SysMsg, line), 5, $"the line \"{line}\"");
    }

    /// <summary>Talks to the clerk, turns some pages and chooses a service.</summary>
    protected static IEnumerator AskClerk(int service, params int[] pages)
    {
        if (!Talk.TalkOpen)
        {
            yield return Warp(15_100, 37_800);
            yield return TalkTo(NpcClerk, 15, "the guild clerk");
        }
        Talk.OpenTalkPage(1);
        foreach (var page in pages) Check(ClickLink(NpcLinkType.Page, page), $"the clerk has no page {page}");
        Check(ClickLink(NpcLinkType.Open, service), $"the clerk lacks service {service}");
    }

    protected static void SubmitAmount(long amount) => ItemUi.SubmitAmount(amount);

    protected IEnumerator OpenFunctions()
    {
        if (!LegacyGuild.MainOpen) yield return Hand.Press(Key.G);
        yield return Click("Guild/GD_GUILFUNCPUSHUPBTN");
    }

    /// <summary>Lays a picture into the player's folder: red above, gold below, with a white diagonal.</summary>
    protected static void SaveBitmap(string folder, string name, int rows)
    {
        const int header = 54;
        var pictures = Directory.CreateDirectory(GuildMarkWindow.Folder(folder));
        using var file = new BinaryWriter(File.Create(Path.Combine(pictures.FullName, name)));
        file.Write("BM"u8);
        foreach (var number in (int[])[0, 0, header, 40, MarkPixels.Width, -rows, 24 << 16 | 1, 0, 0, 0, 0, 0, 0]) file.Write(number);
        for (var i = 0; i < MarkPixels.Width * rows; i++)
        {
            var (y, x) = Math.DivRem(i, MarkPixels.Width);
            file.Write(x == y ? [255, 255, 255] : y < rows / 2 ? [40, 40, 200] : (byte[])[80, 200, 240]);
        }
    }
}
