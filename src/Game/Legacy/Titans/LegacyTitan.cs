/*
 * Owns the titan windows and drives them from one Tick. Each tick in the world drains the
 * workshop's event queue into Handle, then redraws the inventory and the fuel if a version has
 * changed, and lets the gauge, the recall and the progress windows advance. The static Open
 * methods go through Ready, which creates the kit when needed, while queries go through I, which
 * only finds a living one. Clicks in the bag come in through Takes and TakeFromBag and are offered
 * to the windows by BagTakers.
 */
using VQ.Game.Flow;
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Net.TitanWorkshop;

namespace VQ.Game.Legacy;

/// <summary>The titan windows. It hands each of them the workshop's events and the clicks in the bag.</summary>
public sealed partial class LegacyTitan : LegacyKit
{
    private static LegacyTitan? i;

    private readonly TitanRecallDialog recall;
    private readonly TitanGaugeDialog gauge;
    private readonly TitanInventoryDialog inventory;
    private readonly TitanRepairDialog repair;
    private readonly TitanRegisterDialog register;
    private readonly TitanMixDialog mix;
    private readonly TitanUpgradeDialog upgrade;
    private readonly TitanPartsDialog parts;
    private readonly TitanBreakDialog breaking;
    private readonly TitanDissolutionDialog dissolution;
    private readonly TitanBench[] crafts;
    /// <summary>
    /// The workshop and item versions that were last drawn.
    /// </summary>
    private (int Workshop, int Items) seen = (-1, -1);
    private bool testGauge;

    public LegacyTitan() : base("Legacy titan", WindowOrder)
    {
        recall = new(this);
        // The repair window doesn't exist yet at this point. The lambda reads the field only when
        // a worn item is clicked, which lets the two windows refer to each other.
        inventory = new(this, pos => repair!.ClickWear(pos));
        // Inventory must be built before this line, since the delegate binds to the instance at
        // once, unlike the lambda above.
        gauge = new(this, inventory.Toggle);
        repair = new(this, inventory);
        register = new(this);
        crafts = [mix = new(this), upgrade = new(this), parts = new(this), breaking = new(this), dissolution = new(this)];
    }

    /// <summary>
    /// A kit that is no longer alive counts as none, so callers need only test for null.
    /// </summary>
    public static LegacyTitan? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged(TitanInventoryDialog.Name) && LegacyLayout.Packaged(TitanRecallDialog.Name);

    /// <summary>The deal with the NPC goes on, however long the hero stands idle.</summary>
    public static bool HoldsDeal => I is { AnyHoldsDeal: true };

    /// <summary>
    /// Creates the kit if there is none. Null when the inventory's or the recall's document isn't
    /// packaged, which turns the callers' ?. calls into no-ops.
    /// </summary>
    private static LegacyTitan? Ready => Available ? Get() : null;

    public static LegacyTitan Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Ready != null) LoadCraftTables();
    }

    public static void LoadCraftTables()
    {
        // Tables that are already loaded are skipped, so repeated calls do no extra work for them.
        // Without a GameFlow nothing is started.
        foreach (var name in TitanRecipes.CraftTables)
            if (Db.Get(name) == null && GameFlow.I != null) Boot.Run(Db.Load(name));
    }

    public static void OpenPartsChange() => Ready?.repair.Begin();

    public static void OpenRegister() => Ready?.register.Begin();

    public static void OpenMix() => Ready?.mix.Begin();

    public static void OpenUpgrade() => Ready?.upgrade.Begin();

    public static void OpenPartsMake() => Ready?.parts.Begin();

    public static void OpenBreak() => Ready?.breaking.Begin();

    public static void OpenDissolution() => Ready?.dissolution.Begin();

    /// <summary>A click on this cell of the bag goes to a window.</summary>
    public static bool Takes(int pos) => I is { } kit && BagTakers.Among(kit).Any(taker => taker.Takes(pos));

    /// <summary>Offers a click on a bag cell to the open window. True when it has been used up.</summary>
    public static bool TakeFromBag(int pos) => I is { } kit && BagTakers.Offer(BagTakers.Among(kit), pos);

    protected override void Tick()
    {
        ItemDialog.KeepAboveBag(Root);
        if (!InWorld())
        {
            // Runs on each tick outside the world, so no titan window outlasts the hero's stay
            // there.
            HideAll();
            return;
        }
        if (Game is { } game) UpdateFrom(game);
        gauge.ShowWhileRiding(testGauge || Game is { Titan.HeroRiding: true });
        recall.Tick();
        mix.Progress.Tick();
        parts.Progress.Tick();
    }

    private void UpdateFrom(GameClient game)
    {
        while (game.Titan.Events.TryDequeue(out var e)) Handle(e);
        // Read after the events are handled, so that a change of version made meanwhile is drawn
        // in this same tick. If seen is (4, 9) and the items reach 10, the pair differs and both
        // windows are refreshed once.
        var now = (game.Titan.Version, game.Items.Version);
        if (now == seen) return;
        inventory.Redraw();
        gauge.ShowFuel();
        seen = now;
    }

    // The other events only raise the workshop's version, which the gauge and the inventory follow.
    private void Handle(Event e)
    {
        switch (e.Kind)
        {
            case EventKind.Chat:
                // Item arguments arrive as indices and are turned into names here; the other
                // arguments pass unchanged.
                TitanDialog.Chat(e.Msg, Array.ConvertAll(e.Args, arg => arg is ItemNameArg name ? ItemDb.Name(name.Idx) : arg));
                break;
            case EventKind.ChatText: GameMessages.Line(e.Text, keep: true); break;
            case EventKind.RecallOpen: recall.Show(); break;
            case EventKind.RecallClose: recall.Hide(); break;
            case EventKind.GetOff: inventory.Hide(); break;
            case EventKind.RegisterClose: register.OnAnswer(); break;
            // The cells are only emptied on this side; with send false the server isn't asked for
            // anything.
            case EventKind.RegisterRelease: register.Release(send: false); break;
            // The event's text names the window it is meant for. A name that CraftOf doesn't know
            // gives null, and the step is dropped.
            case EventKind.Craft: CraftOf(e.Text)?.OnCraftStep(e.Msg, e.Args); break;
        }
    }

    private TitanBench? CraftOf(string window) => window switch
    {
        MixWindow => mix,
        UpgradeWindow => upgrade,
        TpmWindow => parts,
        BreakWindow => breaking,
        DissolutionWindow => dissolution,
        _ => null,
    };
}
