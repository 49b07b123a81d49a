using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Asks whether the hero takes a challenge, and lets him take back his own.</summary>
internal sealed class DuelPrompt(HudUxel hud) : PartyPrompt(hud, "duel decision", HudOrder.Question)
{
    private const int WaitingText = 372, InvitedText = 373;
    private const float Canvas = 560;

    protected override long Subject(DungeonSession session) =>
        session.Duel is DuelPhase.Waiting or DuelPhase.Invited ? (long)session.Duel << 32 | session.DuelOpponent : 0;

    protected override void Draw(RectNode layer, DungeonSession session)
    {
        if (session.Duel == DuelPhase.Waiting)
        {
            var withdraw = Refuse(session, () => session.AnswerDuel(false));
            Ui.MessageBox(layer, Canvas, ItemDb.Msg(WaitingText), Txt.Cancel, null, withdraw, null, BoxWidth, BoxDim, modal: false);
            return;
        }
        AskYesNo(layer, session, ItemDb.Msg(InvitedText, session.DuelName(session.DuelOpponent) ?? ""), yes =>
        {
            var challenger = session.DuelOpponent;
            if (!session.AnswerDuel(yes) || !yes) return;
            Hud.World?.StopForDuel();
            Hud.World?.SelectById(challenger);
        }, Canvas);
    }
}
