using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Shows an invitation into a party, with its loot rule.</summary>
internal sealed class InvitationPrompt(HudUxel hud) : PartyPrompt(hud, "party invitation", HudOrder.Invitation)
{
    private const string Document = "PartyInvite";
    private const int InviterText = 305, FirstLootRule = 640;

    protected override long Subject(DungeonSession session) => session.PartyIdx == 0 ? session.InvitationParty : 0;

    protected override void Draw(RectNode layer, DungeonSession session)
    {
        if (LegacyLayout.Load(Document) is not { } layout) return;
        var win = SystemSheet.EnlargedFrame(layer, Root, layout, Document);
        LegacyKit.Statics(layout, win, skip: ["PA_INVITEDISTRIBUTE", "PA_INVITER"]);
        var rule = session.InvitationDistribution;
        LegacyKit.Value(layout, win, "PA_INVITEDISTRIBUTE", rule <= 1 ? ItemDb.Msg(FirstLootRule + rule) : "");
        LegacyKit.Area(layout, win, layout.Control("PA_INVITER"), ItemDb.Msg(InviterText, session.PartyInviter));
        LegacyKit.Btn(layout, win, "PA_INVITEOK", Answer(session, () => session.AnswerParty(true)));
        LegacyKit.Btn(layout, win, "PA_INVITECANCEL", Refuse(session, () => session.AnswerParty(false)));
        ClickRest.Over(win);
        AsidePointer.Open(win);
    }
}
