using VQ.Actors;
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The column of icons at the right edge, and the root of its windows. It passes the chat's feature markers on to them.</summary>
public sealed class LegacyRight : LegacyKit
{
    private static LegacyRight? i;

    private readonly IconBar bar;
    private readonly HeroRankingDialog heroRanking;
    private readonly GuildRankingDialog guildRanking;
    private readonly VipDialog vip;
    private readonly FormationWindow formation;
    private readonly TourPopups popups;
    private readonly BracketWindow bracket;
    private HeroIdentity offersTo; // whom the pop-ups' offers were made to

    public LegacyRight() : base("Legacy right icon bar", WindowOrder)
    {
        bar = new IconBar(this);
        heroRanking = new HeroRankingDialog(this);
        guildRanking = new GuildRankingDialog(this);
        vip = new VipDialog(this);
        popups = new TourPopups(this);
        bracket = new BracketWindow(this);
        formation = new FormationWindow(this);
    }

    /// <summary>Whether the content has the bar. Without it, the lucky draw shows a separate icon.</summary>
    public static bool Available => LegacyLayout.Packaged(BarArt.Document);

    /// <summary>The bar is folded to its arrow.</summary>
    public static bool BarHidden { get; set; } = HudLayout.HandheldPc;

    /// <summary>In units of the root, y down; empty while there is no bar.</summary>
    public static Rect BarRect => I?.bar.Bounds ?? default;

    public static bool HeroRankOpen => I is { heroRanking.Open: true };

    public static bool MunpRankOpen => I is { guildRanking.Open: true };

    public static bool VipOpen => I is { vip.Open: true };

    public static bool KaikonOpen => I is { formation.Open: true };

    public static bool TourPopupShown => I is { popups.TourShown: true };

    public static bool BracketOpen => I is { bracket.Open: true };

    private static LegacyRight? I => i is { Alive: true } ? i : null;

    public static LegacyRight Get() => GetOrCreate(ref i);

    public static void Attach() => Get();

    public static bool VisibleAction(int act) => BarIcons.Find(act)?.Shown == true;

    public static void Act(int act) => BarIcons.Find(act)?.Run();

    public static void ToggleHeroRank() => Get().heroRanking.Toggle();

    public static void ToggleMunpRank() => Get().guildRanking.Toggle();

    public static void ToggleVip() => Get().vip.Toggle();

    public static void KaikonToggle(FormationMode mode) => Get().formation.Toggle(mode);

    public static void ToggleAttack() => WorldSync.I?.ToggleAutoAttackMode();

    /// <summary>Shows or hides the wings of all players.</summary>
    public static void ToggleDock()
    {
        PlayerAvatar.DockDebug = !PlayerAvatar.DockDebug;
        WorldSync.I?.RefreshAllLooks();
        GameMessages.Line(PlayerAvatar.DockDebug ? "แสดงปีกของทุกคน" : "ซ่อนปีกของทุกคน");
    }

    /// <summary>False when no icon of that action is shown.</summary>
    public static bool TestHover(int act) => Get().bar.Hover(VisibleAction(act) ? BarIcons.Find(act) : null);

    public static void TestAct(int act) => Act(act);

    public static void TestRank(bool hero) => (hero ? Get().heroRanking : (RankingDialog)Get().guildRanking).Toggle();

    public static void TestVip() => ToggleVip();

    public static void TestKaikon(FormationMode mode) => Get().formation.ShowUnasked(mode);

    public static void TestKaikonPick(int slot) => Get().formation.Pick(slot);

    public static void TestHide(bool hidden) => BarHidden = hidden;

    public static void TestMarker(string marker) => OnMarker(marker);

    public static void TestCloseAll()
    {
        I?.popups.Forget();
        I?.HideAll();
    }

    /// <summary>Also called while a map loads, and before the windows' texts have been read.</summary>
    /// <param name="marker">A signal line of the server, such as "@EVENTJOIN@1".</param>
    public static void OnMarker(string marker)
    {
        var right = Get();
        right.ForgetOffersToOthers();
        right.popups.OnMarker(marker);
        right.bracket.OnMarker(marker);
    }

    /// <summary>The number that begins at an index, behind blanks and a sign. It wraps at 32 bits.</summary>
    public static int Atoi(string text, int from) => unchecked((int)LeadingNumber.Of(text.AsSpan(Math.Min(from, text.Length))));

    protected override void Tick()
    {
        if (!InWorld())
        {
            bar.Hide();
            HideAll();
            return;
        }
        ForgetOffersToOthers();
        bar.Tick(LayoutChanged);
        heroRanking.Tick();
        guildRanking.Tick();
        vip.Tick();
        popups.Tick();
    }

    // A hero who comes back after a lost connection keeps them.
    private void ForgetOffersToOthers()
    {
        var hero = HeroIdentity.Of(Game?.HeroId ?? 0);
        if (hero != offersTo) popups.Forget();
        offersTo = hero;
    }
}
