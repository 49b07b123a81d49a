using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The dialogs that split, seal and lock. Its step is also the only reader of the item session's queue of notices.</summary>
public sealed class LegacyItem : LegacyKit
{
    private static LegacyItem? i;

    private readonly DivideDialog divide;
    private readonly SealDialog seal;
    private readonly LockDialog locking;
    private int version = -1;

    public LegacyItem() : base("Legacy item", WindowOrder)
    {
        divide = new DivideDialog(this);
        seal = new SealDialog(this);
        locking = new LockDialog(this);
    }

    public static LegacyItem? I => i is { Alive: true } ? i : null;

    public static bool DivideOpen => I is { divide.Open: true };

    public static bool SealOpen => I is { seal.Open: true };

    public static bool LockOpen => I is { locking.Open: true };

    /// <summary>Clicks in the bag go to a dialog.</summary>
    public static bool Takes => SealOpen || LockOpen;

    /// <summary>The bag must not be tidied now.</summary>
    public static bool HoldsBagItem => I is { } kit && BagTakers.Among(kit).Any(static taker => taker.HoldsItem);

    public static LegacyItem Get() => GetOrCreate(ref i);

    public static void Attach() => Get();

    /// <summary>False when the dialog can't be shown, so that the caller asks in its own way.</summary>
    public static bool OpenDivide(int from, int to) => Game?.Items.At(from) is { } stack && (DivideOpen || Get().divide.Ask(stack, to));

    public static bool OpenSeal(ITEMBASE scroll) => Get().seal.Use(scroll);

    public static bool ToggleLock(ITEMBASE stone) => Get().locking.Toggle(stone);

    /// <summary>Offers a click on a bag cell to the open dialog. True when there is one, whatever it makes of the click.</summary>
    public static bool TakeFromBag(int pos) => I is { } kit && BagTakers.Offer(BagTakers.Among(kit), pos);

    public static void TestOpenDivide() => Get().divide.Ask(null, -1);

    public static void TestOpenSeal() => Get().seal.Show();

    public static void TestOpenLock(bool unlock) => Get().locking.TestOpen(unlock);

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        ItemDialog.KeepAboveBag(Root);
        if (!InWorld())
        {
            HideAll();
            return;
        }
        if (Game?.Items is not { } items) return;
        while (items.Legacy.TryDequeue(out var notice)) Handle(notice);
        if (version == items.Version) return;
        version = items.Version;
        seal.Redraw();
        locking.Redraw();
    }

    /// <summary>The item session counts its classes in its own way.</summary>
    internal static int ChatClassOf(int sessionClass) => sessionClass switch
    {
        ItemSession.ClsGetItem => ChatClass.GetItem,
        ItemSession.ClsGetMoney => ChatClass.GetMoney,
        _ => ChatClass.SysMsg,
    };

    private static string Words(LegacyEvent notice)
    {
        if (notice.Args is not { Length: > 0 } args) return ItemDb.Msg(notice.Msg);
        return ItemDb.Msg(notice.Msg, Array.ConvertAll(args, arg => arg is ItemName item ? ItemDb.Name(item.Idx) : arg));
    }

    private void Handle(LegacyEvent notice)
    {
        switch (notice.Kind)
        {
            case LegacyKind.Chat:
                GameMessages.Line(ChatClassOf(notice.Class), notice.Text ?? Words(notice));
                break;
            case LegacyKind.Box:
                GameMessages.Box(Words(notice));
                break;
            case LegacyKind.Effect when !string.IsNullOrEmpty(notice.Text):
                GameSystems.I?.WorldView?.PlayObjectEffect(notice.Id, notice.Text);
                break;
            case LegacyKind.Seal:
                seal.Hide();
                if (!notice.On) GameMessages.Line("เซิร์ฟเวอร์ปฏิเสธการผนึก ไอเทมและคัมภีร์ยังอยู่ครบ");
                break;
            case LegacyKind.Window:
                LegacyItem2.OnEvent(notice);
                break;
        }
    }
}
