/*
 * Reads a formation marker from the chat signal, writes the bonuses into the hero's record and
 * tells the player in a chat line. The record holds sums, so the last bonuses are remembered and
 * only the difference is added; an inactive marker counts as all zeros and so takes them out
 * again.
 */
using System.Globalization;
using System.Text;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The buff of a formation: the server tells it in a marker, and four of its bonuses go into the hero's record.</summary>
public sealed class FormationBuff(GameSystems hub)
{
    private const int MinutesField = 2, FirstBonusField = 3, LongestLine = 219;

    /// <summary>
    /// The order is that of the marker's fields: entry i shows field i + 3, and FormationBonus
    /// indexes the same array.
    /// </summary>
    private static readonly string[] entries =
    [
        "EXP +{0}%", "เงิน +{0}%", "ดรอป +{0}%", "เลือด +{0}%", "ปราณ +{0}%", "ฟื้นฟู +{0}", "โจมตี +{0}", "ป้องกัน +{0}%", "คริ +{0}",
        "ว่องไว +{0}", "เกราะ +{0}",
    ];

    private int[] applied = new int[entries.Length];
    private SHOPITEMOPTION? appliedTo;

    public void KaikonMarker(string marker)
    {
        if (!marker.StartsWith(Formation.Marker, StringComparison.Ordinal)) return;
        var fields = marker[Formation.Marker.Length..].Split('|');
        var active = Field(0) != 0;
        int[] bonuses = [.. Enumerable.Range(FirstBonusField, entries.Length).Select(i => active ? Field(i) : 0)];
        if (hub.Game?.World?.Hero is { } hero) Apply(hero.ShopItemOption, bonuses);
        hub.SystemLine(active ? Describe(Field(MinutesField), bonuses) : "[ค่ายกล] บัฟค่ายกลหมดเวลาแล้ว");

        int Field(int i) => i < fields.Length ? (int)ItemLinkText.Atoi(fields[i]) : 0;
    }

    private static string Describe(int minutes, int[] bonuses)
    {
        var line = new StringBuilder($"[ค่ายกล] ได้รับบัฟ {minutes} นาที: ");
        foreach (var (i, bonus) in bonuses.Index())
            if (bonus > 0 && line.Length <= LongestLine) line.AppendFormat(CultureInfo.InvariantCulture, entries[i], bonus).Append(' ');
        return line.ToString();
    }

    private void Apply(SHOPITEMOPTION option, int[] bonuses)
    {
        if (option != appliedTo) Array.Clear(applied); // each entry brings a record without them
        // From 5 to 8 this adds 3. Falling bonuses wrap in the unsigned casts: -5 becomes 251 as a
        // byte, and adding that to a byte takes 5 away.
        option.RegistPhys += (sbyte)Change(FormationBonus.Defence);
        option.Critical += (ushort)Change(FormationBonus.Critical);
        option.KyungGongSpeed += (byte)Change(FormationBonus.Speed);
        option.ComboDamage += (sbyte)Change(FormationBonus.Attack);
        applied = bonuses;
        appliedTo = option;
        hub.InvalidateItems();

        int Change(FormationBonus bonus) => bonuses[(int)bonus] - applied[(int)bonus];
    }
}
