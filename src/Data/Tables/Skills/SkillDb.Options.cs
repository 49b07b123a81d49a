using VQ.Net;

namespace VQ.Data;

// Skill options: what a book with options adds to a skill. Values go by a code from 1 to 11.
public static partial class SkillDb
{
    private const int OptionCodes = 12;
    private const int RangeCode = 1, ManaRateCode = 2, LifeCode = 6, ManaCode = 7, ShieldCode = 8;

    private static readonly Dictionary<int, Option> options = [], optionOfBook = [];

    /// <summary>The option values of a book, by code; null for a book without.</summary>
    public static float[]? BookOptions(int itemIdx) => optionOfBook.GetValueOrDefault(itemIdx)?.Values;

    public static int OptionIndexOfBook(int itemIdx) => optionOfBook.GetValueOrDefault(itemIdx)?.Index ?? 0;

    public static int[]? OptionMeta(int index) => options.GetValueOrDefault(index)?.Meta;

    /// <summary>Centimetres that the option adds to a skill's range.</summary>
    public static int OptionRange(int index) => (int)Value(index, RangeCode);

    /// <summary>The part by which the option raises a skill's mana; negative ones lower it.</summary>
    public static float OptionManaRate(int index) => Value(index, ManaRateCode);

    /// <summary>Whether the hero can spare the life, mana and shield that the option takes.</summary>
    public static bool MeetsOptionMinimums(int index, WorldSession hero) =>
        hero.MaxLife >= -Value(index, LifeCode) && hero.MaxMana >= -Value(index, ManaCode) && hero.MaxShield >= -Value(index, ShieldCode);

    private static float Value(int index, int code) => options.GetValueOrDefault(index)?.Values[code] ?? 0;

    private static void BuildOptions()
    {
        options.Clear();
        optionOfBook.Clear();
        foreach (var row in Db.Rows("SkillOptionList"))
        {
            if (row.Length < 5) continue;
            var values = new float[OptionCodes];
            for (var c = 6; c < row.Length; c += 2)
            {
                var code = row.TruncatedInt(c - 1);
                if (code is >= 1 and < OptionCodes) values[code] = row.Float(c);
            }
            options[row.TruncatedInt(0)] = optionOfBook[row.TruncatedInt(4)] =
                new Option(row.TruncatedInt(0), row.TruncatedInts(1, 3), values);
        }
    }

    private sealed record Option(int Index, int[] Meta, float[] Values);
}
