/*
 * Puts a guild's invitation to the player as a yes or no question. Ask queues it with
 * GameMessages, Draw paints it from the GuildInvite layout, and Answer turns the reply into the
 * matching call on the invitation. Both the text and the accepting call depend on whether the hero
 * is invited as a student.
 */
using VQ.Game.Hud;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Asks whether the hero joins the guild that invites them, as a member or as a student.</summary>
internal static class GuildInvitationBox
{
    public const string Document = "GuildInvite";

    private const int AsMember = 45, AsStudent = 1370; // messages

    /// <summary>
    /// StillValid ties the question to the invitation, so one that has ended elsewhere no longer
    /// counts as open.
    /// </summary>
    public static void Ask(GuildInvitation invitation) => GameMessages.Request(
        new(invitation, box => Draw(box, invitation), yes => Answer(invitation, yes)) { StillValid = () => invitation.InviteOpen });

    internal static RectNode Draw(QuestionBox box, GuildInvitation invitation)
    {
        // The two messages take their arguments in opposite order: master then guild for a
        // student, guild then master for a member.
        var text = IsStudent(invitation)
            ? GuildText.Format(AsStudent, invitation.InviteMaster, invitation.InviteGuild)
            : GuildText.Format(AsMember, invitation.InviteGuild, invitation.InviteMaster);
        // Without the layout the same text goes into the box's plain question.
        if (LegacyLayout.Load(Document) is not { } layout) return box.Ask(text);
        var win = SystemSheet.EnlargedFrame(box.Layer, box.Root, layout, Document);
        LegacyKit.Statics(layout, win);
        LegacyKit.Area(layout, win, layout.Control("GD_IINVITE"), text);
        LegacyKit.Btn(layout, win, "GD_IOKBTN", box.Yes);
        LegacyKit.Btn(layout, win, "GD_ICANCELBTN", box.No);
        // Closing calls CloseInvite directly and does not pass through No.
        layout.Button(win, layout.Find("CMI_CLOSEBTN"), invitation.CloseInvite);
        ClickGuard.Over(win);
        return win;
    }

    /// <summary>
    /// GuildSession.AsStudent is the kind of invitation, while the AsStudent of this class is
    /// message 1370.
    /// </summary>
    private static bool IsStudent(GuildInvitation invitation) => invitation.InvitedKind == GuildSession.AsStudent;

    private static void Answer(GuildInvitation invitation, bool yes)
    {
        if (!yes) invitation.AddMemberDeny();
        else if (IsStudent(invitation)) invitation.AddStudentAccept();
        else invitation.AddMemberAccept();
    }
}
