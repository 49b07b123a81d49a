using VQ.Data;

namespace VQ.SampleContent;

/// <summary>The iron giant that a hero can ride.</summary>
internal static class Titans
{
    private const int ColossusKind = 1;

    public static readonly Item[] Items =
    [
        new(45_000, "ใบเรียกยักษ์เหล็ก", ItemKind.TitanPaper, ItemIcon.Titan) { PetKind = ColossusKind, PetGrade = 1, About = "ลงชื่อแล้วมันจะจำเจ้าของ" },
    ];

    /// <summary>Three blocks of 24 columns, one for each grade.</summary>
    public static IEnumerable<Row> Kinds()
    {
        const int Columns = 76;
        yield return new Row(Columns) { [0] = "kind", [1] = "name" };
        var row = new Row(Columns) { [0] = ColossusKind, [1] = "ยักษ์เหล็กเฝ้าประตู", [3] = "TITANFACE01.MOD" };
        for (var grade = 0; grade < 3; grade++)
        {
            // Four speeds in cm a second, height as a factor and in cm, life and power, its blows, then how long it takes to come, in ms.
            var block = 4 + 24 * grade;
            row.Put(block + 1, 420 + 20 * grade, 560 + 20 * grade, 640 + 20 * grade, 720 + 20 * grade);
            row[block + 5] = 1 + 0.1 * grade;
            row[block + 6] = 320;
            row.Put(block + 7, 10_000 + 5_000 * grade, 5_000 + 2_500 * grade);
            row.Put(block + 9, 10, 300, 240 * (grade + 1), 320 * (grade + 1), 0, 0, 160 * (grade + 1));
            row[block + 23] = 7_000;
        }
        yield return row;
    }

    /// <summary>The life that calling one needs, in per cent, and how long it stays away, in ms.</summary>
    public static IEnumerable<Row> Rules() =>
    [
        Row.Of("#MASTER_LIFERATE_FOR_TITANCALL", 30), Row.Of("#TITAN_RECALL_VALID_TIME_GENERAL", 60_000),
        Row.Of("#TITAN_RECALL_VALID_TIME_SEAL", 60_000), Row.Of("#TITAN_RECALL_VALID_TIME_ZEROFUEL", 300_000),
    ];
}
