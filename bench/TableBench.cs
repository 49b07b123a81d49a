using System.Text;
using System.Text.Json;
using VQ.Data;

/// <summary>Tables of real size against the platform's own reader: time and memory to load, and bytes held afterwards.</summary>
internal static class TableBench
{
    private const int Rounds = 25;

    public static void Run()
    {
        Measure("items, 20,000 x 64", 20_000, 64);
        Measure("skills, 5,000 x 150", 5_000, 150);
    }

    private static void Measure(string what, int rows, int cols)
    {
        var json = Write(rows, cols);
        var bytes = Encoding.UTF8.GetBytes(json);
        var (platform, ours) = Cost.ByTurns(Rounds, () => JsonDocument.Parse(bytes).Dispose(), () => Db.Parse("bench", json));
        Figure.AtMost($"table load, {what}", ours / platform, 2);
        // Memory that the system has to find first can cost more time than the reading: the best round doesn't show that.
        var asked = (double)Cost.Bytes(() => Db.Parse("bench", json));
        Figure.AtMost($"memory asked for meanwhile, in times the text, {what}", asked / bytes.Length, 2);

        var before = GC.GetTotalMemory(forceFullCollection: true);
        var table = Db.Parse("bench", json);
        var held = GC.GetTotalMemory(forceFullCollection: true) - before;
        Figure.AtMost($"table size, {what}", (double)held / bytes.Length, 3);
        if (table.Rows.Count != rows) throw new InvalidOperationException($"{table.Rows.Count} of {rows} rows were read");
    }

    // Like the game's own lists: a name, then mostly zeros and a few numbers.
    private static string Write(int rows, int cols)
    {
        var random = new Random(1);
        var json = new StringBuilder("{\"data\":[");
        for (var row = 0; row < rows; row++)
        {
            json.Append(row == 0 ? "[" : ",[").Append($"\"{row + 1}\",\"ดาบมังกรหยก {row}\"");
            for (var col = 2; col < cols; col++)
                json.Append(",\"").Append(random.Next(3) == 0 ? random.Next(100_000) : 0).Append('"');
            json.Append(']');
        }
        return json.Append("]}").ToString();
    }
}
