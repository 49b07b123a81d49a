/*
 * Supplies the inherited prompt with a party invitation, keyed by the inviting party's id. Draw
 * fills the legacy window if its layout loads and otherwise falls back to a plain question box;
 * either way the choice reaches the session through Answer.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Shows an invitation into a party, with its loot rule.</summary>
internal sealed class InvitationPrompt(HudUxel hud) : PartyPrompt(hud, "party invitation")
{
    private const string Document = "PartyInvite";
    private const int InviterText = 305, FirstLootRule = 640;

    /// <summary>
    /// A hero already in a party is asked nothing, and joining one invalidates an open invitation.
    /// </summary>
    protected override long Subject(DungeonSession session) => session.PartyIdx == 0 ? session.InvitationParty : 0;

    protected override void Answer(DungeonSession session, bool yes) => session.AnswerParty(yes);

    protected override RectNode Draw(QuestionBox box, DungeonSession session)
    {
        var text = ItemDb.Msg(InviterText, session.PartyInviter);
        if (LegacyLayout.Load(Document) is not { } layout) return box.Ask(text);
        var win = SystemSheet.EnlargedFrame(box.Layer, box.Root, layout, Document);
        LegacyKit.Statics(layout, win, skip: ["PA_INVITEDISTRIBUTE", "PA_INVITER"]);
        var rule = session.InvitationDistribution;
        // Rules 0 and 1 give messages 640 and 641; anything above leaves the field blank.
        LegacyKit.Value(layout, win, "PA_INVITEDISTRIBUTE", rule <= 1 ? ItemDb.Msg(FirstLootRule + rule) : "");
        LegacyKit.Area(layout, win, layout.Control("PA_INVITER"), text);
        LegacyKit.Btn(layout, win, "PA_INVITEOK", box.Yes);
        LegacyKit.Btn(layout, win, "PA_INVITECANCEL", box.No);
        ClickGuard.Over(win);
        return win;
    }
}
