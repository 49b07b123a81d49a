namespace VQ.Net;

/// <summary>An item, a learned skill or an ability, as far as the quick bar cares.</summary>
/// <param name="Quick">Its cells: see <see cref="QuickPos"/>.</param>
internal readonly record struct QuickSource(int Kind, ushort Pos, ushort Idx, ushort Quick);

/// <summary>Finds what sits on the quick bar. Items and skills carry their own cells; those of abilities are kept here.</summary>
internal sealed class QuickSources(GameClient game)
{
    private const int GroupSize = 41, LastIndex = 39;

    private readonly Dictionary<int, ushort> abilities = [];

    /// <summary>The hero's record names the ability of each cell by two letters: its group, and its index there.</summary>
    public void Load(ABILITY_TOTALINFO stored)
    {
        abilities.Clear();
        for (var slot = 0; slot < QuickPos.Slots; slot++)
        {
            var pair = stored.AbilityQuickPositionArray.AsSpan(GroupSize * QuickPos.PageOf(slot) + 2 * (slot % QuickPos.Cells), 2);
            var (group, index) = (pair[0] - 'A' + 1, pair[1] - 'A');
            if (group is < 1 or > 4 || index is < 0 or > LastIndex) continue;
            var id = 100 * group + index;
            abilities[id] = QuickPos.Put(abilities.GetValueOrDefault(id), slot);
        }
    }

    public void ForgetAbility(int id) => abilities.Remove(id);

    /// <summary>What the bar shows and uses in a slot.</summary>
    public QuickSource? Occupant(int slot)
    {
        if (!QuickPos.IsSlot(slot)) return null;
        foreach (var (id, quick) in abilities)
            if (QuickPos.Holds(quick, slot)) return OfAbility(id);
        foreach (var art in game.Skills.All)
            if (QuickPos.Holds(art.QuickPosition, slot)) return Of(art);
        return ItemIn(slot, stored: false);
    }

    /// <summary>
    /// What has to leave a slot before something else is put there. A stack that lies in a storage may still have cells: it keeps its own
    /// in the pet's bag, and takes over those of a stack that is merged into it.
    /// </summary>
    public QuickSource? Holder(int slot) => Occupant(slot) ?? ItemIn(slot, stored: true);

    /// <summary>What a request or an answer names by its place and number; null when the hero has no such thing there.</summary>
    public QuickSource? Find(int pos, int idx)
    {
        if (game.Items.At(pos) is { } item && item.wIconIdx == idx) return Of(item);
        if (idx < QuickPos.FirstAbility) return game.Skills.At(pos) is { } art && art.wIconIdx == idx ? Of(art) : null;
        var id = idx - QuickPos.FirstAbility;
        var trained = id % 100 <= LastIndex && game.Skills.AbilityLevel(id) > 0;
        return trained && game.Lookups.Hero.AbilityPosition(id) == pos ? OfAbility(id) : null;
    }

    /// <summary>The stack that stands for all of a kind on a page: the one that is there already, else the first in the bag.</summary>
    public QuickSource? StackFor(int idx, int page)
    {
        var stack = game.Items.All.FirstOrDefault(item =>
            item.wIconIdx == idx && QuickPos.Cell(item.QuickPosition, page) != 0 && !ItemTable.IsStored(item.Position));
        return (stack ?? ItemLike(idx, null)) is { } found ? Of(found) : null;
    }

    public ITEMBASE? ItemLike(int idx, ITEMBASE? except)
    {
        for (var pos = ItemTable.InventoryStart; pos < ItemTable.InventoryEnd; pos++)
            if (game.Items.At(pos) is { } item && item != except && item.wIconIdx == idx) return item;
        return null;
    }

    /// <summary>Changes the cells of what an answer names. What is gone meanwhile is passed over.</summary>
    public void Change(int pos, int idx, Func<ushort, ushort> change)
    {
        if (Find(pos, idx) is not { } source) return;
        var quick = change(source.Quick);
        if (source.Kind == QuickPos.Item) game.Items.At(pos)!.QuickPosition = quick;
        else if (source.Kind == QuickPos.Mugong) game.Skills.At(pos)!.QuickPosition = quick;
        else abilities[idx - QuickPos.FirstAbility] = quick;
    }

    private QuickSource? ItemIn(int slot, bool stored)
    {
        foreach (var item in game.Items.All)
            if (QuickPos.Holds(item.QuickPosition, slot) && ItemTable.IsStored(item.Position) == stored) return Of(item);
        return null;
    }

    private static QuickSource Of(ITEMBASE item) => new(QuickPos.Item, item.Position, item.wIconIdx, item.QuickPosition);

    private static QuickSource Of(MUGONGBASE art) => new(QuickPos.Mugong, art.Position, art.wIconIdx, art.QuickPosition);

    private QuickSource OfAbility(int id) => new(
        QuickPos.Ability,
        (ushort)game.Lookups.Hero.AbilityPosition(id),
        (ushort)(QuickPos.FirstAbility + id),
        abilities.GetValueOrDefault(id));
}
