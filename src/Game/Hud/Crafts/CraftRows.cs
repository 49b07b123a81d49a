using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>What was picked on the crafting page, by database index; 0 for nothing.</summary>
internal sealed class CraftChoice
{
    public uint Target { get; set; }

    public uint Stone { get; set; }
}

/// <summary>One drawing of the crafting page: the bag as it is now, and the kinds of rows that all crafts share.</summary>
internal sealed class CraftRows(HudUxel hud, SystemRows rows, GameClient game, CraftChoice choice)
{
    private const float RowHeight = 54, IconLeft = 12, IconSize = 44;

    public GameClient Game => game;

    public List<ITEMBASE> Bag { get; } =
        [.. game.Items.All.Where(item => item.Position < ItemTable.InventoryEnd).OrderBy(item => item.Position)];

    public ITEMBASE? Target => Bag.Find(item => item.Id == choice.Target);

    public uint Stone => choice.Stone;

    public string NameOf(ITEMBASE item) => ItemTitles.TradeItemTitle(game, item);

    public void Line(string text) => rows.SystemLine(text);

    /// <summary>Disabled while a craft is running.</summary>
    public void Button(string title, Action click, bool enabled = true) => rows.SystemRowButton(title, click, enabled && !game.Craft.Busy);

    /// <summary>Adds a row that makes the item the target. A click on the target's own row deselects it.</summary>
    public void TargetRow(ITEMBASE item, string suffix = "")
    {
        var chosen = item.Id == choice.Target;
        ItemRow(item, NameOf(item) + suffix, chosen, () =>
        {
            if (game.Items.IsPledged(item))
            {
                Refuse(Txt.ItemPledged);
                return;
            }
            choice.Target = chosen ? 0 : item.Id;
            hud.DrawSystems();
        });
    }

    public void ItemRow(ITEMBASE item, string title, bool selected, Action click)
    {
        var button = HudKit.Tab(rows.Content, title, true, 20, default, game.Craft.Busy ? null : click);
        rows.Add(button.Rt, RowHeight, 6);
        StallCells.Tip(button.Rt, (RectNode)hud.Systems.Panel!.Parent!, () => StallTips.Of(item));
        button.AlignLeft(2 * IconLeft + IconSize, IconLeft);
        var icon = Ui.Box(ItemPicture.Of(button.Rt, "craft item icon", item.InfoIdx).Rt, IconLeft, 5, IconSize, IconSize);
        if (ItemDb.Get(item.InfoIdx) is { IsEquip: true }) LegacyMixWindow.CraftGrade(icon, item.Grade30, selected);
    }

    public void PickStone(uint stoneDb)
    {
        choice.Stone = stoneDb;
        hud.DrawSystems();
    }

    public void Refuse(string message) => hud.Systems.Refuse(message);

    public void Confirm(string question, Func<bool> request) => hud.Systems.ConfirmSystem(question, hud.Systems.Request(request));
}
