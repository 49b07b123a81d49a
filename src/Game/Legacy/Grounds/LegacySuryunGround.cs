/*
 * Leads the hero through a bout on the training ground, driven by Tick from the Suryun session.
 * When the session's ground version changes, UpdateFrom compares the old state with the new one
 * and starts the bout, hides the texts or prepares the result. The mission text gives way to the
 * cautions after MissionTime or when it is closed, the gauge counts down while the state is
 * Fighting, and the result follows once after the end. Without a ground, or outside the world,
 * everything is hidden and the remembered state is reset.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>A trial on the training ground: first what to do, then the cautions, the clock during the fight, and the result.</summary>
public sealed class LegacySuryunGround : LegacyKit
{
    private const long MissionTime = 5_000, MsgBoxTime = 4_000; // ms
    private const int Passed = 663, Failed = 664, PassedEffect = 31, PassedEffectOnTitan = 3271;
    private const int HerosTeam = 0;

    private static LegacySuryunGround? i;

    private readonly TrialText mission, notice;
    private readonly TrialGauge gauge;
    private long missionAt;
    private bool cautionsDue; // behind the mission, whose document may be missing
    private uint limitMs;
    private bool resultDone;
    private int groundVersion = -1, groundState = SuryunSession.NoGround;

    public LegacySuryunGround() : base("Legacy training ground", 10)
    {
        notice = new(this, "MPNotice", [("MP_NCAUTION", 667), ("MP_NREDCAUTION", 668)], closed: null);
        // Closing the mission early goes straight on to the cautions. ShowNotice also clears
        // cautionsDue, so the timer does not open them a second time.
        mission = new(this, "MPMission", [("MP_MMISSION", 665), ("MP_MCAUTION", 666)], closed: ShowNotice);
        gauge = new(this);
    }

    public static LegacySuryunGround? I => i is { Alive: true } ? i : null;

    public static bool GroundMission => I?.mission.Frame != null;

    public static bool GroundNotice => I?.notice.Frame != null;

    public static bool GroundGuage => I?.gauge.Frame != null;

    public static string GroundTimeText => I?.gauge.TimeText ?? "";

    public static string GroundPercentText => I?.gauge.PercentText ?? "";

    public static LegacySuryunGround Get() => GetOrCreate(ref i);

    /// <summary>Makes the panel once there is a ground.</summary>
    public static void Attach()
    {
        if (Game is { Suryun.Ground: true }) Get();
    }

    public void GroundClear()
    {
        HideAll();
        // Forgetting version and state makes the next ground count as new, even in the same
        // session.
        groundVersion = -1;
        groundState = SuryunSession.NoGround;
    }

    protected override void Tick()
    {
        if (!InWorld() || Game is not { Suryun: { Ground: true } session } game)
        {
            GroundClear();
            return;
        }
        // The texts would run out behind the loading screen, or behind the box.
        if (GameSystems.I is { Visible: false } || LegacySuryun.AcceptanceShown) return;

        // New versions wait behind the return above too, so the mission's five seconds start at
        // the first Tick that gets this far.
        var now = NetClock.Now();
        if (session.GroundVersion != groundVersion) UpdateFrom(session, now);
        if (cautionsDue && now - missionAt >= MissionTime) ShowNotice();
        if (groundState == SuryunSession.Fighting)
        {
            // With a limit of 180,000 ms and 160,000 gone, 20,000 are left and the clock turns
            // red. A mission that isn't found gives a limit of 0, and the clock then stands at
            // zero.
            var left = limitMs - (now - session.GroundStateAt);
            gauge.SetTime(left, left < TimeGauge.LittleTime ? TimeGauge.Red : null);
        }
        // The box waits until more than four seconds after the end, and resultDone keeps it to one
        // box for each end.
        if (groundState == SuryunSession.Ended && !resultDone && now - session.GroundStateAt > MsgBoxTime) ShowResult(game);
    }

    private void UpdateFrom(SuryunSession session, long now)
    {
        // Kept before the fields are overwritten, since the steps below react to the change and
        // not to the state alone.
        var before = groundState;
        groundVersion = session.GroundVersion;
        groundState = session.GroundState;
        limitMs = LegacySuryun.Mission(session.GroundSkill, session.GroundSung)?.LimitTime ?? 0;
        // The && binds first: a bout begins when the earlier state was negative, or when the state
        // has just become Created.
        if (before < 0 || groundState == SuryunSession.Created && before != SuryunSession.Created) BeginBout(now);
        if (groundState != before && groundState == SuryunSession.Ended) resultDone = false;
        // This must follow BeginBout, which may have opened the mission in this same call when the
        // first state seen is already Fighting.
        if (groundState != before && groundState == SuryunSession.Fighting)
        {
            cautionsDue = false;
            mission.Hide();
            notice.Hide();
        }
        // Null makes SetShare leave the bar and the text as they stand.
        gauge.SetShare(session.PercentSeen ? session.SuccessPercent : null);
    }

    private void BeginBout(long now)
    {
        missionAt = now;
        cautionsDue = true;
        resultDone = false;
        notice.Hide();
        mission.Show();
        if (LegacyLayout.Load("MPGuage") is { } layout && Active(layout, 0)) gauge.Restart();
    }

    private void ShowNotice()
    {
        cautionsDue = false;
        mission.Hide();
        notice.Show();
    }

    private void ShowResult(GameClient game)
    {
        // Set before anything is shown, so that later ticks don't come here again.
        resultDone = true;
        if (GameSystems.I is not { } hub) return;
        var passed = game.Suryun.GroundWinner == HerosTeam;
        if (passed) hub.WorldView?.PlayEffectNum(game.Suryun.HeroId, PassedEffect, PassedEffectOnTitan);
        GameMessages.Box(ItemDb.Msg(passed ? Passed : Failed));
        hub.HaltHuntForMapChange();
    }

    /// <param name="closed">What its close button does; null only closes it.</param>
    private sealed class TrialText(LegacyKit kit, string document, (string Id, int Message)[] areas, Action? closed) : LegacyWindow(kit)
    {
        protected override string Document => document;

        protected override RectNode Build(LegacyLayout layout)
        {
            var win = Kit.FrameCentred(layout, document, closed ?? Hide);
            Statics(layout, win);
            // Each area names a control and the message that fills it; an area that can't be made
            // is passed over.
            foreach (var (id, message) in areas) Area(layout, win, layout.Control(id), ItemDb.Msg(message))?.CutsOff = true;
            return win;
        }
    }
}
