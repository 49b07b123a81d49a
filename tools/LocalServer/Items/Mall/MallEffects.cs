using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The mall goods that a character has used up and that still work on it.</summary>
public sealed class MallEffects
{
    public List<MallEffect> Running { get; init; } = [];

    /// <summary>The kinds of the active mall items and of the worn costumes.</summary>
    public static IEnumerable<ItemInfo> Kinds(Character character, GameData gameData) =>
        character.Sections.Of<MallEffects>().Running.Select(effect => effect.Kind)
            .Concat(character.Items.Where(item => item.InUse).Select(item => item.Kind))
            .Select(kind => gameData.Item(kind))
            .OfType<ItemInfo>();
}

/// <summary>The time of one mall good: it runs to a date, or only while its owner plays.</summary>
/// <param name="ItemId">Id of the item that started the effect.</param>
public sealed record MallEffect(ushort Kind, uint ItemId)
{
    private const int WhilePlaying = 2; // an item's sell price tells how its time is counted
    private const int MinutesColumn = 7;

    public DateTimeOffset? Ends { get; set; }

    /// <summary>In ms, for one without a date.</summary>
    public long PlayLeft { get; set; }

    /// <summary>Null for a good that has no time.</summary>
    public static MallEffect? Begin(Item good, GameData gameData)
    {
        var minutes = gameData.Row("itemlist", good.Kind)?.Int(MinutesColumn) ?? 0;
        if (minutes <= 0) return null;
        var effect = new MallEffect(good.Kind, good.Id);
        if (gameData.Item(good.Kind)?.SellPrice == WhilePlaying) effect.PlayLeft = minutes * 60_000L;
        else effect.Ends = DateTimeOffset.Now.AddMinutes(minutes);
        return effect;
    }

    /// <summary>In ms.</summary>
    public long Left() => Ends is { } end ? (long)(end - DateTimeOffset.Now).TotalMilliseconds : PlayLeft;

    /// <param name="parameter">Not 0 while the effect is active.</param>
    public SHOPITEMBASE ToWire(uint parameter) => new()
    {
        ItemBase = { Id = ItemId, InfoIdx = Kind },
        Param = parameter,
        Remaintime = Ends is { } end ? PackedDate.Of(end.LocalDateTime).Bits : (uint)PlayLeft,
    };
}
