/*
 * Shows an invitation in a window of its own and keeps it in step with the session. Follow has to
 * be called repeatedly: it opens the window, denies the invitation when its time is up, and hides
 * the window once the invitation is over.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>A guild invites the hero. It is open for as long as the invitation is.</summary>
internal sealed class GuildInviteWindow(LegacyKit kit) : GuildWindow(kit, "GuildInvite")
{
    private const int AsMember = 45, AsStudent = 1370;

    /// <summary>
    /// Set on opening and compared in Follow with the same unscaled clock, so game speed does not
    /// stretch it.
    /// </summary>
    private double lapsesAt;

    public void Follow(GuildInvitation invitation)
    {
        // A lapsed invitation is denied but not hidden here; a later call hides the window when
        // InviteOpen has become false. Opening waits while another question is being asked, and
        // also while GameSystems.I is null, because null == false is false.
        if (!invitation.InviteOpen) Hide();
        else if (Open && Clock.Unscaled >= lapsesAt) invitation.AddMemberDeny();
        else if (!Open && GameSystems.I?.Asking == false)
        {
            lapsesAt = Clock.Unscaled + IncomingQuestions.LapseSeconds;
            Show();
        }
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var invitation = Guild.Invitation;
        var student = invitation.InvitedKind == GuildSession.AsStudent;
        var win = Framed(layout, invitation.CloseInvite);
        Statics(layout, win);
        Area(layout, win, "GD_IINVITE", student
            ? GuildText.Format(AsStudent, invitation.InviteMaster, invitation.InviteGuild)
            : GuildText.Format(AsMember, invitation.InviteGuild, invitation.InviteMaster));
        Btn(layout, win, "GD_IOKBTN", student ? invitation.AddStudentAccept : invitation.AddMemberAccept);
        Btn(layout, win, "GD_ICANCELBTN", invitation.AddMemberDeny);
        ClickRest.Over(win);
        AsidePointer.Open(win);
        return win;
    }
}
