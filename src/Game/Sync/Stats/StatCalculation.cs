/*
 * Joins all sources of the hero's figures into one HeroStats. The constructor collects passive
 * abilities, appearance items, outfit bonuses and gear, then settles the four stats; Result
 * derives attack, defence, criticals and resistances from them. The order in the constructor
 * matters: the gear needs the stats of the other sources, and the rounding by a pet needs
 * everything before it. Each instance serves one calculation and keeps no link to later changes of
 * the gear.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>One computation of <see cref="HeroStats"/>: gathers what adds to the hero, then joins it.</summary>
internal sealed class StatCalculation
{
    private const int WeaponPos = 81;
    private const int RebornLevel = 250;
    private const int BareHands = 5;
    private const int AllStatsBuff = 3, RoundingBuff = 7;

    private readonly SHOPITEMOPTION shop;
    private readonly PassiveAbilities passive;
    private readonly AppearanceBonus looks;
    private readonly OutfitBonuses outfit;
    private readonly EquipmentTotals gear;
    private readonly ItemInfo? weapon;
    private readonly BuffModifiers? buffs;

    // Before the cut to 16 bits. Unique pieces add to the figures that are shown, but not to the attack.
    private readonly BaseStats attackStats;
    private readonly BaseStats stats;

    public StatCalculation(WorldSession world, SEND_HERO_TOTALINFO hero, ItemSession? items, Visit? visit)
    {
        var game = visit?.Game;
        buffs = visit?.BuffModifiers;
        var own = hero.HeroTotalInfo;
        var worn = WornPiece.All(items);
        // WornPiece is a struct, so Find returns a default value when the position is empty, and
        // weapon becomes null.
        weapon = worn.Find(static piece => piece.Pos == WeaponPos).Info;
        shop = hero.ShopItemOption;
        passive = new PassiveAbilities(hero.AbilityInfo, shop.AddSung, WeaponKind(items));
        looks = new AppearanceBonus(shop);
        outfit = new OutfitBonuses(worn);

        var plain = passive.Stats + looks.Stats + outfit.Quality.Stats + outfit.SetStats
            + new BaseStats(shop.Gengol, shop.Minchub, shop.Cheryuk, shop.Simmek)
            + new BaseStats(own.wGenGol, own.wMinChub, own.wCheRyuk, own.wSimMek);
        var basis = plain + outfit.UniqueStats;
        // For a hero with a ReStage other than 0, level limits are compared with 250 instead of
        // the actual level.
        gear = new EquipmentTotals(items, shop, hero.ChrTotalInfo.ReStage != 0 ? RebornLevel : world.Level, basis);
        foreach (var piece in worn) gear.Add(piece.Item, piece.Info);

        var bonus = gear.Stats + BaseStats.All(PetAllStat(world, game, out var round));
        if (game?.LiveMisc.HeroMussang == true) bonus += BaseStats.All(MussangBonus(hero.ChrTotalInfo.Stage));
        if (own.Fame > 0) bonus += StatTables.FamePower(own.Fame);
        // Must come last, as it looks at the complete stats: 127 gets 3 more, 124 nothing. The
        // addition is worked out with the unique pieces included, and the same amount goes into
        // the attack's stats.
        if (round) bonus += (basis + bonus).Map(static v => HeroStats.RoundUp(HeroStats.Clamp16(v)));
        attackStats = plain + bonus;
        stats = (basis + bonus).Map(HeroStats.Clamp16);
    }

    /// <summary>
    /// False without a weapon. It decides which pair of weapon values counts and whether Min or Gen
    /// drives the attack.
    /// </summary>
    private bool Ranged => weapon?.WeaponType is WeaponType.Gung or WeaponType.Amgi;

    public HeroStats Result()
    {
        var values = gear.Attack + outfit.SetWeapon + WeaponValues.All(looks.Weapon + (weapon == null ? BareHands : 0));
        var shares = gear.AttackShare;
        var critical = gear.Critical + outfit.SetCritical;
        return new HeroStats
        {
            GenGol = stats.Gen,
            MinChub = stats.Min,
            CheRyuk = stats.Che,
            SimMek = stats.Sim,
            Ranged = Ranged,
            AttackMin = Ranged ? Attack(values.RangeMin, shares.Z) : Attack(values.MeleeMin, shares.X),
            AttackMax = Ranged ? Attack(values.RangeMax, shares.W) : Attack(values.MeleeMax, shares.Y),
            Defence = Defence(),
            Critical = critical + outfit.Quality.Critical + looks.Critical + stats.Gen / 4 + shop.Critical,
            Decisive = critical + outfit.Quality.Decisive + looks.Decisive + stats.Sim / 4 + shop.Decisive,
            AttrRegist = Each(Elements.Count, Resistance),
            AttrAttack = Each(Elements.Count, k => passive.AttrAttack[k] + (gear.AttrAttack[k] + outfit.SetAttack[k]) * 100),
            Pvp = Each(gear.Pvp.Length, k => looks.Pvp[k] + gear.Pvp[k]),
            ItemLife = (int)Math.Min(gear.Life, int.MaxValue),
            ItemShield = gear.Shield,
            ItemNaeRyuk = gear.NaeRyuk,
            AvatarKyunggongSpeed = looks.Lightfoot,
            QualityKyunggongSpeed = outfit.Quality.Speed,
            PassiveLife = passive.Life,
            PassiveNaeRyuk = passive.NaeRyuk,
            PassiveShield = passive.Shield,
            PassiveUngi = passive.Ungi,
            PassiveLightfootSpeed = passive.LightfootSpeed,
        };
    }

    /// <summary>
    /// Passive attack is added before the armlets' share, and buffs change the result last. A stat
    /// of 100 and a weapon value of 50 give a power of 221; with 29 passive attack and a share of
    /// 0.5 that makes 250 * 1.5 = 375.
    /// </summary>
    private int Attack(int weaponValue, float share)
    {
        var power = HeroStats.AttackPower(Ranged ? attackStats.Min : attackStats.Gen, weaponValue);
        var attack = (uint)((1 + share) * (power + passive.Attack));
        return (int)(buffs?.StatusPhyAttack(attack) ?? attack);
    }

    private int Defence()
    {
        var flat = passive.Defence + outfit.UniqueDefence + gear.Defence + outfit.SetDefence + (ushort)(stats.Che / 1.5 * 0.6);
        // The quality's percentage counts only for the gear's own defence: 10 percent of 1000 adds
        // 100, whatever the flat part is.
        var plain = (uint)Math.Max(0, outfit.Quality.PhyDef * 0.01 * gear.Defence + flat);
        int defence = (ushort)(buffs?.StatusPhyDefense(plain) ?? plain);
        // The mall's percentage comes after the buffs and so raises their part too: 1000 with 15
        // gives 1150.
        return (ushort)(defence + defence * shop.RegistPhys / 100);
    }

    private float Resistance(int k)
    {
        // Quality raises only the gear's resistance: 20 percent of 0.10 adds 0.02.
        var share = outfit.Quality.RegistDef * 0.01f * gear.AttrRegist[k];
        share += gear.AttrRegist[k] + passive.AttrRegist[k] + outfit.SetRegist[k];
        // Buffs count the elements from 1, the arrays here from 0.
        share = Math.Max(0, buffs?.StatusAttDefense(k + 1, share) ?? share);
        // The factor 100.5 keeps float errors from costing a percent: 0.29 gives 29.1 and is cut
        // to 29. RegistAttr is added after the limit, so the total can exceed 100.
        return (ushort)(shop.RegistAttr + (int)(Math.Min(share, 1) * 100.5));
    }

    /// <summary>
    /// An empty position counts as fists, so passive abilities for fists work with bare hands. A
    /// held item without a row gives 0.
    /// </summary>
    private static int WeaponKind(ItemSession? items) =>
        items?.At(WeaponPos) is { InfoIdx: not 0 } held ? ItemDb.Get(held.InfoIdx)?.WeaponType ?? 0 : EquipmentTotals.Fists;

    private static int MussangBonus(int stage) => stage switch
    {
        64 or 128 => 10,
        65 or 129 => 15,
        _ => 0,
    };

    /// <summary>What the hero's summoned pets add to all four figures; nothing while one of them rests.</summary>
    /// <param name="round">Whether one of the pets rounds the stats up to the next ten.</param>
    private static int PetAllStat(WorldSession world, GameClient? game, out bool round)
    {
        round = false;
        if (game == null) return 0;
        var sum = 0;
        foreach (var seen in world.Objects.Values)
        {
            // The world's objects include other players' pets; only those with the hero as master
            // count.
            if (seen.Pet is not { TotalInfo: { } pet } summoned || summoned.MasterID != world.HeroId) continue;
            // One resting pet cancels everything, including what pets earlier in the loop have
            // added and the rounding.
            if (game.Pets.Owned.GetValueOrDefault(pet.PetSummonItemDBIdx) is { bRest: not 0 })
            {
                round = false;
                return 0;
            }
            foreach (var (kind, value) in StatTables.PetBuffs(pet.PetKind, pet.PetGrade))
            {
                if (kind == AllStatsBuff) sum += value;
                round |= kind == RoundingBuff;
            }
        }
        // Half of the sum counts, cut to a whole number: 10 and 15 give 12.
        return (ushort)(sum / 2);
    }

    /// <summary>
    /// Runs the function at once for each index from 0 and returns a new array.
    /// </summary>
    private static float[] Each(int count, Func<int, float> value) => [.. Enumerable.Range(0, count).Select(value)];
}
