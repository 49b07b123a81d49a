/*
 * Keeps the training of heroes: Earn adds experience for kills and gained levels, Raise spends it
 * on ability levels, and Lower turns skill points into freed points that a later raise can use. On
 * wraps these changes, sends the answer and, after a success, has Refit recalculate the hero's
 * powers. Levels, experience and freed points live in the character's Abilities section, which
 * FillHeroRecord packs into the hero's record for the client.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Heroes train abilities with the experience of their fights, and move levels between them with a ticket's points.</summary>
public sealed class AbilityDesk(World world)
{
    public const string Table = "AbilityBaseInfo";

    private const int NeededLevel = 5, FirstCost = 17, TopLevel = 30; // columns, and the last level that has one
    private const int GroupSize = 41;
    private const uint ExpForLevel = 100, ExpForMonsterLevel = 3;

    public void Open(Routes<Hero> routes)
    {
        world.Orders.On("slotactions", (hero, _) => hero.Signal($"{SlotActions.Of(hero)}"));
        On(routes, P.MP_CHAR_ABILITY_UPGRADE_SYN, (hero, id) => Raise(hero, id, withPoints: false));
        On(routes, P.MP_CHAR_ABILITY_UPGRADE_SKPOINT_SYN, (hero, id) => Raise(hero, id, withPoints: true));
        On(routes, P.MP_CHAR_ABILITY_DOWNGRADE_SKPOINT_SYN, Lower);
        world.Events.FillingHeroRecord += FillHeroRecord;
        world.Events.Killed += (hero, monster) =>
            Earn(hero, (uint)(ExpForMonsterLevel * monster.Level * GuildPointDesk.Factor(hero, PlusKind.Training)));
        // Rising from level 10 to 12 brings 200. A lost level counts as 0; without the Max, the
        // cast to uint would make it a huge gain.
        world.Events.LevelChanged += (hero, before) => Earn(hero, ExpForLevel * (uint)Math.Max(0, hero.Level - before));
    }

    public static void Earn(Hero hero, uint exp)
    {
        var abilities = Abilities.Of(hero.Character);
        // Added up as long, so that a full balance stops at uint.MaxValue instead of wrapping
        // round to a small one.
        abilities.Exp = (uint)Math.Min(uint.MaxValue, (long)abilities.Exp + exp);
        hero.Send(MP.CHAR, P.MP_CHAR_ABILITYEXPPOINT_ACK, new MSG_ABILLITY_EXPPOINT { dwObjectID = hero.Id, ExpPoint = abilities.Exp });
    }

    /// <summary>0 for a level that the ability doesn't have.</summary>
    public static uint Cost(GameData gameData, int id, int level) =>
        level is >= 1 and <= TopLevel && gameData.Row(Table, id) is { } row ? (uint)Math.Max(0, row.Int(FirstCost + level - 1)) : 0;

    // Each request's two answers follow it in the protocol's list.
    private static void On(Routes<Hero> routes, int protocol, Func<Hero, int, bool> change) =>
        routes.On<MSG_WORD>(MP.CHAR, protocol, (hero, request) =>
        {
            var done = change(hero, request.wData);
            hero.Send(MP.CHAR, protocol + (done ? 1 : 2), request);
            if (done) Refit(hero);
        });

    // Others see at once how fast the hero runs now.
    private static void Refit(Hero hero)
    {
        // Has to be read before the recalculation, or there would be no old level to compare with.
        var before = hero.Powers.LightfootLevel;
        hero.RecalculatePowers();
        var level = (uint)hero.Powers.LightfootLevel;
        if (level != before)
            hero.TellWitnesses(MP.KYUNGGONG, P.MP_KYUNGGONG_ABILITY_CHANGE_NOTIFY, new MSG_DWORD2 { dwData1 = hero.Id, dwData2 = level });
    }

    private static void FillHeroRecord(Hero hero, SEND_HERO_TOTALINFO record)
    {
        var abilities = Abilities.Of(hero.Character);
        record.HeroTotalInfo.AbilityExp = abilities.Exp;
        record.ShopItemOption.UseSkillPoint = abilities.FreedPoints;
        // Each group of 41 slots holds the ids of one hundred: slot 0 is ability 100, slot 41 is
        // 200 and slot 43 is 202. Levels are sent as letters, 'A' for 0 and 'D' for 3.
        for (var slot = 0; slot < record.AbilityInfo.AbilityDataArray.Length; slot++)
            record.AbilityInfo.AbilityDataArray[slot] = (byte)('A' + abilities.Level(100 * (slot / GroupSize + 1) + slot % GroupSize));
        foreach (var (id, quick) in abilities.Quick)
        {
            for (var page = 0; page < QuickPos.Pages; page++)
            {
                var cell = QuickPos.Cell(quick, page);
                if (cell == 0) continue;
                // Cells count from 1 and take two bytes each, while 0 means that the ability is
                // not on this page. Cell 3 of page 1 starts at 41 + 4 = 45. The pair names the
                // ability by group and number, so 412 becomes 'D' and 'M'.
                var pair = record.AbilityInfo.AbilityQuickPositionArray.AsSpan(GroupSize * page + 2 * (cell - 1));
                pair[0] = (byte)('A' + id / 100 - 1);
                pair[1] = (byte)('A' + id % 100);
            }
        }
    }

    // The client subtracts the cost by itself.
    private bool Raise(Hero hero, int id, bool withPoints)
    {
        var abilities = Abilities.Of(hero.Character);
        var cost = Cost(world.GameData, id, abilities.Level(id) + 1);
        // Freed points go first and experience pays the rest: a cost of 10 with 4 points takes 6
        // experience. Points never exceed the cost, so the subtractions below can't wrap.
        var points = withPoints ? Math.Min(cost, abilities.FreedPoints) : 0;
        // A cost of 0 stands for an unknown ability, a level past the last or one without a price,
        // and refuses them all. Nothing has been changed yet at this point.
        if (cost == 0 || hero.Level < world.GameData.Row(Table, id)?.Int(NeededLevel) || abilities.Exp < cost - points) return false;
        abilities.FreedPoints -= points;
        abilities.Exp -= cost - points;
        abilities.Set(id, abilities.Level(id) + 1);
        return true;
    }

    private bool Lower(Hero hero, int id)
    {
        var abilities = Abilities.Of(hero.Character);
        var cost = Cost(world.GameData, id, abilities.Level(id));
        // The price is that of the present level, so an ability at level 0 costs 0 and is refused.
        // Ids 300 to 406 can't be lowered at all.
        if (cost == 0 || id is >= 300 and <= 406 || hero.Character.SkillPoints < cost) return false;
        hero.Character.SkillPoints -= cost;
        abilities.FreedPoints += cost;
        // Reaching level 0 also takes the ability off the quick bar, which Abilities.Set does.
        abilities.Set(id, abilities.Level(id) - 1);
        return true;
    }
}
