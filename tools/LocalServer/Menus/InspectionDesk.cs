/*
 * Answers requests to look at a hero's worn gear or mall goods in use, and adds combat figures to
 * character records as they are filled. Both requests go through Seen, which yields the asker or a
 * hero in sight; for any other id nothing is sent back. No state is kept here, so each reply is
 * computed from the heroes as they are at that moment.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What a player may see of another one in sight: stats, equipment, and the mall goods in use.</summary>
public sealed class InspectionDesk(World world)
{
    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD>(MP.ITEM, P.MP_ITEM_QUERY_EQUI_SYN, (hero, request) =>
        {
            if (Seen(hero, request.dwData) is { } other) hero.Send(MP.ITEM, P.MP_ITEM_QUERY_EQUI_ACK, Gear(hero, other));
        });
        routes.On<MSG_DWORD>(MP.ITEM, P.MP_ITEM_QUERY_CHARACTERAMULET_SYN, (hero, request) =>
        {
            if (Seen(hero, request.dwData) is { } other)
                hero.Send(MP.ITEM, P.MP_ITEM_QUERY_CHARACTERAMULET_ACK, MallClock.InUse(other, hero));
        });
        world.Events.FillingCharacterRecord += (hero, record) => AddFigures(hero, record.TotalInfo);
    }

    private static Hero? Seen(Hero hero, uint id) =>
        id == hero.Id ? hero : hero.InSight.OfType<Hero>().FirstOrDefault(other => other.Id == id);

    // Always ten of each, empty ones too: clients find the option records by counting.
    private static RawBody Gear(Hero asker, Hero other) => new(body =>
    {
        // Empty positions stay in the array as null and are written as blank records, so the nth
        // record in each of the three runs belongs to the same position.
        Item?[] worn = [.. Slots.Worn.Positions.Select(position => other.Items.At(position))];
        body.U32(asker.Id);
        foreach (var item in worn) (item?.ToWire() ?? new()).Write(body);
        foreach (var item in worn) (item?.RareRecord() ?? new()).Write(body);
        foreach (var item in worn) (item?.OptionRecord() ?? new()).Write(body);
    });

    /// <summary>
    /// Runs while a record is being filled, so it only writes into that record and sends nothing
    /// itself.
    /// </summary>
    private void AddFigures(Hero hero, CHARACTER_TOTALINFO record)
    {
        var attributes = hero.Powers.Attributes;
        var (least, most) = CombatStats.Attack(hero, world.GameData);
        record.genGoal = (ushort)attributes.GenGol;
        record.minchub = (ushort)attributes.MinChub;
        record.cheryuk = (ushort)attributes.CheRyuk;
        record.simmak = (ushort)attributes.SimMek;
        record.minAttack = (uint)least;
        record.maxAttack = (uint)most;
        record.defenseRate = (ushort)CombatStats.Defence(hero);
        record.naeryuk = hero.Mana;
        record.bNoAvatarView = PrivacyOptions.Of(hero).Refused.HasFlag(PrivacyFlags.AvatarView);
    }
}
