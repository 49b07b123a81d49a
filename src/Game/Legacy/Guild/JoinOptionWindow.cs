/*
 * Offers a choice between inviting the player selected in the world as a member or as a student.
 * Both invitation buttons go through Invite, which closes the window first and then either prints
 * the reason for a refusal or sends the request through the guild session.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Invites the selected player as a member or as a student.</summary>
internal sealed class JoinOptionWindow(LegacyKit kit) : GuildWindow(kit, "JoinOption")
{
    private const int RankTooLow = 297, NoStudentsYet = 1368;

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, close: null);
        Statics(layout, win);
        for (var node = 1; node < layout.Count; node++)
            if (layout.Kind(node) == "TEXTAREA") LegacyKit.Area(layout, win, node, layout.Text((int)layout.Num(node, "TEXT")));
        Btn(layout, win, "JO_CANCELBTN", Hide);
        Btn(layout, win, "JO_MEMBERBTN", () => Invite(student: false));
        Btn(layout, win, "JO_STUDENTBTN", () => Invite(student: true));
        return win;
    }

    private void Invite(bool student)
    {
        Hide();
        // The first failing check gives the only message: a member's invitation needs a hero
        // ranked at least ViceMaster, a student's a guild at MaxLevel.
        if (!student && Guild.HeroRank < GuildSession.ViceMaster) GuildText.Chat(RankTooLow);
        else if (student && Guild.Level < GuildSession.MaxLevel) GuildText.Chat(NoStudentsYet);
        else if (TargetPlayer is not { } player) GameMessages.Line(Txt.ChoosePlayerFirst, keep: true);
        else if (player.MunpaID != 0) GuildText.Chat(GuildText.OtherHasGuild);
        else if (student) Guild.AddStudentSyn(TargetId, player.Level);
        else Guild.AddMemberSyn(TargetId);
    }
}
