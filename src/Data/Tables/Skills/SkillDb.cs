/*
 * Keeps skill and effect rows by key and turns one into a SkillInfo or SkillFxInfo when it is
 * asked for, while the smaller tables are copied into dictionaries and sets. The table set drives
 * the loading: Ensure runs it, and Build then fills the stores through BuildOptions, BuildSkills
 * and BuildEffects. Lookups only read these shared stores, so before Build has run they give null,
 * 0 or a substitute text. Build empties each store before filling it, which lets it run again
 * without old rows staying behind.
 */
using System.Collections;
using VQ.Net;

namespace VQ.Data;

/// <summary>
/// Skills with all their values, the effects they show, the books that teach and change them, and special states.
/// Loaded once, a table a frame; main thread only.
/// </summary>
public static partial class SkillDb
{
    /// <summary>
    /// Build looks its tables up by these names, so a table that it starts to read belongs in this
    /// list too.
    /// </summary>
    private static readonly TableSet tables = new(
        Build,
        "SkillList", "SAT", "StateInfo", "JobSkillList", "SkillOptionList", "SkillchangeList", "skill_fx", "buf_msg",
        "itemlist", "PartyPlustimeInfo", "basic_fx", "effect_list", "DragonEffect", "setitem_opt", "TacticStartInfo",
        "Suryundata", "SuryunMonster", "SuryunLevelChange");

    private static readonly LazyRows<int, SkillInfo> skills = new(Make);
    private static readonly LazyRows<string, SkillFxInfo> fx = new(SkillFxInfo.From, StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// Kept apart from the skills because Make joins the two only when a skill is made.
    /// </summary>
    private static readonly Dictionary<int, (int Male, int Female)> motionMs = [];
    private static readonly Dictionary<int, int[]> states = [];
    private static readonly Dictionary<int, string> buffNames = [];
    private static readonly Dictionary<int, int> changedSkills = [], bookOf = [];
    private static readonly HashSet<int> hwa = [], geuk = [];

    /// <inheritdoc cref="TableSet.Ready"/>
    public static bool Ready => tables.Ready;

    public static int Count => skills.Count;

    public static int FxCount => fx.Count;

    public static IEnumerator Ensure() => tables.Ensure();

    public static SkillInfo? Get(int idx) => skills.Get(idx);

    /// <summary>
    /// An unknown skill is named by its number, so 123 gives "#123".
    /// </summary>
    public static string Name(int idx) => Get(idx)?.Name ?? $"#{idx}";

    /// <summary>The skill that takes a base skill's place, 0 for none.</summary>
    public static int ChangedSkill(int baseSkill) => changedSkills.GetValueOrDefault(baseSkill);

    /// <summary>The book that teaches a skill, 0 for none.</summary>
    public static int BookOf(int skillIdx) => bookOf.GetValueOrDefault(skillIdx);

    /// <summary>The side whose job skill it is: 1 or 2, 0 for neither.</summary>
    public static int StageSide(int skillIdx) => hwa.Contains(skillIdx) ? 1 : geuk.Contains(skillIdx) ? 2 : 0;

    /// <summary>A special state's five numbers, among them its icon (0), cooldown (3) and duration (4) in milliseconds.</summary>
    public static int[]? State(int state) => states.GetValueOrDefault(state);

    public static string BuffName(int icon) => buffNames.GetValueOrDefault(icon, "");

    public static SkillFxInfo? Fx(string? effectName) => string.IsNullOrEmpty(effectName) ? null : fx.Get(effectName);

    /// <summary>Reads "1:10;2:20" as pairs of numbers; pieces without a colon behind something are passed over.</summary>
    public static int[][] Pairs(string? s)
    {
        var pairs = new List<int[]>();
        foreach (var piece in (s ?? "").Split(';'))
        {
            var colon = piece.IndexOf(':');
            // The first colon splits the piece. "5:30" gives [5, 30], while "30" (colon at -1) and
            // ":30" (colon at 0) are dropped.
            if (colon > 0) pairs.Add([CellNumber.TruncatedInt(piece.AsSpan(0, colon)), CellNumber.TruncatedInt(piece.AsSpan(colon + 1))]);
        }
        return [.. pairs];
    }

    public static void Build()
    {
        changedSkills.Clear();
        // The first row for a base skill wins.
        foreach (var row in Db.Rows("SkillchangeList"))
            if (row.Length >= 3) changedSkills.TryAdd(row.TruncatedInt(0), row.TruncatedInt(2));

        BuildOptions();
        BuildSkills();
        BuildEffects();

        states.Clear();
        // Cell 0 is the key, so number i of a state comes from cell i + 1: the cooldown, number 3,
        // is cell 4. A later row replaces an earlier one.
        foreach (var row in Db.Rows("StateInfo"))
            if (row.Length >= 6 && row.TruncatedInt(0) >= 1) states[row.TruncatedInt(0)] = row.TruncatedInts(1, 5);

        buffNames.Clear();
        foreach (var row in Db.Rows("buf_msg"))
            if (row.Length >= 2) buffNames[row.TruncatedInt(0)] = row[1];

        bookOf.Clear();
        // The kind is a set of bits, hence the mask. Cell 48 holds the skill taught, and the first
        // book listed for it stays.
        foreach (var row in Db.Rows("itemlist"))
            if ((row.TruncatedInt(4) & ItemKind.Mugong) != 0 && row.TruncatedInt(48) >= 1)
                bookOf.TryAdd(row.TruncatedInt(48), row.TruncatedInt(0));
    }

    private static void BuildSkills()
    {
        skills.Clear();
        // SkillInfo.From reads cells up to 148, so shorter rows are left out here.
        foreach (var row in Db.Rows("SkillList"))
            if (row.Length >= SkillInfo.Cells && row.TruncatedInt(0) >= 1) skills.AddFirst(row.TruncatedInt(0), row);

        motionMs.Clear();
        foreach (var row in Db.Rows("SAT"))
            if (row.Index > 0) motionMs[row.Int(0)] = (row.Int(1), row.Int(2)); // the first row is a header

        hwa.Clear();
        geuk.Clear();
        foreach (var row in Db.Rows("JobSkillList"))
        {
            var side = row[0] switch { "#HWAKUNG" => hwa, "#GEUKMA" => geuk, _ => null };
            // Skill numbers begin at cell 2; rows with any other tag have no side and are skipped.
            for (var c = 2; side != null && c < row.Length; c++) side.Add(row.TruncatedInt(c));
        }
    }

    private static void BuildEffects()
    {
        fx.Clear();
        foreach (var table in (string[])["skill_fx", "basic_fx"])
            foreach (var row in Db.Rows(table))
                if (row.Length >= 5) fx.AddFirst(row[0], row);

        EffectNums.Build(Db.Get("effect_list"));

        // Only the first row counts. If it is too short or starts with a slash, the session keeps
        // the values it has.
        if (Db.Rows("DragonEffect") is { Count: > 0 } rows && rows[0] is { Length: > 1 } dragon && !dragon[0].StartsWith('/'))
        {
            LiveMiscSession.DragonEffect = dragon[0];
            // Raised to at least 1 before the cast, as a negative number would turn into a huge
            // unsigned one.
            LiveMiscSession.DragonEffectMin = (uint)Math.Max(1, dragon.TruncatedInt(1));
        }
    }

    private static SkillInfo Make(int index, TableRow row)
    {
        var skill = SkillInfo.From(index, row);
        // Without a row in SAT the skill keeps its defaults, 10000 for men and 0 for women.
        if (motionMs.TryGetValue(index, out var ms)) (skill.SatMale, skill.SatFemale) = ms;
        return skill;
    }
}
