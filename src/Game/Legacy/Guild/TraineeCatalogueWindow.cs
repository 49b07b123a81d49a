/*
 * Pages through the guilds that accept trainees and sends an application to the one that is
 * ticked. Begin forgets the last asked page and requests page 1; ShowPage then opens the window on
 * what the registry holds. Build draws page buttons and guild slots from the registry, so it keeps
 * no copy of the list. The page buttons go through Ask, the group arrows through TurnToGroup and
 * then Ask. Close also ends the deal with the clerk.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The guilds that look for trainees, four on a page and five pages in a group.</summary>
/// <param name="applied">Called when an application has been sent.</param>
internal sealed class TraineeCatalogueWindow(LegacyKit kit, Action applied) : GuildWindow(kit, "GuildTrainee")
{
    private const int GroupPages = 5;
    private const int TooExperienced = 1466, Application = 1469;

    private static readonly Color full = new(1, 0, 0);

    /// <summary>
    /// Ids of the controls that belong to a single slot, GU_lock1 to GU_MARK4 with four slots.
    /// Statics skips them because DrawGuild draws them itself, depending on the guild in the slot.
    /// </summary>
    private static readonly string[] ofSlots =
    [
        .. from number in Enumerable.Range(1, TraineeRegistry.PageSize)
           from id in (string[])["GU_lock", "GU_NUMBER", "GU_NAME", "GU_MARK"]
           select id + number,
    ];

    private int group;
    /// <summary>
    /// 0 means that nothing has been asked since Begin or Close, which makes the next Ask send its
    /// request.
    /// </summary>
    private int askedPage; // from 1 on
    private int ticked = -1;

    private static TraineeRegistry Registry => Guild.Trainees;

    public override bool HoldsDeal => true;

    public void Begin()
    {
        askedPage = 0;
        TurnToGroup(0);
    }

    public void ShowPage()
    {
        // The tick is a slot number, not a guild, so it must not carry over to another page's
        // guilds.
        ticked = -1;
        Show();
    }

    /// <summary>Also when it never opened, because no guild is registered: the clerk has nothing more to show.</summary>
    public void Close()
    {
        // A page that was asked for counts as a deal in progress even while the window is shut.
        // Once both are cleared, a second call does nothing, so the deal isn't ended twice.
        if (!Open && askedPage == 0) return;
        askedPage = 0;
        Hide();
        Client.Npc.EndDeal();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Close);
        Statics(layout, win, skip: ofSlots);
        DrawPages(layout, win);
        Btn(layout, win, "GU_OKBTN", Apply);
        for (var slot = 0; slot < TraineeRegistry.PageSize; slot++)
            if (Registry.TraineeSlots[slot] is { GuildIdx: > 0 } guild) DrawGuild(layout, win, slot, guild);
        return win;
    }

    private void DrawPages(LegacyLayout layout, RectNode win)
    {
        // Rounds up: 9 guilds at 4 a page give (9 + 3) / 4 = 3 pages.
        var pages = (Registry.TraineeMaxCount + TraineeRegistry.PageSize - 1) / TraineeRegistry.PageSize;
        var before = group * GroupPages;
        // With 7 pages, group 1 starts after page 5 and shows pages 6 and 7. The clamp gives no
        // buttons when the group lies beyond the last page.
        foreach (var page in Enumerable.Range(before + 1, Math.Clamp(pages - before, 0, GroupPages)))
        {
            // The document numbers its buttons within the group, so page 7 in group 1 uses button
            // 2.
            if (Btn(layout, win, $"GU_SEARCH{page - before}LISTBTN", () => Ask(page)) is not { } button) continue;
            button.Pushed = page == Registry.TraineeIndex;
            LegacyLayout.Label(button.Node, $"{page}", 0, 0, button.Rt.Width, button.Rt.Height, Color.White).Align = TextAlign.MiddleCenter;
        }
        if (before > 0) Btn(layout, win, "GU_SEARCHFRONTLISTBTN", () => TurnToGroup(group - 1));
        if (pages >= before + GroupPages) Btn(layout, win, "GU_SEARCHBACKLISTBTN", () => TurnToGroup(group + 1));
    }

    private void DrawGuild(LegacyLayout layout, RectNode win, int slot, TraineeGuild guild)
    {
        var number = slot + 1;
        var hasRoom = guild.Count < GuildSession.StudentMax;
        Value(layout, win, $"GU_NUMBER{number}", $"{guild.Count} / {GuildSession.StudentMax}", hasRoom ? Color.White : full);
        ProperName(layout, win, $"GU_NAME{number}", guild.GuildName);
        LocalizedLabel.Preserve(LegacyKit.Area(layout, win, layout.Control($"GU_BOOK{number}"), guild.Intro));
        // A full guild gets the lock picture in place of the check box, so it can't be ticked.
        if (hasRoom) CheckBox(layout, win, layout.Control($"GU_CHK{number}"), ticked == slot, () => Tick(slot));
        else layout.Basic(win, layout.Control($"GU_lock{number}"));

        var place = layout.Control($"GU_MARK{number}");
        if (place >= 0 && guild.Mark != 0) GuildMarkImage.Add(win, $"mark {number}", (uint)guild.Mark, layout.Point(place).Min);
    }

    private void Tick(int slot)
    {
        ticked = slot;
        Redraw();
    }

    private void TurnToGroup(int number)
    {
        group = number;
        Ask(group * GroupPages + 1);
    }

    private void Ask(int page)
    {
        // Asking for the page that was asked last only redraws and sends nothing.
        if (page != askedPage) Registry.TraineeCatalog(page);
        askedPage = page;
        Redraw();
    }

    private void Apply()
    {
        // The checks run from the choice to the hero, and the first that fails gives its message
        // and ends the attempt. Only a sent application calls back to the owner.
        if (ticked < 0) GuildText.Chat(GuildText.ChooseGuild);
        else if (Guild.HeroGuild != 0) GuildText.Chat(GuildText.AlreadyInGuild);
        else if (Client.World?.Level > GuildInvitation.LastStudentLevel) GuildText.Chat(TooExperienced);
        else
        {
            Registry.MunpaJoin((uint)(Registry.TraineeSlots[ticked]?.GuildIdx ?? 0), ItemDb.Msg(Application));
            applied();
        }
    }
}
