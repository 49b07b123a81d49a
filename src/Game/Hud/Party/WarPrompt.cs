using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Asks a party's master whether the party takes another one's challenge to a war.</summary>
internal sealed class WarPrompt(HudUxel hud) : PartyPrompt(hud, "party war")
{
    private const int Text = 861;
    private const float Room = 540;

    protected override long Subject(DungeonSession session) => session.War == WarPhase.Invitation ? session.WarVersion : 0;

    protected override void Answer(DungeonSession session, bool yes) => session.ReplyWar(yes);

    protected override RectNode Draw(QuestionBox box, DungeonSession session) =>
        box.Ask(ItemDb.Msg(Text, session.Challenger ?? ""), Room);
}
