/*
 * Adds up what the worn pieces give by themselves: weapon values, the four stats, defence, life,
 * elements and player-fight values. StatCalculation creates one with the stats known so far, calls
 * Add once for each worn piece and then reads the sums. Add finds the piece's share from the level
 * limit and passes it on to the steps for its own values, options, rare options and stones. All of
 * them write to the same running sums, and some steps also read these sums, so the order of pieces
 * and steps affects the result.
 */
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>The worn pieces' own values with their options and stones, added up piece by piece.</summary>
/// <param name="level">The hero's level, with which the level limits of the pieces are compared.</param>
/// <param name="baseStats">The hero's stats without these sums: the attack of two kinds of weapons depends on them.</param>
internal sealed class EquipmentTotals(ItemSession? items, SHOPITEMOPTION shop, int level, BaseStats baseStats)
{
    public const int Fists = 2, Dagger = 11;     // types of weapons

    // The share of its values that a piece gives, by the number of levels that the hero is below its limit.
    private static readonly float[] applyRate = [1, 0.6f, 0.55f, 0.5f, 0.45f, 0.4f, 0.35f, 0.3f, 0.3f, 0.25f, 0.2f, 0.15f, 0.1f, 0.05f];

    public BaseStats Stats { get; private set; }

    public WeaponValues Attack { get; private set; }

    /// <summary>What armlets add to the four weapon values, as fractions.</summary>
    public Vector4 AttackShare { get; private set; }

    public int Defence { get; private set; }

    public int Critical { get; private set; }

    /// <summary>
    /// Wider than int while it is summed; StatCalculation.Result caps it at int.MaxValue.
    /// </summary>
    public long Life { get; private set; }

    public int Shield { get; private set; }

    public int NaeRyuk { get; private set; }

    /// <summary>As fractions.</summary>
    public float[] AttrAttack { get; } = new float[Elements.Count];

    public float[] AttrRegist { get; } = new float[Elements.Count];

    /// <summary>In percent.</summary>
    public float[] Pvp { get; } = new float[8];

    public void Add(ITEMBASE item, ItemInfo info)
    {
        var lacking = info.LimitLevel - level;
        // EquipLevelFree takes levels off the gap. With a limit of 50, a hero of level 45 and 3
        // free levels, the index is 5 - 3 = 2 and the share 0.55. A gap of 13 or more after that
        // stays at the last entry, 0.05.
        var share = lacking < 1 ? 1 : applyRate[Math.Clamp(lacking - shop.EquipLevelFree, 0, applyRate.Length - 1)];
        AddOwn(info, item.Grade30, share);
        // The mall's percentage is added to the share, not multiplied with it: 0.5 with 20 percent
        // gives 0.7. Rare options and stones keep the plain share.
        if (items?.OptionOf(item) is { } option) AddOption(option, share + shop.ReinforceAmp / 100f);
        if (items?.RareOf(item) is { } rare) AddRare(rare, share);
        if (!HeroStats.StoneKind(info.Kind) || items?.StoneOf(item) == null) return;
        foreach (var socket in items.SocketValues(item))
            if (socket > 1 && ItemDb.Get((int)socket) is { } stone) AddStone(stone, share);
    }

    private void AddOwn(ItemInfo info, uint grade, float share)
    {
        // The grade is applied before the share, and cut to a whole number: 100 at grade 2 grows
        // to 105.68 and counts as 105.
        var weapon = WeaponValues.Of(info).Map(Grown);
        // An armlet's weapon values are percentages, so they raise the finished attack and stay
        // out of the flat sum.
        if (info.Kind == ItemKind.Armlet)
            AttackShare += share * new Vector4(weapon.MeleeMin, weapon.MeleeMax, weapon.RangeMin, weapon.RangeMax) * 0.01f;
        else Attack += weapon.Map(v => Part16(share, v));

        // Stats holds only the pieces added earlier, because this piece's own stats follow further
        // down. Moving this or changing the order of the pieces changes the attack. The level
        // share doesn't reduce this part.
        if (info.WeaponType == Fists) Attack += WeaponValues.All(HeroStats.Clamp16(baseStats.Che + Stats.Che) / 10);
        if (info.WeaponType == Dagger) Attack += WeaponValues.All(HeroStats.Clamp16(baseStats.Min + Stats.Min) / 3);

        Defence += Part16(share, Grown(info.PhyDef));
        Stats += BaseStats.Of(info).Map(v => Part16(share, Grown(v)));
        Shield += (int)(share * Grown(info.Shield));
        NaeRyuk += (int)(share * Grown(info.NaeRyuk));
        Life += (long)(share * Grown(info.Life));
        for (var k = 0; k < Elements.Count; k++)
        {
            AttrAttack[k] += share * HeroStats.GradeF(info.AttrAttack[k], grade);
            AttrRegist[k] += share * HeroStats.GradeF(info.AttrRegist[k], grade);
        }
        for (var k = 0; k < Pvp.Length; k++) Pvp[k] += share * info.Pvp[k] * 100;

        int Grown(int v) => HeroStats.Grade(v, grade);
    }

    private void AddOption(ITEM_OPTION_INFO o, float share)
    {
        AddExtra(share, new BaseStats(o.GenGol, o.MinChub, o.CheRyuk, o.SimMek), o.PhyAttack, o.PhyDefense, o.Life);
        AddElements(share, Elements.Of(o.AttrAttack), Elements.Of(o.AttrRegist));
        Critical += (int)(share * o.CriticalPercent);
    }

    private void AddRare(ITEM_RARE_OPTION_INFO o, float share)
    {
        AddExtra(share, new BaseStats(o.GenGol, o.MinChub, o.CheRyuk, o.SimMek), o.PhyAttack, o.PhyDefense, o.Life);
        AddElements(share, Elements.Of(o.AttrAttack), Elements.Of(o.AttrRegist));
    }

    /// <summary>
    /// The flat attack goes to all four weapon values, so it counts in melee and at range.
    /// </summary>
    private void AddExtra(float share, BaseStats stats, int attack, int defence, uint life)
    {
        Attack += WeaponValues.All(Part16(share, attack));
        Stats += stats.Map(v => Part16(share, v));
        Defence += Part16(share, defence);
        Life += (long)(share * life);
    }

    private void AddStone(ItemInfo stone, float share)
    {
        Life += stone.Life;
        // The rate applies to the whole life sum so far, including the stone's own life from the
        // line before. With 1000 life, a stone of 50 and a rate of 0.5, the sum becomes 1050 + 525
        // = 1575.
        Life += (long)(stone.LifeRecoverRate * Life);
        Stats += BaseStats.Of(stone);
        Attack += WeaponValues.Of(stone).Map(v => Part16(share, v));
        Defence += stone.PhyDef;
        AddElements(share, stone.AttrAttack, stone.AttrRegist);
    }

    private void AddElements(float share, float[] attack, float[] regist)
    {
        Elements.Add(AttrAttack, attack, share);
        Elements.Add(AttrRegist, regist, share);
    }

    /// <summary>
    /// Cuts toward zero, then to 16 bits, so -1 becomes 65535. For stats and attack the later
    /// 16-bit cut of the whole sum undoes this: 100 + 65535 = 65635 is cut to 99.
    /// </summary>
    private static int Part16(float share, int v) => (ushort)(int)(share * v);
}
