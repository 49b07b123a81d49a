/*
 * Offers repair of all damaged titan parts, repair of a single worn part, and refuelling, each
 * behind a question to the player. Begin opens the titan inventory and the bag beside this window,
 * and Close puts all three away and ends the deal. Single repair is a mode: the button toggles
 * RepairMode, and clicks on worn parts reach ClickWear, which ignores them while the mode is off.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Repairs the titan's parts, all at once or one by one, and refuels it. It comes with the inventory and the bag.</summary>
internal sealed class TitanRepairDialog(LegacyKit kit, TitanInventoryDialog inventory) : TitanDialog(kit)
{
    public const string Name = "Titan_Repair";

    private const string RefuelLabel = "เติมน้ำมัน 50,000 วอน", RefuelAsk = "ต้องการเติมน้ำมันเต็มถัง ราคา 50,000 วอน?";
    private const int AskOne = 1538, NotAPart = 1539, AskAll = 1543, NothingDamaged = 1582; // messages

    private static readonly Color linkBlue = new(0.2f, 0.8f, 1, 1);

    public override bool HoldsDeal => true;

    /// <summary>A click on a worn part asks to repair it.</summary>
    public bool RepairMode { get; private set; }

    protected override string Document => Name;

    /// <summary>The window's own estimate for one part.</summary>
    public static uint Price(long buyPrice, uint endurance)
    {
        // At half endurance and a buy price of 10000 the result is 100 * 50 * 0.09 = 450. A
        // remainder between 0 and 1 per cent counts as 1, and more than 100 counts as 100. The
        // price is divided as an integer, so below 100 it yields 0.
        var percent = endurance * 100f / TitanWorkshop.FullEndurance;
        var left = percent is > 0 and < 1 ? 1 : Math.Min(100, (long)percent);
        return (uint)(buyPrice / 100 * (100 - left) * 0.09f);
    }

    public void Begin()
    {
        // If this window can't be shown, the inventory and the bag stay as they are.
        if (!Show()) return;
        inventory.Show();
        BagOpen(true);
    }

    public void ClickWear(int pos)
    {
        if (!RepairMode || Items?.At(pos) is not { } item) return;
        // Kind is a set of bits; one bit shared with TitanEquip is enough to count as a titan
        // part.
        if (ItemDb.Get(item.InfoIdx) is not { } info || (info.Kind & ItemKind.TitanEquip) == 0) Chat(NotAPart);
        else if (Workshop?.Endurance(item.Id) is { } part)
            GameMessages.Ask(ItemDb.Msg(AskOne, GameText.Num(Price(info.BuyPrice, part.Endurance))), () => Workshop?.Repair(item.Id));
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Close, left: WidthOf(TitanInventoryDialog.Name));
        Statics(layout, win);
        Btn(layout, win, "TITAN_REPAIR_ALL", RepairAll);
        Btn(layout, win, "TITAN_REPAIR_PART", ToggleMode)?.Pushed = RepairMode;
        LegacyLayout.Label(win, RefuelLabel, 45, 152, 150, 16, linkBlue);
        HitArea(win, "refuel", 45, 152, 150, 16).OnClick = _ => GameMessages.Ask(RefuelAsk, () => Workshop?.Refuel());
        return win;
    }

    /// <summary>
    /// Hiding ends the mode, so the window reopens with the button up.
    /// </summary>
    protected override void OnHidden() => RepairMode = false;

    private static void BagOpen(bool on)
    {
        // The bag offers a toggle, so it is called just when the state differs; otherwise opening
        // could close it.
        if (GameSystems.I?.ItemUi is { } bag && bag.InventoryOpen != on) bag.ToggleInventory();
    }

    private static void RepairAll()
    {
        if (Workshop?.Damaged() is not { Count: > 0 } damaged) Chat(NothingDamaged);
        else
        {
            var cost = GameText.Num((uint)damaged.Count * TitanWorkshop.RepairCost);
            // The list found now is the one sent on yes, so the repair covers the parts whose cost
            // was quoted.
            GameMessages.Ask(ItemDb.Msg(AskAll, cost), () => Workshop?.RepairAll(damaged));
        }
    }

    private void ToggleMode()
    {
        RepairMode = !RepairMode;
        Redraw();
    }

    private void Close()
    {
        Hide();
        inventory.Hide();
        BagOpen(false);
        EndDeal();
    }
}
