using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Who has applied to the guild as a trainee, and who its students are.</summary>
internal sealed class ApplicantsWindow(LegacyKit kit) : GuildWindow(kit, "GuildTraineeInfo")
{
    private bool asked; // on this map; the server tells of changes by itself
    private int selected;

    public void Begin()
    {
        if (!asked && Guild.HeroRank >= GuildSession.Senior) asked = Guild.Trainees.MunhaCatalog();
        selected = 0;
        Show();
    }

    public void ForgetAsking() => asked = false;

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Hide);
        Statics(layout, win);
        string[] applicants = [.. Guild.Trainees.Applicants.Select((applicant, row) => $"{row + 1}. {applicant.Name}")];
        Names(layout, win, "GT_MUNHALIST", applicants, "ยังไม่มีผู้สมัคร", RowColors(applicants.Length, selected), selected, Pick);
        Names(layout, win, "GT_MUNHA_NUMBERLIST", [.. Guild.Roster.StudentNames], "ยังไม่มีศิษย์");
        Btn(layout, win, "GT_OKBTN", () => Decide(accept: true));
        Btn(layout, win, "GT_CANCERBTN", () => Decide(accept: false));
        Btn(layout, win, "GT_INFOCLOSEBTN", Hide);
        return win;
    }

    private void Pick(int row)
    {
        selected = row;
        Redraw();
    }

    private void Decide(bool accept)
    {
        if (Guild.Find(Guild.HeroId) is not { Rank: >= GuildSession.Senior }) return;
        if (accept && Guild.Level < GuildSession.MaxLevel) GuildText.Chat(GuildText.LevelTooLow);
        else Guild.Trainees.MunhaAnswer(selected, accept);
    }
}
