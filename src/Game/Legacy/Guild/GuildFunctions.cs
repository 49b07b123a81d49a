/*
 * Holds the guild's function page: Draw enables buttons by the hero's rank, and the private
 * methods behind them check the selection or target before opening a window or asking a question.
 * The sub-windows and one shared OpenQuestion live here. GuildMainWindow drives it by calling Draw
 * while building, OnMemberPicked on a new selection, and OnMainClosed or CloseAll when it goes
 * away. These calls matter because the windows and requests work on Guild.SelectedMember, which
 * can change underneath them.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.Legacy.GuildText;
using static VQ.Net.GuildSession;

namespace VQ.Game.Legacy;

/// <summary>The function page of the main window: which buttons a rank may press, what they do, and the windows that they open.</summary>
internal sealed class GuildFunctions(LegacyKit kit)
{
    private const int AskExpel = 46, AskLeave = 347;

    private readonly JoinOptionWindow join = new(kit);
    private readonly GuildRankWindow rank = new(kit);
    private readonly GuildNicknameWindow nickname = new(kit);
    private readonly GuildNoticeWindow notice = new(kit);
    private readonly PlusTimeWindow plusTime = new(kit);
    private readonly OpenQuestion question = new();

    public ApplicantsWindow Applicants { get; } = new(kit);

    private static GameClient Client => LegacyKit.Game!;

    private static GuildSession Guild => Client.Guild;

    /// <summary>
    /// Zero stands for no selection, and the hero does not count as another member.
    /// </summary>
    private static bool OtherIsSelected => Guild.SelectedMember != 0 && Guild.SelectedMember != Guild.HeroId;

    public void Draw(LegacyLayout layout, RectNode win)
    {
        var own = Guild.HeroRank;
        var master = own == Master;
        var officer = own is Senior or ViceMaster or Master;
        // leadsUnion implies allied, so a master may either lead the union's functions or leave
        // it, never both. With UnionIdx 0 all three union buttons are off.
        var allied = master && Client.Union.UnionIdx != 0;
        var leadsUnion = allied && Client.Union.IsHeroUnionMaster;

        Button("GD_BANMEMBER", master, Expel);
        Button("GD_GIVEMEMBERNICK", master, GiveNickname);
        Button("GD_GIVEMEMBERRANK", master, GiveRank);
        Button("GD_INVITEMEMBER", officer, Invite);
        // The master is left out of this list and so cannot leave the guild from here.
        Button("GD_SECEDE", own is Student or MemberRank or Senior or ViceMaster, Leave);
        Button("GD_NOTICE", own is ViceMaster or Master, notice.Begin);
        Button("GD_INVITEUNION", leadsUnion, LegacyGuildUnion.InviteSelected);
        Button("GD_SECEDEUNION", allied && !leadsUnion, LeaveUnion);
        Button("GD_REMOVEUNION", leadsUnion, LegacyGuildWar.ShowGuildUnion);
        Button("GD_DECLARE", master, () => LegacyGuildFieldWar.Begin(GuildFieldWarSession.Cond.Declare));
        Button("GD_SUGGEST", master, () => LegacyGuildFieldWar.Begin(GuildFieldWarSession.Cond.Suggest));
        Button("GD_SURRENDER", master, () => LegacyGuildFieldWar.Begin(GuildFieldWarSession.Cond.Surrend));
        Button("GD_PLUSTIME", officer, plusTime.Begin);
        Button("GD_MUNHA", officer, Applicants.Begin);

        void Button(string id, bool allowed, Action click) => LegacyKit.Btn(layout, win, id, click, allowed);
    }

    /// <summary>
    /// The nickname, notice and join windows are not redrawn from here.
    /// </summary>
    public void Redraw()
    {
        rank.Redraw();
        plusTime.Redraw();
        Applicants.Redraw();
    }

    public void CloseRankAndNickname()
    {
        rank.Hide();
        nickname.Hide();
    }

    /// <summary>Closes everything that was opened for the previously selected member, so that it can't be applied to this one.</summary>
    public void OnMemberPicked()
    {
        CloseRankAndNickname();
        question.Withdraw();
    }

    public void OnMainClosed()
    {
        // Of the windows only the rank one closes with the main window; the others stay as they
        // are.
        question.Withdraw();
        rank.Hide();
    }

    /// <summary>
    /// Does not withdraw the question. GuildMainWindow.CloseAll calls Close first, which does that
    /// through OnMainClosed.
    /// </summary>
    public void CloseAll()
    {
        foreach (var window in (LegacyWindow[])[join, rank, nickname, notice, plusTime, Applicants]) window.Hide();
    }

    private void Expel()
    {
        // The name is fixed when the question is asked, but DeleteMemberSyn is given no member.
        // The question must therefore not outlive the selection, which OnMemberPicked sees to.
        if (OtherIsSelected)
            question.Ask(Format(AskExpel, Guild.MemberName(Guild.SelectedMember)), () => Guild.Membership.DeleteMemberSyn());
        else Chat(ChooseMember);
    }

    private void GiveNickname()
    {
        // The level is tested before the selection, so a guild of level 1 hears about its level
        // even with nobody chosen. Unlike Expel and GiveRank, this accepts the hero as the
        // selected member.
        if (Guild.Level < GuildNicknameWindow.NeededLevel) Chat(LevelTooLow);
        else if (Guild.SelectedMember == 0) Chat(ChooseMember);
        else nickname.Begin();
    }

    private void GiveRank()
    {
        // A rank window left open is closed even if the selection turns out to be unusable.
        rank.Hide();
        if (OtherIsSelected) rank.Begin();
        else Chat(ChooseMember);
    }

    private void Invite()
    {
        // Works on the player targeted in the world, not on the roster's selection. A nonzero
        // MunpaID means that the player already has a guild.
        if (GuildWindow.TargetPlayer is not { } player) GameMessages.Line(Txt.ChoosePlayerFirst, keep: true);
        else if (player.MunpaID != 0) Chat(OtherHasGuild);
        else join.Show();
    }

    private void Leave() => question.Ask(Format(AskLeave), Guild.Membership.SecedeSyn);

    private void LeaveUnion() => question.Ask(GameText.Sentence($"ออกจากพันธมิตร {Client.Union.UnionName}?"),
        Offer.Of(() => Client.Union.UnionIdx, _ =>
        {
            Client.Union.SecedeSyn(); // it says why not
            return true;
        }).Accept);
}
