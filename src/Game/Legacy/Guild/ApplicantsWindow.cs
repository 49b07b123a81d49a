using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Who has applied to the guild as a trainee, and who its students are.</summary>
internal sealed class ApplicantsWindow(LegacyKit kit) : GuildWindow(kit, "GuildTraineeInfo")
{
    private bool asked; // on this map; the server sends changes without being asked
    private uint? selected; // an applicant's number, as the rows move up when one is removed; after a decision no row is selected

    private int ChosenRow => Guild.Trainees.RowOf(selected);

    public void Begin()
    {
        if (!asked && Guild.HeroRank >= GuildSession.Senior) asked = Guild.Trainees.MunhaCatalog();
        selected = null;
        Show();
    }

    public void ForgetAsking() => asked = false;

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Hide);
        Statics(layout, win);
        var applicants = Guild.Trainees.Applicants;
        selected ??= applicants.FirstOrDefault()?.Index;
        Names(layout, win, "GT_MUNHALIST", [.. applicants.Select((applicant, row) => $"{row + 1}. {applicant.Name}")],
            "ยังไม่มีผู้สมัคร", RowColors(applicants.Count, ChosenRow), ChosenRow, Pick);
        Names(layout, win, "GT_MUNHA_NUMBERLIST", [.. Guild.Roster.StudentNames], "ยังไม่มีศิษย์");
        Offer.Of(() => ChosenRow < 0 ? null : selected, _ => Decide(accept: true)).AcceptOnClick(Btn(layout, win, "GT_OKBTN", null));
        Offer.Of(() => ChosenRow < 0 ? null : selected, _ => Decide(accept: false)).AcceptOnClick(Btn(layout, win, "GT_CANCERBTN", null));
        Btn(layout, win, "GT_INFOCLOSEBTN", Hide);
        return win;
    }

    private void Pick(int row)
    {
        selected = Guild.Trainees.Applicants[row].Index;
        Redraw();
    }

    private bool Decide(bool accept)
    {
        if (Guild.Find(Guild.HeroId) is not { Rank: >= GuildSession.Senior }) return true;
        if (ChosenRow < 0) GameMessages.Line(Txt.ChooseRowFirst, keep: true);
        else if (accept && Guild.Level < GuildSession.MaxLevel) GuildText.Chat(GuildText.LevelTooLow);
        else return Guild.Trainees.MunhaAnswer(ChosenRow, accept);
        return true;
    }
}
