using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The item that a search looks for, chosen by type, detail, name and class.</summary>
internal sealed class SearchChoice(LegacyKit kit, LegacyWindow window, StallTables tables)
{
    private const string TypeCombo = "SFR_TYPECOMBO", ItemList = "SFR_ITEMLIST", ClassList = "SFR_CLASSLIST";
    private const int Weapons = 0, Clothes = 1, Titans = 7, TitanSupplies = 2;
    private const int None = -1;
    private const float ComboRow = 20;

    private static readonly string[] types = ["WEAPON", "CLOTHES", "ACCESSORY", "POTION", "MATERIAL", "ETC", "ITEMMALL", "TITAN"];
    private static readonly Color comboGround = Color.Bytes(16, 16, 16, 235), comboChosen = Color.Bytes(70, 60, 30);

    private int type, detail, item = None, itemClass = None;
    private string? openCombo;

    /// <summary>Null while something is still to be chosen; 0 when the item has no such class.</summary>
    public int? Item => item == None || Classes > 0 && itemClass == None
        ? null
        : StallTables.OfClass(tables.Searchable(type, detail)[item], itemClass);

    private int Classes => type is Weapons or Clothes ? 10 : type == Titans && detail != TitanSupplies ? 4 : 0;

    public void Reset()
    {
        openCombo = null;
        PickType(0);
    }

    /// <summary>After the rest of the window: an open combo lies over it.</summary>
    public void Draw(LegacyLayout layout, Node win)
    {
        kit.Choices(window, layout, win, ItemList, tables.Searchable(type, detail).Select(ItemDb.Name), item, PickItem);
        kit.Choices(window, layout, win, ClassList, StallTables.Classes(Classes), itemClass, row => itemClass = row);
        Combo(layout, win, $"SFR_{types[type]}_DETAILTYPECOMBO", "SFR_DETAILTYPECOMBOBTN", detail, PickDetail);
        Combo(layout, win, TypeCombo, "SFR_TYPECOMBOBTN", type, PickType);
    }

    private void PickType(int row)
    {
        type = Math.Min(row, types.Length - 1);
        kit.ResetListTop(ClassList);
        PickDetail(0);
    }

    private void PickDetail(int row)
    {
        detail = row;
        kit.ResetListTop(ItemList);
        PickItem(None);
    }

    private void PickItem(int row)
    {
        item = row;
        itemClass = None;
    }

    private void Combo(LegacyLayout layout, Node win, string id, string buttonId, int value, Action<int> pick)
    {
        var node = layout.Control(id);
        if (node < 0) return;
        var place = layout.Point(node);
        var entries = layout.All(node, "ADDSTRING").SelectMany(entry => LegacyLayout.Numbers(entry).Take(1))
            .Select(text => layout.Text((int)text)).ToList();
        layout.Basic(win, node)?.Node.Name = "combo back";
        var area = HitArea(win, id, place.X, place.Y, place.Width, place.Height);
        area.OnClick = _ => Toggle(id);
        LegacyLayout.Label(area.Node, entries.ElementAtOrDefault(value), 6, 2, place.Width - 24, 16, Color.White);
        foreach (var button in layout.Children(node).Where(child => layout.Get(child, "ID") == buttonId))
            layout.Button(area.Node, button, () => Toggle(id))?.Pushed = openCombo == id;
        if (openCombo != id) return;

        var list = Ui.Box(Ui.Img(win, id + " list", comboGround).Rt, place.X, place.Y + place.Height, place.Width, ComboRow * entries.Count);
        foreach (var (index, text) in entries.Index())
        {
            var row = HitArea(list, $"item {index}", 0, ComboRow * index, place.Width, ComboRow);
            if (index == value) row.Node.Get<Image>()!.Color = comboChosen;
            LegacyLayout.Label(row.Node, text, 6, 1, place.Width - 8, 16, Color.White);
            row.OnClick = _ =>
            {
                pick(index);
                Toggle(id);
            };
        }
    }

    private void Toggle(string combo)
    {
        openCombo = openCombo == combo ? null : combo;
        window.Redraw();
    }
}
