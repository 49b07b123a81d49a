/*
 * Adds up a character's figures in the constructor: level and own attributes, then worn items,
 * sets, abilities and mall goods, and last the formation, whose percentages apply to the sum so
 * far. These sources feed the same running totals, and maximum life and mana are derived from them
 * on reading, so a later gain in attributes raises both. Hero.RecalculatePowers builds a new
 * instance after a change, then calls AddBuffs and AddPetGifts. Nothing here undoes an addition,
 * so calling either twice would count it twice.
 */
using VQ.Data;

namespace VQ.LocalServer;

/// <summary>What a character's level, points, gear and mall goods add up to.</summary>
public sealed class Powers
{
    private const int LifeForBody = 10, ManaForPulse = 5; // for each point above a beginner's
    private const int Premium = 257; // a kind of mall good
    private const double GradeGrowth = 1.028;
    private const int SetKind = 1, SetStats = 3, SetLife = 7, SetMelee = 21, SetDefence = 31, SetPieces = 36; // columns
    private const int QualityStats = 6, UniqueStats = 11, UniqueDefence = 15;

    private const int Fists = 2;

    private readonly GameData gameData;
    private readonly int level;
    private readonly Formation? formation;
    /// <summary>
    /// What is added beyond level and attributes; signed, so that a loss can be summed as well.
    /// </summary>
    private long life, mana;

    private enum PetGift { Life = 1, Exp, Attributes }

    /// <summary>
    /// The values must match column 13 of the ability table. Unnumbered names count on from 11, so
    /// Lightfoot is 15.
    /// </summary>
    private enum Trains { Weapon = 3, Life = 5, Defence = 6, Mana = 7, GenGol = 11, MinChub, CheRyuk, SimMek, Lightfoot }

    public Powers(Character character, GameData gameData)
    {
        this.gameData = gameData;
        level = character.Level;
        Attributes = character.Attributes();
        foreach (var item in character.Worn()) Wear(item);
        AddSets(character);
        AddAbilities(character);
        foreach (var good in MallEffects.Kinds(character, gameData)) AddMallGood(good);
        formation = FormationBuff.Of(character).Formation();
        AddFormation();
    }

    public Attributes Attributes { get; private set; }
    public int WeaponMin { get; private set; }
    public int WeaponMax { get; private set; }
    public int Armour { get; private set; }

    /// <summary>What training adds to every lightfoot, in cm a second.</summary>
    public float LightfootGain { get; private set; }

    /// <summary>Trained level of the lightfoot ability.</summary>
    public int LightfootLevel { get; private set; }

    /// <summary>Experience per kill, in percent of the normal amount.</summary>
    public int ExpPercent { get; private set; } = 100;

    /// <summary>
    /// Five CheRyuk above the base value give 50 life. The lower bound applies before the cast,
    /// which would turn a negative sum into a huge number, and Hero.Revive needs at least 1 because
    /// it clamps between 1 and this.
    /// </summary>
    public uint MaxLife => (uint)Math.Max(1, Growth.MaxLife(level) + life + LifeForBody * (Attributes.CheRyuk - Growth.BaseValue));

    public uint MaxMana => (uint)Math.Max(0, Growth.MaxMana(level) + mana + ManaForPulse * (Attributes.SimMek - Growth.BaseValue));

    /// <summary>
    /// Comes after the constructor, so the formation's percentages don't raise what buffs add.
    /// </summary>
    public void AddBuffs(Fighter bearer)
    {
        life += (long)bearer.Bonus(SkillCode.MoreLife);
        mana += (long)bearer.Bonus(SkillCode.MoreMana);
        ExpPercent += (int)bearer.Bonus(SkillCode.MoreExp);
    }

    /// <summary>Only half of what pets add to the four attributes counts, as in the client.</summary>
    public void AddPetGifts(IEnumerable<TableRow> gifts)
    {
        const int Kind = 2, Share = 3, Value = 4; // columns
        // A lookup yields an empty group for a missing kind, so its sum is 0 and needs no check.
        var byKind = gifts.ToLookup(gift => (PetGift)gift.Int(Kind));
        life += byKind[PetGift.Life].Sum(gift => gift.Int(Value));
        ExpPercent += byKind[PetGift.Exp].Sum(gift => gift.Int(Share));
        // Halved after summing: gifts of 3 and 5 add 4, while halving them singly would add 3.
        var each = byKind[PetGift.Attributes].Sum(gift => gift.Int(Value)) / 2;
        Attributes += new Attributes(each, each, each, each);
    }

    /// <summary>Life and mana that the formation adds to each regeneration.</summary>
    public uint Regrowth => (uint)Boost(FormationBonus.Regrowth);

    /// <summary>What the character's formation adds; 0 without one.</summary>
    public int Boost(FormationBonus bonus) => formation?[bonus] ?? 0;

    private void AddFormation()
    {
        ExpPercent += Boost(FormationBonus.Exp);
        // MaxLife already contains the life gathered so far, so this must follow the other
        // sources: 2000 with a boost of 5 gains 100.
        life += MaxLife * Boost(FormationBonus.Life) / 100;
        mana += MaxMana * Boost(FormationBonus.Mana) / 100;
        // The percentage applies to the armour before the flat part: 200 with 10 percent and 15
        // flat becomes 235.
        Armour += Armour * Boost(FormationBonus.Defence) / 100 + Boost(FormationBonus.Armour);
        LightfootGain += Boost(FormationBonus.Speed);
    }

    private void Wear(Item item)
    {
        if (gameData.Item(item.Kind) is not { } kind) return;
        // Grades compound: grade 10 multiplies the item's own values by about 1.318. Options, rare
        // bonuses and gems are added without this growth.
        Add(kind, Math.Pow(GradeGrowth, item.Grade));
        Add(item.Option);
        Add(item.Rare);
        foreach (var gem in item.Sockets ?? [])
            if (gameData.Item((int)gem) is { } gemKind) Add(gemKind);
        if (gameData.Row("UniqueItemOptionList", item.Kind) is { } unique)
        {
            Attributes += Stats(unique, UniqueStats);
            Armour += unique.Int(UniqueDefence);
        }
        // Needs a quality and at least one entry; a lone entry is matched with the default value
        // in place of the second.
        if (item is not { Quality: { } quality, Entries: [var first, ..] entries }) return;
        foreach (var row in gameData.Rows("setitem_Quality"))
            if (row.Int(1) == quality && row.Int(2) == first && row.Int(3) == entries.ElementAtOrDefault(1))
                Attributes += Stats(row, QualityStats);
    }

    private void AddSets(Character character)
    {
        foreach (var set in gameData.Rows("setitem_opt"))
        {
            // Counts worn items, not different kinds. Rows are judged singly, so if one set has
            // rows for 2 and 4 pieces, four worn pieces earn both.
            if (character.Worn().Count(item => gameData.Item(item.Kind)?.SetItemKind == set.Int(SetKind)) < set.Int(SetPieces)) continue;
            Attributes += Stats(set, SetStats);
            life += set.Int(SetLife);
            WeaponMin += set.Int(SetMelee);
            WeaponMax += set.Int(SetMelee + 1);
            Armour += set.Int(SetDefence);
        }
    }

    // The columns of gear have another meaning for each kind of mall good.
    private void AddMallGood(ItemInfo good)
    {
        // For this kind the GenGol column holds percent of experience, not an attribute.
        if (good.Kind == Premium) ExpPercent += good.GenGol;
        if (good.Kind == ItemKind.ShopCharm || good.IsShopAvatar)
            Attributes += new Attributes(good.GenGol, good.MinChub, good.CheRyuk, good.SimMek);
        if (good.Kind != ItemKind.ShopHerb) return;
        life += good.Life;
        mana += good.NaeRyuk;
    }

    // An ability's row says what it strengthens; the row of its level, by how much.
    private void AddAbilities(Character character)
    {
        // The first worn item with a weapon type decides, and bare hands count as Fists, so weapon
        // training can apply without a weapon.
        var weapon = character.Worn().Select(item => gameData.Item(item.Kind)?.WeaponType ?? 0).FirstOrDefault(type => type > 0, Fists);
        foreach (var (id, trained) in Abilities.Of(character).Levels)
        {
            // An ability without a row in either table adds nothing, and neither does one whose
            // column 13 matches no case below.
            if (gameData.Row(AbilityDesk.Table, id) is not { } ability
                || gameData.Row("AbilityCalcInfo", trained) is not { } gives) continue;
            switch ((Trains)ability.Int(13))
            {
                // Training for another weapon type matches no case and is ignored. The bonus
                // raises minimum and maximum alike.
                case Trains.Weapon when ability.Int(14) == weapon: Add(new ItemBonus { Attack = (ushort)gives.Int(1) }); break;
                case Trains.Life: life += gives.Int(4); break;
                case Trains.Defence: Armour += gives.Int(5); break;
                case Trains.Mana: mana += gives.Int(6); break;
                case Trains.GenGol: Attributes += new Attributes(gives.Int(9), 0, 0, 0); break;
                case Trains.MinChub: Attributes += new Attributes(0, gives.Int(9), 0, 0); break;
                case Trains.CheRyuk: Attributes += new Attributes(0, 0, gives.Int(9), 0); break;
                case Trains.SimMek: Attributes += new Attributes(0, 0, 0, gives.Int(9)); break;
                // Assigns where the others add, so it must run before AddFormation, whose speed
                // would otherwise be overwritten.
                case Trains.Lightfoot: (LightfootGain, LightfootLevel) = (gives.Float(10), trained); break;
            }
        }
    }

    private void Add(ItemInfo kind, double growth = 1)
    {
        Attributes += new Attributes(Grown(kind.GenGol), Grown(kind.MinChub), Grown(kind.CheRyuk), Grown(kind.SimMek));
        life += Grown(kind.Life);
        mana += Grown(kind.NaeRyuk);
        // The greater of the melee and range values counts, so an item that has both isn't counted
        // twice.
        WeaponMin += Grown(Math.Max(kind.MeleeMin, kind.RangeMin));
        WeaponMax += Grown(Math.Max(kind.MeleeMax, kind.RangeMax));
        Armour += Grown(kind.PhyDef);

        // Cuts off fractions value by value, so small ones grow late: a 10 stays 10 up to grade 3
        // and becomes 11 at grade 4.
        int Grown(int value) => (int)(value * growth);
    }

    private void Add(ItemBonus? bonus)
    {
        if (bonus == null) return;
        Attributes += new Attributes(bonus.GenGol, bonus.MinChub, bonus.CheRyuk, bonus.SimMek);
        life += bonus.Life;
        mana += bonus.Mana;
        WeaponMin += bonus.Attack;
        WeaponMax += bonus.Attack;
        Armour += bonus.Defence;
    }

    /// <summary>
    /// Expects the four attributes in neighbouring columns, in the order of the Attributes
    /// constructor.
    /// </summary>
    private static Attributes Stats(TableRow row, int first) =>
        new(row.Int(first), row.Int(first + 1), row.Int(first + 2), row.Int(first + 3));
}
