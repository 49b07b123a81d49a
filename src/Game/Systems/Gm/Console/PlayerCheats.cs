/*
 * Handles the words that act on another player, open a map to PK or let a selected monster or NPC
 * speak. Run reads the first argument as a name and passes the less simple cases to AllowPk and
 * SpeakThroughSelection. Where there is nothing sensible to send, such as a ban on the hero's own
 * name, the result is true without a message, which keeps it apart from the false of an unknown
 * word.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The console's commands for other players, and for speaking through monsters.</summary>
internal static class PlayerCheats
{
    private const int SpeechStart = 4; // behind "=== "

    public static bool Run(CheatCall c)
    {
        var name = c.ArgS(1);
        var own = name == c.World.HeroName;
        // For PKMODE the name is that of a map. A missing flag reads as -1, which AllowPk turns
        // down just like map 0.
        return c.Word switch
        {
            "BAN" => own || !ChatRules.ValidName(name) || c.Send(P.MP_CHEAT_BANCHARACTER_SYN, new MSG_NAME { Name = name }),
            "BLOCK" or "NONBLOCK" =>
                own || c.Send(P.MP_CHEAT_BLOCKCHARACTER_SYN, new MSG_NAME_DWORD { Name = name, dwData = c.Word == "BLOCK" ? 1u : 0 }),
            "MOVETO" => own || c.Send(P.MP_CHEAT_MOVETOCHAR_SYN, new MSG_NAME { Name = name }),
            "WHEREIS" => !ChatRules.ValidName(name) || c.Send(P.MP_CHEAT_WHEREIS_SYN, new MSG_NAME { Name = name }),
            "===" => SpeakThroughSelection(c),
            "PKMODE" => AllowPk(c, GameTables.GmResourceId("map", name), c.Arg(2, -1)),
            "PARTYINFO" => c.SendNumbers(P.MP_CHEAT_PARTYINFO_SYN, c.Arg(1)) && c.Say(ChatClass.SysMsg, "Party Info Cheat"),
            "BOSSKEY" or "GXWSZGSRBAETEY" => c.Send(P.MP_CHEAT_BOSSMOB_SYN) && c.Say(ChatClass.SysMsg, "Boss Quest Cheat"),
            "ANSVH" or "ANSAHQ" or "CLSALFEH" => c.Warn("Warning : NonTarget"),
            _ => false,
        };
    }

    private static bool AllowPk(CheatCall c, int map, int flag) =>
        map == 0 || flag is not (0 or 1) || c.SendWords(P.MP_CHEAT_PKALLOW_SYN, map, flag);

    private static bool SpeakThroughSelection(CheatCall c)
    {
        // With no view or no selection the id is 0; if no object is found, Kind is null, speaks is
        // false and nothing is sent.
        var id = c.Hub.WorldView?.SelectedId ?? 0;
        var speaks = c.World.Find(id)?.Kind is WorldObjectKind.Monster or WorldObjectKind.BossMonster or WorldObjectKind.Npc;
        // For "=== hi" the length is 6 and "hi" is sent; "=== " alone has nothing to say.
        return !speaks || ChatRules.Bytes(c.Text) <= SpeechStart
            || c.Send(P.MP_CHEAT_MOB_CHAT, new TESTMSGID { dwSenderID = id, Msg = c.Text[SpeechStart..], Trim = true });
    }
}
