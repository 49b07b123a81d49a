using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>
/// The lucky draw, the socket stones, the mall's storage, the unique mix, the chase and the safe. It hands each of them the
/// item session's events and the clicks in the bag.
/// </summary>
public sealed partial class LegacyItem2 : LegacyKit
{
    private static LegacyItem2? i;

    private readonly LuckyDrawDialog draw;
    private readonly LuckyIcon luckyIcon;
    private readonly PunchDialog punch;
    private readonly InlayDialog inlay;
    private readonly StorageDialog storage;
    private readonly UniqueMixDialog mix;
    private readonly ChaseDialog chase;
    private readonly ChaseResultDialog chased;
    private readonly SafeDialog safe;
    private int itemVersion = -1;
    private bool entered;

    public LegacyItem2() : base("Legacy item 2", WindowOrder)
    {
        draw = new LuckyDrawDialog(this);
        luckyIcon = new LuckyIcon(this, draw.Toggle);
        punch = new PunchDialog(this);
        inlay = new InlayDialog(this);
        storage = new StorageDialog(this);
        mix = new UniqueMixDialog(this, Held);
        chase = new ChaseDialog(this);
        chased = new ChaseResultDialog(this);
        safe = new SafeDialog(this);
    }

    public static LegacyItem2? I => i is { Alive: true } ? i : null;

    /// <summary>Whether the safe's dialog and button are offered at all.</summary>
    public static bool ShowSafeLockUi { get; set; }

    public static bool LuckerOpen => I is { draw.Open: true };

    public static bool LuckyIconShown => I is { luckyIcon.Shown: true };

    public static bool DkOpen => I is { punch.Open: true };

    public static bool XqOpen => I is { inlay.Open: true };

    public static bool ShopOpen => I is { storage.Open: true };

    /// <summary>The content has the storage's dialog.</summary>
    public static bool HasShopStorage => LegacyLayout.Packaged(StorageDialog.Name);

    public static bool UniqueOpen => I is { mix.Open: true };

    /// <summary>The bag must not be tidied now.</summary>
    public static bool HoldsBagItem => I is { } kit && BagTakers.Among(kit).Any(static taker => taker.HoldsItem);

    /// <summary>The deal with the NPC goes on, however long the hero stands idle.</summary>
    public static bool HoldsDeal => I is { AnyHoldsDeal: true };

    public static LegacyItem2 Get() => GetOrCreate(ref i);

    public static void Attach() => Get();

    public static void ToggleLucker() => Get().draw.Toggle();

    public static bool StoneUse(ITEMBASE? stone) =>
        stone != null && (stone.InfoIdx == ItemIds.InlayTool ? Get().inlay.Toggle(stone) : Get().punch.Toggle(stone));

    public static bool RequestShopStorage() => Game?.Items.ShopStorageSyn() == true;

    public static bool OpenUniqueMix() => Get().mix.Begin();

    /// <summary>A click on this cell of the bag goes to a dialog.</summary>
    public static bool Takes(int pos) => I is { } kit && BagTakers.Among(kit).Any(taker => taker.Takes(pos));

    /// <summary>Offers a click on a bag cell to the open dialog. True when it has been used up.</summary>
    public static bool TakeFromBag(int pos) => I is { } kit && BagTakers.Offer(BagTakers.Among(kit), pos);

    /// <inheritdoc cref="ItemTipBox.Draw"/>
    public static RectNode? DrawItemTip(RectNode parent, IReadOnlyList<TipLine>? lines, Vector2 pointer) =>
        ItemTipBox.Draw(parent, lines, pointer);

    public static void OnEvent(LegacyEvent notice) => I?.Handle(notice);

    protected override void Tick()
    {
        ItemDialog.KeepAboveBag(Root);
        if (!InWorld())
        {
            Leave();
            return;
        }
        if (!entered) safe.FollowHero();
        entered = true;
        FollowItems();
        luckyIcon.Tick();
        draw.Tick();
        mix.Progress.Tick();
    }

    private void Leave()
    {
        entered = false;
        HideAll();
        luckyIcon.Set(on: false, freeSpin: false);
    }

    private void FollowItems()
    {
        var version = Game?.Items.Version ?? itemVersion;
        if (version == itemVersion) return;
        itemVersion = version;
        punch.ItemsChanged();
        inlay.ItemsChanged();
        storage.Redraw();
        mix.Redraw();
    }

    private bool Held(ITEMBASE item) => punch.Holds(item) || inlay.Holds(item) || item == mix.Item;

    private void Handle(LegacyEvent notice)
    {
        switch ((Legacy2)notice.Num)
        {
            case Legacy2.LuckerEnd: draw.OnAnswer(notice.On); break;
            case Legacy2.ShopStorage: storage.OnContents(present: notice.On); break;
            case Legacy2.Chase when !notice.On: chased.Hide(); break;
            case Legacy2.Chase when Game?.Items.Chase is { } found:
                if (!ChaseDialog.RefuseIfForbiddenHere()) chased.Show(found);
                break;
            case Legacy2.ChaseInput:
                if (!ChaseDialog.RefuseIfForbiddenHere()) chase.Ask((int)notice.Id);
                break;
            case Legacy2.SafeUnlocked: safe.SetMode(SafeMode.Unlocked); break;
            case Legacy2.SafeLock: safe.SetMode(SafeMode.Check); break;
            case Legacy2.SafeShow: safe.FollowHero(); break;
            case Legacy2.SafeUnLockMode: safe.SetMode(SafeMode.Change); break;
            case Legacy2.UniqueRelease: mix.Release(tell: notice.On); break;
        }
    }
}
