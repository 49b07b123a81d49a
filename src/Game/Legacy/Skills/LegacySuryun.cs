using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The trainer's window, in which a skill is entered for its trial, and what the server answers to that.</summary>
public sealed class LegacySuryun : LegacyKit
{
    private const int InTitan = 1557, Accepted = 669; // messages
    private const double AcceptanceSeconds = 2.5;

    private static LegacySuryun? i;

    private readonly TrialDialog dialog;
    private int version = -1, iconVersion;
    private double? acceptanceLeft; // seconds, while its box is open

    public LegacySuryun() : base("Legacy training", WindowOrder) => dialog = new TrialDialog(this);

    public static LegacySuryun? I => i is { Alive: true } ? i : null;

    public static bool Open => I is { dialog.Open: true };

    /// <summary>0 while no skill lies in the window.</summary>
    public static int LinkedSkill => I?.dialog.Linked?.wIconIdx ?? 0;

    /// <summary>The box that says that the trial was accepted is still open.</summary>
    public static bool AcceptanceShown => I?.acceptanceLeft != null;

    public static LegacySuryun Get() => GetOrCreate(ref i);

    public static void Attach() => Get();

    /// <inheritdoc cref="Trials.Mission"/>
    public static TrialInfo? Mission(int skill, int sung) => Trials.Mission(skill, sung);

    /// <summary>Opens the window, and the skill book to drag from. False when it can't be shown.</summary>
    public static bool NpcEntry()
    {
        if (Game == null || GameSystems.I is not { } hub) return false;
        if (Game is { Titan.HeroRiding: true })
        {
            GameMessages.Line(ItemDb.Msg(InTitan));
            Game.Npc.EndDeal();
            return true;
        }
        if (!Get().dialog.Offer(null)) return false;
        hub.Skills.OpenSkillWindowForTraining();
        return true;
    }

    public static void Close()
    {
        if (Open) I!.dialog.SetInactive();
    }

    /// <summary>Opens it with the skill at a position of the book, whether that needs a trial or not.</summary>
    public static void TestOpen(int skillPos) => Get().dialog.Offer(Game?.Skills.At(skillPos));

    protected override void Tick()
    {
        if (!InWorld()) dialog.Hide();
        else if (Game is { } game) UpdateFrom(game);
    }

    private void UpdateFrom(GameClient game)
    {
        LegacySuryunGround.Attach();
        while (game.Suryun.Events.TryDequeue(out var answer))
        {
            if (answer.Kind == SuryunSession.EventKind.Refused) dialog.OnRefused();
            if (answer.Kind != SuryunSession.EventKind.Gone) continue;
            dialog.Hide();
            GameMessages.Box(ItemDb.Msg(Accepted));
            acceptanceLeft = AcceptanceSeconds;
        }
        TimeAcceptance(game);
        if (version == game.Suryun.Version && iconVersion == ItemIcons.Version) return;
        version = game.Suryun.Version;
        iconVersion = ItemIcons.Version;
        dialog.Redraw();
    }

    // On the training ground the box closes by itself: the mission's text needs its place, and the fight begins at once.
    private void TimeAcceptance(GameClient game)
    {
        if (acceptanceLeft == null || GameSystems.I is not { Visible: true } hub) return;
        if (game.Suryun.Ground) acceptanceLeft -= Clock.UnscaledDelta;
        if (acceptanceLeft <= 0) hub.ItemUi.CloseDialogs();
        if (!hub.ItemUi.ConfirmOpen) acceptanceLeft = null;
    }
}
