/*
 * Turns the session's duel phase into a question that the inherited Tick raises while Subject is
 * nonzero. A waiting challenger gets a notice with a cancel choice, an invited hero a yes/no
 * question, and both replies end in AnswerDuel.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Asks whether the hero takes a challenge, and lets them take back their own.</summary>
internal sealed class DuelPrompt(HudUxel hud) : PartyPrompt(hud, "duel decision")
{
    private const int WaitingText = 372, InvitedText = 373;
    private const float Room = 560;

    /// <summary>
    /// The phase takes the upper 32 bits and the opponent's id the lower, so a change of either
    /// invalidates the open question.
    /// </summary>
    protected override long Subject(DungeonSession session) =>
        session.Duel is DuelPhase.Waiting or DuelPhase.Invited ? (long)session.Duel << 32 | session.DuelOpponent : 0;

    protected override QuestionKind Kind(DungeonSession session) =>
        session.Duel == DuelPhase.Waiting ? QuestionKind.News : QuestionKind.Request;

    protected override RectNode Draw(QuestionBox box, DungeonSession session) => session.Duel == DuelPhase.Waiting
        ? box.Write(ItemDb.Msg(WaitingText), Txt.Cancel, null, Room)
        : box.Ask(ItemDb.Msg(InvitedText, session.DuelName(session.DuelOpponent) ?? ""), Room);

    protected override void Answer(DungeonSession session, bool yes)
    {
        // While waiting, either reply is sent as false, which withdraws the hero's own challenge.
        var accepts = yes && session.Duel == DuelPhase.Invited;
        // Copied first, so the selection below doesn't depend on what AnswerDuel leaves in the
        // session.
        var challenger = session.DuelOpponent;
        if (!session.AnswerDuel(accepts) || !accepts) return;
        Hud.World?.StopForDuel();
        Hud.World?.SelectById(challenger);
    }
}
