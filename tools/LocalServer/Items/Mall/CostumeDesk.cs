using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Costumes are worn over the gear, one at each place, and stay in the mall bag meanwhile.</summary>
public sealed class CostumeDesk(World world)
{
    private const string Table = "AvatarEquip";
    private const int GenderColumn = 1, PlaceColumn = 2, Anybody = 2;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_WORD2>(MP.ITEM, P.MP_ITEM_SHOPITEM_AVATAR_USE_SYN, (hero, request) => Change(hero, request, wear: true));
        routes.On<MSG_WORD2>(MP.ITEM, P.MP_ITEM_SHOPITEM_AVATAR_TAKEOFF, (hero, request) => Change(hero, request, wear: false));
        world.Events.FillingHeroRecord += (hero, record) => record.ShopItemOption.Avatar = Costumes(hero);
        world.Events.FillingCharacterRecord += (hero, record) => record.ShopItemOption.Avatar = Costumes(hero);
    }

    /// <summary>Tells everybody what the hero wears, now that this costume was put on or taken off.</summary>
    public static void Show(Hero hero, Item costume) => hero.TellAll(MP.ITEM, P.MP_ITEM_SHOPITEM_AVATAR_INFO, new AvatarInfo
    {
        dwObjectID = hero.Id,
        PlayerId = hero.Id,
        ItemIdx = costume.Kind,
        ItemPos = costume.Position,
        Avatar = Costumes(hero),
    });

    /// <summary>Null for what is no costume.</summary>
    public static int? Place(GameData gameData, int kind)
    {
        var place = gameData.Row(Table, kind)?.Int(PlaceColumn);
        return place is >= 0 and < ProtoConst.eAvatar_Max ? place : null;
    }

    public static bool Suits(Hero hero, int kind) =>
        hero.World.GameData.Row(Table, kind)?.Int(GenderColumn) is { } gender && (gender >= Anybody || gender == hero.Character.Gender);

    private void Change(Hero hero, MSG_WORD2 request, bool wear)
    {
        if (hero.MallItem(request.wData2, request.wData1) is not { } costume || Place(world.GameData, costume.Kind) is not { } place
            || wear && !Suits(hero, costume.Kind))
        {
            hero.Refuse(P.MP_ITEM_SHOPITEM_USE_NACK, ItemError.NotNow);
            return;
        }
        var exchange = hero.Items.Exchange();
        var before = hero.Character.Items.Find(item => item.InUse && Place(world.GameData, item.Kind) == place);
        if (before != null) exchange.Replace(before with { InUse = false });
        if (wear) exchange.Replace(costume with { InUse = true });
        exchange.Commit();
        // Until it is told so, a client takes a costume that was worn at entry to be in use.
        if (before is { Time: null })
            hero.Reply(MP.ITEM, P.MP_ITEM_SHOPITEM_USEEND, before.Kind);
        Show(hero, costume);
        hero.RecalculatePowers();
    }

    private static ushort[] Costumes(Hero hero)
    {
        var costumes = new ushort[ProtoConst.eAvatar_Max];
        foreach (var item in hero.Character.Items)
            if (item.InUse && Place(hero.World.GameData, item.Kind) is { } place) costumes[place] = item.Kind;
        return costumes;
    }
}
