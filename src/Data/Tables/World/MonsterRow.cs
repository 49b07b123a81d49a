/*
 * Holds the values of one "monsterlist" row, read by cell position in From. BuildMonsters calls it
 * once for each kind above 0, and GameTables.Monster then hands the same object to every caller,
 * so a changed field is seen by all of them.
 */
namespace VQ.Data;

/// <summary>One kind of monster.</summary>
public sealed class MonsterRow
{
    public int Kind;
    public string Name = "";
    public int Level;
    public int MaxLife, MaxShield;
    public int RadiusCm, TallCm;
    public float Scale = 1;
    /// <summary>Speeds in centimetres a second.</summary>
    public float Walk, Run, Runaway;
    /// <summary>A plant or a stone that is gathered, not fought.</summary>
    public bool GatheringObject;
    /// <summary>Number of the sound it dies with.</summary>
    public string DeathSound = "";
    /// <summary>Groups of the drop list, 0 for none.</summary>
    public int[] DropGroups = new int[3];

    /// <summary>
    /// Used for every model that deathSounds doesn't list.
    /// </summary>
    private const string CommonDeathSound = "72";

    /// <summary>
    /// Keys must be in lower case, since From lowers the model's name before an exact lookup.
    /// </summary>
    private static readonly Dictionary<string, string> deathSounds = new(StringComparer.Ordinal)
    {
        { "l001.chx", "72" }, { "l001_b.chx", "77" }, { "l002.chx", "82" }, { "l003.chx", "93" }, { "l004.chx", "97" },
        { "l005.chx", "102" }, { "l006.chx", "112" }, { "l007.chx", "117" }, { "l007_b.chx", "122" }, { "l008_b.chx", "132" },
        { "l009.chx", "137" }, { "l010.chx", "142" }, { "l011.chx", "147" }, { "l012.chx", "152" }, { "l012_b.chx", "157" },
        { "l013.chx", "167" }, { "l014.chx", "172" }, { "l015.chx", "178" }, { "l016.chx", "187" }, { "l019.chx", "212" },
        { "l024.chx", "242" }, { "l028.chx", "267" }, { "l030.chx", "282" }, { "l036.chx", "337" }, { "l038.chx", "352" },
        { "l118.chx", "315" }, { "l119.chx", "317" }, { "l121.chx", "319" }, { "l122.chx", "321" }, { "l143.chx", "354" },
        { "m111.chx", "373" }, { "m112.chx", "305" }, { "m120.chx", "310" }, { "m123.chx", "325" }, { "m124.chx", "329" },
        { "m164.chx", "292" }, { "m165.chx", "297" }, { "m170.chx", "190" },
    };

    /// <summary>
    /// Expects a row whose kind was already checked. A scale of zero or less becomes 1, so that
    /// Scale is never 0 or negative.
    /// </summary>
    internal static MonsterRow From(TableRow row)
    {
        var model = row[6].ToLowerInvariant();
        var scale = row.Float(7);
        var monster = new MonsterRow
        {
            Kind = row.Int(0),
            Name = GameLanguage.KindName(row.Int(0), row[1]),
            Level = row.Int(3),
            Scale = scale > 0 ? scale : 1,
            RadiusCm = row.Int(10),
            MaxLife = row.Int(11),
            MaxShield = row.Int(12),
            TallCm = row.Int(14),
            Walk = row.Float(24),
            Run = row.Float(25),
            Runaway = row.Float(26),
            GatheringObject = model.StartsWith("skill_", StringComparison.Ordinal) || model is "l197.chx" or "l198.chx" or "l199.chx",
            DeathSound = deathSounds.GetValueOrDefault(model, CommonDeathSound),
        };
        // One number, behind the third group, switches all three.
        if (row.Int(58) >= 1)
            for (var k = 0; k < 3; k++)
                if (row.Int(51 + k) >= 1) monster.DropGroups[k] = row.Int(55 + k);
        // Each group also needs its own switch, in cells 51 to 53. With cell 58 at 1, switches 1,
        // 0, 1 and groups 10, 20, 30, the result is 10, 0, 30. Places stay 0 when switched off,
        // and MonsterLoot passes over groups numbered 0 or less, so they yield no loot.
        return monster;
    }
}
