using System.Numerics;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Asks a party's master whether an applicant may join.</summary>
internal sealed class ApplicantPrompt(HudUxel hud) : PartyPrompt(hud, "party decision", HudOrder.Question)
{
    private const int Text = 1735;
    private const float BoxScale = 0.65f;
    private static readonly Vector2 place = new(432, 570);

    protected override long Subject(DungeonSession session) => session.LeadsParty ? session.Applicant : 0;

    protected override void Draw(RectNode layer, DungeonSession session)
    {
        var box = AskYesNo(layer, session, ItemDb.Msg(Text, session.ApplicantName), yes => session.AnswerApplication(yes));
        box.Name = "MBI_PARTYDECISION";
        if (SystemSheet.NeedsEnlarging(Root)) return;
        var scale = SystemSheet.PcScale(Root);
        var size = box.SizeDelta;
        var room = new Vector2(Root.Width, Root.Height) - size * BoxScale * scale;
        var corner = Vector2.Min(place * scale, Vector2.Max(room, Vector2.Zero));
        Ui.Box(box, corner.X, corner.Y, size.X, size.Y).Scale = new Vector3(BoxScale * scale);
    }
}
