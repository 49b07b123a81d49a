/*
 * Puts the hero's money, level, resource bars, figures and details into an item window model.
 * ItemWindowFeed.Refresh calls Fill with freshly calculated HeroStats and a new model. Fill first
 * writes what the session and the stats can give, then the stage, the detail rows and the point
 * corrections, which need session.Hero. The private methods build rows or format one value and
 * keep no state, and the rows appear in the order in which they are written here.
 */
using VQ.Game.Sync;
using VQ.Net;
using static VQ.UiKit.GameText;

namespace VQ.Game.Systems;

/// <summary>The hero's money and figures, as the bag and the character sheet show them.</summary>
internal static class HeroSheet
{
    /// <summary>
    /// Fills a row that has nothing to tell, so that the row keeps its place.
    /// </summary>
    private const string None = "—";

    // Message numbers of the labels.
    private const int GenGol = 382, MinChub = 383, CheRyuk = 384, SimMek = 385, Melee = 389, Critical = 390, Ranged = 391, Defence = 397;
    /// <summary>
    /// The element's index in Txt.Element is added to these, so index 2 reads messages 267 and 394.
    /// A sixth element would reach 397, which is already the label of Defence.
    /// </summary>
    private const int FirstResistance = 265, FirstElementAttack = 392;

    /// <summary>Rows whose values are names that players have chosen, which are never translated.</summary>
    public const string GuildRow = "สำนัก", NicknameRow = "ฉายา";

    /// <summary>
    /// The order matters: each member is cast to its index in stats.Pvp, from Critical at 0 to
    /// StunTime at 7.
    /// </summary>
    private enum Pvp { Critical, Damage, Defence, ElementDefence, Evasion, Accuracy, StunResistance, StunTime }

    public static void Fill(ItemWindowModel model, WorldSession session, HeroStats stats, WorldSync? world)
    {
        model.Gold = Num(session.Money);
        model.GoldMoney = Num(session.GoldMoney);
        // Only a negative amount gives the dash; zero is shown as a number.
        model.Platinum = session.Platinum < 0 ? "-" : Num(session.Platinum);
        model.HeroLine = $"Lv {session.Level}  {session.HeroName}";
        model.ResourceFractions =
            [Fraction(session.Life, session.MaxLife), Fraction(session.Mana, session.MaxMana), Fraction(session.Shield, session.MaxShield)];
        model.Stats = Figures(session, stats);
        model.Elements = Elements(stats);
        model.StatPoints = (int)session.LevelUpPoint;

        // Without the hero's totals the model keeps its own defaults for the rest, and StatPoints
        // holds the level-up points alone.
        if (session.Hero is not { } hero) return;
        model.StageLine = "ขั้น " + StageText(hero.ChrTotalInfo.Stage);
        model.CharacterInfo = Details(session, hero, stats, world);
        // Added to the level-up points set above, so it must come after them: 3 of those and 2
        // here show 5.
        model.StatPoints += hero.ShopItemOption.UseStatePoint;
        model.StatMinusPoints = hero.ShopItemOption.StatePoint;
    }

    private static List<(string, string)> Figures(WorldSession session, HeroStats stats) =>
    [
        ("HP", $"{session.Life} / {session.MaxLife}"),
        ("MP", $"{session.Mana} / {session.MaxMana}"),
        (Txt.StatShield, $"{session.Shield} / {session.MaxShield}"),
        (Label(GenGol, Txt.StatGenGol), $"{stats.GenGol}"),
        (Label(MinChub, Txt.StatMinChub), $"{stats.MinChub}"),
        (Label(CheRyuk, Txt.StatCheRyuk), $"{stats.CheRyuk}"),
        (Label(SimMek, Txt.StatSimMek), $"{stats.SimMek}"),
        (Label(stats.Ranged ? Ranged : Melee, Txt.StatAttack), $"{stats.AttackMin} ~ {stats.AttackMax}"),
        (Label(Defence, Txt.StatDefence), $"{stats.Defence}"),
        (Label(Critical, Txt.StatCritical), $"{stats.Critical} / {stats.Decisive}"),
    ];

    /// <summary>
    /// All resistances come first, then all attacks. MathF.Round takes a half to the even number,
    /// so 12.5 shows 12 and 13.5 shows 14.
    /// </summary>
    private static List<(string, string)> Elements(HeroStats stats) =>
    [
        .. Txt.Element.Select((name, i) => (Label(FirstResistance + i, name), $"+{(int)MathF.Round(stats.AttrRegist[i])}%")),
        .. Txt.Element.Select((name, i) => (Label(FirstElementAttack + i, "โจมตีธาตุ" + name), $"{(int)MathF.Round(stats.AttrAttack[i])}%")),
    ];

    private static List<(string, string)> Details(WorldSession session, SEND_HERO_TOTALINFO hero, HeroStats stats, WorldSync? world)
    {
        var character = hero.ChrTotalInfo;
        return
        [
            ("EXP", Experience(session)),
            (GuildRow, OrNone(character.GuildName)),
            ("ตำแหน่งในสำนัก", character.MunpaID == 0 ? None : Rank(character.PositionInMunpa)),
            ("โหมด PvP", Txt.OnOrOff(character.bPKMode)),
            ("จำนวนผู้เล่นที่สังหาร", Num(character.dwKillPlayerTimes)),
            ("ป้องกัน PVP", Percent(Pvp.Defence)),
            ("ป้องกันธาตุ PVP", Percent(Pvp.ElementDefence)),
            ("คริติคอล PVP", $"{Percent(Pvp.Critical)} / 0%"),
            ("หลบหลีก / แม่นยำ PVP", $"{Percent(Pvp.Evasion)} / {Percent(Pvp.Accuracy)}"),
            ("เพิ่มความเสียหาย PVP", $"{Percent(Pvp.Damage)} / 0%"),
            ("ต้านมึน / ลดเวลามึน PVP", $"{Percent(Pvp.StunResistance)} / {Percent(Pvp.StunTime)}"),
            ("ชื่อเสียง", Num(character.Fame)),
            ("ค่าชื่อเสีย", Num(character.BadFame)),
            ("จำนวนครั้งที่รีเซ็ต", $"{hero.HeroTotalInfo.ReSet}"),
            ("รหัสตัวละคร", $"{session.HeroId}"),
            (NicknameRow, OrNone(character.NickName)),
            ("ความเร็วเคลื่อนที่", world == null ? None : $"{world.HeroSpeed():0} ซม./วิ."),
            ("ระยะโจมตี", Reach(world?.HeroWeaponType ?? 0, stats)),
        ];

        // The cast to int cuts a fraction off, unlike the rounding in Elements: 12.9 would show
        // 12%.
        string Percent(Pvp value) => $"{(ushort)(int)stats.Pvp[(int)value]}%";
    }

    private static string Experience(WorldSession session)
    {
        // The session's own maximum wins; at 0 the table for the level is asked, and if that gives
        // nothing either, the row shows the dash. 250 of 1000 gives 25.00%.
        var needed = session.MaxExp > 0 ? session.MaxExp : GameTables.MaxExp(session.Level);
        return needed > 0 ? $"{session.Exp * 100.0 / needed:0.00}%" : None;
    }

    /// <summary>
    /// Only these exact values have a title; a value between them, such as 25, gives the dash.
    /// </summary>
    private static string Rank(int position) => position switch
    {
        10 => "ศิษย์",
        20 => "สมาชิก",
        30 => "ผู้อาวุโส",
        40 => "รองเจ้าสำนัก",
        50 => "เจ้าสำนัก",
        _ => None,
    };

    private static string Reach(int weaponType, HeroStats stats)
    {
        const int Bow = 5, Darts = 6, Snowball = 8, Hammer = 9;
        // Bow and darts add a third of MinChub to the range of their first combo skill: 90 and 200
        // give 230. If that skill is not found, the guard fails and the dash is shown, as it is
        // for type 0, which Fill's caller gets without a world.
        return weaponType switch
        {
            Bow or Darts when GameTables.Skill(ComboRules.ComboMin(weaponType)) is { } blow => $"{stats.MinChub / 3 + blow.Range}",
            Snowball or Hammer => "1000",
            _ => None,
        };
    }

    /// <summary>
    /// The cast comes before the division, as whole numbers would turn 50 of 200 into 0 instead of
    /// 0.25. A maximum of 0 gives an empty bar.
    /// </summary>
    private static float Fraction(uint value, uint most) => most == 0 ? 0 : (float)value / most;

    private static string OrNone(string text) => text.Length > 0 ? text : None;
}
