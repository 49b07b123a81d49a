/*
 * Builds a hero for the stat tests around one server record: Wear puts pieces into it and reloads
 * the item session, and Stats is calculated anew at each reading.
 */
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.SampleContent.Tests;

/// <summary>A hero with 12 in every attribute, who is given gear piece by piece.</summary>
internal sealed class DressedHero
{
    private readonly SEND_HERO_TOTALINFO record = new() { HeroTotalInfo = { wGenGol = 12, wMinChub = 12, wCheRyuk = 12, wSimMek = 12 } };

    public ItemSession Items { get; } = new GameClient(GameLookups.All).Items;

    public int Level { get; init; } = 20;

    public SHOPITEMOPTION Shop => record.ShopItemOption;

    public HeroStats Stats => HeroStats.Calc(World, Items);

    public HeroFacts Facts => Stats.Facts(World, dead: false);

    private WorldSession World => new() { Hero = record, Level = Level };

    public ITEMBASE Wear(int pos, int item)
    {
        // Taking the slot as id keeps the pieces distinct.
        var piece = new ITEMBASE { Id = (uint)pos, Position = (ushort)pos, InfoIdx = (ushort)item };
        record.ItemTotalInfo.WearedItem[pos - ItemTable.WearStart] = piece;
        Items.Load(record);
        // The session's own piece is returned, so tests can change what Stats will see.
        return Items.At(pos)!;
    }
}
