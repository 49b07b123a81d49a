/*
 * Turns the windows of every legacy kit into GameWindow rows for AllWindows. Kits finds the kits
 * by reflection, and Describe gives each window the plain Show, Frame and Hide actions, or a
 * special opener where the dialog needs data or a certain caller. The windows of two kits are left
 * out of that path and get rows written by hand, which imitate the event that normally opens them.
 */
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The dialogs of all kits. A new one joins by itself, and needs a row here only when it can't simply be shown.</summary>
internal static class LegacyWindows
{
    private const int Skill = 101;
    private const int InvitationBytes = 147;

    /// <summary>
    /// Some rows bind methods of this client while the list is built, so it must be set before List
    /// is called.
    /// </summary>
    private static GameClient Game => LegacyKit.Game!;

    public static IEnumerable<GameWindow> List() =>
    [
        .. Kits().Where(kit => kit is not (LegacyPk or LegacySuryunGround)).SelectMany(kit => kit.Windows).Select(Describe),
        // These two kits open their windows by themselves.
        new("texts and gauge of a trial", BeginTrial, () => LegacySuryunGround.GroundMission, Game.Suryun.GroundReset),
        new("guild's invitation", Invite, () => GameSystems.I!.Incoming.Open, Game.Guild.Invitation.CloseInvite),
        new(nameof(LootDialog), LegacyPk.TestOpenLoot, () => LegacyPk.Get().Windows.Any(loot => loot.Frame != null), LegacyPk.TestCloseAll),
    ];

    /// <summary>
    /// Looks only in the assembly that holds LegacyGuild. Each concrete kit must declare its own
    /// public static Get without parameters, since GetMethod doesn't return static methods
    /// inherited from a base class; a kit without one makes the whole list fail with a null
    /// reference.
    /// </summary>
    private static IEnumerable<LegacyKit> Kits() =>
        from type in typeof(LegacyGuild).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(LegacyKit)) && !type.IsAbstract
        select (LegacyKit)type.GetMethod(nameof(LegacyGuild.Get))!.Invoke(null, null)!;

    private static GameWindow Describe(LegacyWindow window)
    {
        var plain = new GameWindow(window.ToString(), () => window.Show(), () => window.Frame != null, window.Hide);
        // The copies replace only Open and keep the common test and Close. The titan gauge and the
        // tour popups also replace Close, as they are switched off by the call that switched them
        // on.
        return window switch
        {
            ChaseResultDialog => plain with { Open = () => LegacyItem2.TestSee(Game.MapNum) },
            ContextMenu => plain with { Open = LegacyCharMenu.TestMenuLayout },
            EventTimeDialog => plain with { Open = LegacyMisc4.TestEvent },
            ExitDialog => plain with { Open = LegacyMacroWindows.ToggleExit },
            FormationWindow board => plain with { Open = () => board.ShowUnasked(FormationMode.Party) },
            InlayDialog => plain with { Open = () => LegacyItem2.TestStone(xq: true) },
            ItemLinkDialog link => plain with { Open = () => link.Show(AllWindows.AnyItem) },
            MixProgressDialog progress => plain with { Open = () => progress.Start(null) },
            OtherInfoDialog => plain with { Open = () => LegacyCharMenu.TestInfo(AnyPlayer()) },
            PaymentPanel => plain with { Open = LegacyMacroWindows.ChoosePayment },
            PunchDialog => plain with { Open = () => LegacyItem2.TestStone(xq: false) },
            TitanGaugeDialog => plain with { Open = () => LegacyTitan.TestShowGauge(true), Close = () => LegacyTitan.TestShowGauge(false) },
            TourPopups popups => plain with { Open = () => popups.OnMarker("@PTJOIN@1"), Close = () => popups.OnMarker("@PTJOIN@0") },
            _ => plain,
        };
    }

    /// <summary>
    /// Evaluated when the dialog opens, not when the list is built. It gives 0 when no object in
    /// the world has a character record.
    /// </summary>
    private static uint AnyPlayer() => Game.World!.Objects.Values.FirstOrDefault(other => other.Character != null)?.Id ?? 0;

    private static void BeginTrial() => Game.Suryun.GroundCreated(Skill, sung: 1, SuryunSession.Created);

    private static void Invite()
    {
        // Builds the packet without content and then brings it to the expected length;
        // Array.Resize fills added bytes with zeros. It goes in through OnPacket, so the client
        // handles it like an invitation that came over the network.
        var bytes = PacketBuilder.Build(MP.GUILD, P.MP_GUILD_INVITE, null);
        Array.Resize(ref bytes, InvitationBytes);
        Game.OnPacket(new Packet(bytes));
    }
}
