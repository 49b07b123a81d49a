using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The guild clerk, and the steps through the guild's windows by mouse and keys.</summary>
internal sealed class GuildHall : PeopleScenario
{
    public const uint Guest = 30_111, Rival = 30_112;
    public const int GuildPage = 2, UnionPage = 3, StudentPage = 4, MovePage = 5; // of the clerk's talk

    private const int NpcClerk = 76;

    public static GuildSession Guild => Game.Guild;

    /// <summary>Talks to the clerk, turns some pages and chooses a service.</summary>
    public static IEnumerator AskClerk(int service, params int[] pages)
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

    /// <summary>Lays a picture into the player's folder: red above, gold below, with a white diagonal.</summary>
    public static void SaveBitmap(string folder, string name, int rows)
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

    public IEnumerator OpenFunctions()
    {
        if (!LegacyGuild.MainOpen) yield return Hand.Press(Key.G);
        yield return Click("Guild/GD_GUILFUNCPUSHUPBTN");
    }
}
