/*
 * Supplies the party prompt with its subject, its answer and its box. The subject is 0 unless the
 * session leads its party, and the box is shrunk and kept inside the root.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Asks a party's master whether an applicant may join.</summary>
internal sealed class ApplicantPrompt(HudUxel hud) : PartyPrompt(hud, "party decision")
{
    private const int Text = 1735;
    private const float Room = 540, BoxScale = 0.65f;
    private static readonly Vector2 place = new(432, 570);

    protected override long Subject(DungeonSession session) => session.LeadsParty ? session.Applicant : 0;

    protected override void Answer(DungeonSession session, bool yes) => session.AnswerApplication(yes);

    protected override RectNode Draw(QuestionBox box, DungeonSession session)
    {
        var panel = box.Ask(ItemDb.Msg(Text, session.ApplicantName), Room);
        panel.Name = "MBI_PARTYDECISION";
        if (SystemSheet.NeedsEnlarging(box.Root)) return panel;
        var scale = SystemSheet.PcScale(box.Root);
        var size = panel.SizeDelta;
        // The furthest corner at which the shrunken panel still fits. At scale 1, a panel 200 high
        // takes 130, so a root 600 high moves it up from 570 to 470.
        var room = new Vector2(box.Root.Width, box.Root.Height) - size * BoxScale * scale;
        var corner = Vector2.Min(place * scale, Vector2.Max(room, Vector2.Zero));
        Ui.Box(panel, corner.X, corner.Y, size.X, size.Y).Scale = new Vector3(BoxScale * scale);
        return panel;
    }
}
