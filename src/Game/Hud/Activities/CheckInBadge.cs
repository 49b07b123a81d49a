using VQ.Game.AutoTests;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>
/// The activities' button. It keeps asking whether today's reward waits, glows while it does, and opens its page once a login.
/// </summary>
internal sealed class CheckInBadge(HudUxel hud) : HudPanel(hud)
{
    private const double PollInterval = 30, RestFromFights = 10; // seconds

    private ChatSession? badgeChat;
    private RectNode rewardGlow = null!;
    private double badgeNext, restedAt;

    public bool Claimable { get; private set; }

    private static bool CheckinPopupAllowed => !AutoTest.Active || Environment.GetEnvironmentVariable("VQ_LIVE_ONLY") == "activity";

    // The page opens by itself: never over a window, a question, the guide's first words, a fight or the hero's death,
    // nor while the hero walks: the next click on the ground would close it.
    private bool PlayerIsFree =>
        GameSystems.I?.AnythingOpen != true && !Hud.Activities.IsOpen && !Hud.ReviveShown
        && Hud.World is { HeroMoving: false } && Hud.Guide.Step is not (GuideStep.Welcome or GuideStep.Attack) && Clock.Unscaled >= restedAt;

    public override void Build()
    {
        var touchAt = new Vector2(Root.Portrait ? -146 : -260, -165);
        var button = Shortcuts.Plate(Hud, "กิจกรรม", "activity shortcut", touchAt, pcX: 1050, Hud.Activities.OpenActivities);
        Shortcuts.HangPicture(Hud, HudLayout.Art(button, "reward chest", "UiSkin/Hud/activity-chest"));
        rewardGlow = HudKit.Spot(HudKit.Dot(button, "reward glow", Color.Bytes(169, 52, 255, 90)), HudKit.TopRight, new(-8.5f), 13);
        Ui.Stretch(HudKit.Dot(rewardGlow, "reward dot", Color.Bytes(217, 125, 255)), 3, 3, 3, 3);
        rewardGlow.Add<Canvas>().Order = HudOrder.Hud; // its pulse leaves the rest of the HUD untouched
        rewardGlow.Active = Claimable;
    }

    public override void Tick()
    {
        var chat = Game?.Chat;
        if (chat != badgeChat) Listen(chat);
        rewardGlow.Active = Claimable;
        if (Claimable) rewardGlow.Scale = new Vector3(1 + 0.12f * (float)Math.Sin(4 * Clock.Unscaled));
        DotCommands.PumpSay(chat);
        if (chat == null) return;

        if (Hud.World is { AutoAttacking: true }) restedAt = Clock.Unscaled + RestFromFights;
        if (Hud.Feed.CheckinPopupPending && PlayerIsFree)
        {
            Hud.Feed.CheckinPopupPending = false;
            if (CheckinPopupAllowed && Claimable) Hud.Activities.Toggle(HudUxel.Activity.CheckIn);
        }
        if (!Hud.Activities.IsOpen && Clock.Unscaled >= badgeNext && DotCommands.Idle && DotCommands.ActSay(".ci"))
            badgeNext = Clock.Unscaled + PollInterval;
    }

    public override void Hide()
    {
        Listen(null);
        DotCommands.PumpSay(null); // what one character has asked is not sent for the next
    }

    private void Listen(ChatSession? chat)
    {
        badgeChat?.FeatureSignal -= BadgeSignal;
        badgeChat = chat;
        Claimable = false;
        badgeNext = 0;
        badgeChat?.FeatureSignal += BadgeSignal;
    }

    private void BadgeSignal(string message) => Claimable = Marker.Parse(message) switch
    {
        { Tag: "CIST", Fields.Length: >= 4 } state => CheckInPage.ClaimableDay(state.Ints) != 0,
        { Tag: "CIRW" } => false,
        _ => Claimable,
    };
}
