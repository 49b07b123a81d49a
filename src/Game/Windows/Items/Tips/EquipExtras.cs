/*
 * Appends sections to a gear tooltip from table rows that static indexes find by key.
 * QualityEntries and UniqueLines add nothing when their row is missing, while Stones writes its
 * count line in any case. SetBonus goes through the whole set table, since one set has a row for
 * each number of pieces that it rewards. Columns and message numbers are paired by position, so a
 * change to the one needs a change to the other.
 */
using VQ.Game.Sync;
using VQ.Net;
using static VQ.Game.Windows.TipLines;

namespace VQ.Game.Windows;

/// <summary>The sections of a gear tooltip that come from other tables: quality, stones, set and unique options.</summary>
internal static class EquipExtras
{
    private const int God = 4;
    private const int Pieces = 36;

    private static readonly Color setOn = Color.Bytes(29, 193, 18), setOff = Color.Bytes(170, 170, 170);
    private static readonly Color asleep = Color.Bytes(187, 187, 187);
    /// <summary>
    /// Listed in pairs because the numbers don't run in step: column 8 has message 388 and column 9
    /// has 387.
    /// </summary>
    private static readonly (int Column, int Msg)[] setStats = [(3, 382), (4, 383), (5, 384), (6, 385), (7, 386), (8, 388), (9, 387)];
    /// <summary>
    /// The place in this array selects the message, 1611 plus the index. Column 19 stands third and
    /// so gets 1613; moving an entry would relabel the values.
    /// </summary>
    private static readonly int[] uniqueColumns = [6, 7, 19, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18];

    private static readonly RowIndex<(int, int, int)> qualities =
        new("setitem_Quality", static row => row.Length > 34 ? (row.Int(1), row.Int(2), row.Int(3)) : null);

    private static readonly RowIndex<(int, int)> sets =
        new("setitem_opt", static row => IsSetRow(row) ? (row.Int(1), row.Int(Pieces)) : null);

    /// <summary>
    /// Column 19 is the highest that UniqueLines reads, hence the length check. Of several rows for
    /// one item, the last counts.
    /// </summary>
    private static readonly RowIndex<int> uniques =
        new("UniqueItemOptionList", static row => row.Length > 19 ? row.Int(0) : null, lastWins: true);

    public static void QualityEntries(TipLines lines, ITEMBASE own)
    {
        var quality = own.ItemQuality;
        var entry = own.ItemEntry1;
        var awakening = own.ItemEntry2;
        // Quality indexes the text arrays below, so values outside 0 to 4 have to leave here.
        if (quality is < 0 or > God || entry < 0 || awakening < 0 || qualities.Find((quality, entry, awakening)) is not { } row) return;
        var color = TipColor.Quality(quality);
        if (row.Float(5) != 0) lines.Add(ItemDb.Printf(EquipTexts.QRare[quality], row.Float(5)), color);
        // The top quality shows its entry in any case, those from 1 to 3 only while awakening is
        // 0. Quality 2 with entry 3 takes the third text of QEntry[1] and the value in column 5 +
        // 3 = 8.
        if (quality == God || quality > 0 && awakening == 0) Entry(EquipTexts.QEntry[quality - 1], entry, 5);
        if (quality != God) return;
        if (awakening == 0) lines.Add(EquipTexts.QAsleep, asleep);
        else Entry(EquipTexts.QAwake, awakening, 16);

        void Entry(string[] texts, int number, int columnBefore)
        {
            // Number 0, a number without a text and a value of 0 add no line.
            if (number >= 1 && number <= texts.Length && row.Int(columnBefore + number) != 0)
                lines.Add(ItemDb.Printf(texts[number - 1], row.Int(columnBefore + number)), color);
        }
    }

    /// <param name="sockets">0 for none, 1 for an empty one, else the stone's item.</param>
    public static void Stones(TipLines lines, uint[] sockets)
    {
        lines.Gap();
        // Filled sockets, then all that exist: 0, 1 and a stone give 1 and 2.
        lines.Add(M(2666, sockets.Count(static v => v > 1), sockets.Count(static v => v != 0)), TipColor.Default);
        foreach (var socket in sockets)
            if (socket > 1 && ItemDb.Get((int)socket) is { } stone) lines.Text(stone.TooltipIdx, TipColor.Description);
    }

    public static void SetBonus(TipLines lines, ItemInfo info, ItemSession? items)
    {
        // Counts worn positions, so two pieces of the same item count twice. Without a session it
        // stays 0.
        var worn = 0;
        for (var pos = ItemTable.WearStart; pos < ItemTable.WearEnd; pos++)
            if (items?.At(pos) is { } piece && ItemDb.Get(piece.InfoIdx)?.SetItemKind == info.SetItemKind) worn++;
        foreach (var row in Db.Get("setitem_opt")?.Rows ?? default)
        {
            if (!IsSetRow(row) || row.Int(1) != info.SetItemKind) continue;
            var need = row.Int(Pieces);
            lines.Add(M(1577, need), TipColor.Default);
            // Each row is judged by itself: with 3 pieces worn, the bonus for 2 is lit and the one
            // for 4 is grey.
            SetValues(lines, sets.Find((info.SetItemKind, need)) ?? row, worn >= need ? setOn : setOff);
        }
    }

    public static void UniqueLines(TipLines lines, ItemInfo info)
    {
        if (uniques.Find(info.Idx) is not { } row) return;
        lines.Gap();
        if (row.Int(4) == 1) lines.Add(M(1609), TipColor.Unique);
        else lines.Add(M(1610), TipColor.Enemy);
        for (var k = 0; k < uniqueColumns.Length; k++)
        {
            var v = row.Int(uniqueColumns[k]);
            // Zero means no such option; a negative value is shown in the enemy colour.
            if (v != 0) lines.Add(M(1611 + k, v), v > 0 ? TipColor.Unique : TipColor.Enemy);
        }
    }

    private static bool IsSetRow(TableRow row) => row.Length > 37;

    private static void SetValues(TipLines lines, TableRow row, Color color)
    {
        foreach (var (column, msg) in setStats) lines.Stat(msg, row.Int(column), color);
        Percents(10, 265);
        Range(21, 389);
        Range(23, 391);
        lines.Stat(390, row.Int(25), color);
        Percents(26, 392);
        lines.Stat(397, row.Int(31), color);
        Recovery(32, 1564, 1566);
        Recovery(34, 1565, 1567);

        void Percents(int column, int firstMsg)
        {
            // The table holds fractions, and the cast drops the rest: 0.125 is shown as 12.
            for (var k = 0; k < Elements.Count; k++)
                if (row.Float(column + k) != 0) lines.Percent(firstMsg + k, (int)(row.Float(column + k) * 100), color);
        }

        void Range(int column, int msg)
        {
            // One end is enough to show the range, so 0 and 5 give "0 ~ 5".
            if (row.Int(column) != 0 || row.Int(column + 1) != 0) lines.Add($"{M(msg)} {row.Int(column)} ~ {row.Int(column + 1)}", color);
        }

        // Takes two neighbouring columns, a fixed amount and then a rate as a fraction, each with
        // its own message.
        void Recovery(int column, int msg, int rateMsg)
        {
            if (row.Int(column) != 0) lines.Add(M(msg, row.Int(column)), color);
            if (row.Float(column + 1) != 0) lines.Add(M(rateMsg, (ushort)(int)(row.Float(column + 1) * 100)), color);
        }
    }
}
