/*
 * Tests how tables are parsed, loaded, shared and read from disk. TableFiles stands in for the
 * file store, recording requested paths and logged lines, and Run drives a loading routine to its
 * end. Db is static, so each case clears it first. Several tests count requests to show that
 * loaded tables are reused while failed ones are asked for again.
 */
using VQ.Engine;
using static VQ.Data.Tests.TableFiles;

namespace VQ.Data.Tests;

public sealed class DbTests : IDisposable
{
    private readonly TableFiles files = new();

    public DbTests() => Db.Clear();

    public void Dispose() => files.Dispose();

    /// <summary>
    /// Only quoted cells inside rows of "data" count, so the bare 2 vanishes and x moves up to
    /// column 1. An empty row is kept, an unfinished one is dropped, and an opening bracket inside
    /// a row starts a new one. A blank between "data": and its bracket yields no rows at all.
    /// </summary>
    [Theory]
    [InlineData("""{"x":"[","data":[["1",2,"x"],[],["a\"b\\c\u0e01\n\/\b"]],"more":[["no"]]}""", "1|x;;a\"b\\cก\n/b")]
    [InlineData("""{"data":["stray",["lost",["kept" , "ก ข"] ]""", "kept|ก ข")]
    [InlineData("""{"data":[["whole"],["cut","of""", "whole")]
    [InlineData("""{"data": [["1"]]}""", null)]
    public void Quoted_cells_become_rows_and_the_rest_is_passed_over(string json, string? expected)
    {
        var table = Db.Parse("T", json);
        var rows = new List<string>();
        foreach (var row in table.Rows) rows.Add(string.Join('|', Enumerable.Range(0, row.Length).Select(col => row[col])));
        // No rows and a single empty row would both join to an empty string, so null marks the
        // first.
        Assert.Equal(expected, rows.Count == 0 ? null : string.Join(';', rows));
    }

    /// <summary>
    /// Int accepts whole numbers that fit and otherwise gives 0. TruncatedInt also reads fractions
    /// and exponents, cuts them and stops at the largest int, so 4000000000 gives int.MaxValue. A
    /// comma is no decimal sign and a Thai digit no number, whatever the machine's culture.
    /// </summary>
    [Theory]
    [InlineData("7", 7, 7, 7)]
    [InlineData(" -7 ", -7, -7, -7)]
    [InlineData("12.5", 0, 12, 12.5)]
    [InlineData("-1e3", 0, -1000, -1000)]
    [InlineData("4000000000", 0, int.MaxValue, 4e9)]
    [InlineData("1,5", 0, 0, 0)]
    [InlineData("๑", 0, 0, 0)]
    [InlineData("", 0, 0, 0)]
    [InlineData("\\u0031\\u0032", 12, 12, 12)]
    public void Numbers_read_alike_on_every_machine(string cell, int strict, int whole, float fraction)
    {
        var table = Db.Parse("T", Json(cell));
        Assert.Equal((strict, whole, fraction), (table.Int(0, 0), table.TruncatedInt(0, 0), table.Float(0, 0)));
        // A column beyond the row's end reads as 0 or empty text and does not throw.
        Assert.Equal((0, ""), (table.Int(0, 1), table.Cell(0, 1)));
    }

    [Fact]
    public void A_table_is_read_once_and_found_in_any_case()
    {
        files["DbTestsOnce"] = Json("1|a", "2|b");
        // The two spellings name one table, so only the first may cause a request.
        Run(Db.Preload(["DbTestsOnce", "dbtestsonce"]));
        Assert.Equal(["db/DbTestsOnce.json"], files.Asked);
        Assert.Equal("DbTestsOnce", Db.Get("DBTESTSONCE")?.Name);
        Assert.Contains("DbTestsOnce=2", Db.Summary().Split(' '));
    }

    [Fact]
    public void Databases_asked_for_twice_are_loaded_once_also_when_the_first_to_ask_gives_up()
    {
        files["DbTestsSet"] = Json("1|a");
        var built = 0;
        var set = new TableSet(() => built++, "DbTestsSet", "DbTestsNone");
        // Both routines are under way at the same time, and together they may ask for each file
        // only once.
        using var second = new CoStepper(set.Ensure());
        using (var first = new CoStepper(set.Ensure()))
        {
            Assert.True(first.Step());
            Assert.True(second.Step());
            Assert.Equal(["db/DbTestsSet.json", "db/DbTestsNone.json"], files.Asked);
        }
        // The first routine was disposed in the middle of loading, so the second has to finish the
        // work alone. A table that does not exist must not keep the set from becoming ready.
        while (second.Step()) { }
        // A set that is ready must not run its build action again.
        Run(set.Ensure());
        Assert.Equal((1, true), (built, set.Ready));
    }

    [Theory]
    [InlineData("""{"data":[["\u12"]]}""")]
    [InlineData("""{"data":[["a\""")]
    [InlineData(null)]
    public void A_damaged_or_missing_table_is_named_and_tried_again_later(string? json)
    {
        if (json != null) files["DbTestsDamaged"] = json;
        Run(Db.Load("DbTestsDamaged"));
        Assert.Null(Db.Get("DbTestsDamaged"));
        Assert.Contains("[VQ] missing table DbTestsDamaged", files.Logged);
        Run(Db.Load("DbTestsDamaged"));
        // A failure is not remembered, so the second load asks for the file again.
        Assert.Equal(2, files.Asked.Count);
    }

    [Fact]
    public void Newborn_pets_join_the_item_list_unless_their_number_is_taken()
    {
        // Loading ItemList also brings in the newborn pets. Number 2 belongs to the robe and the
        // second 3 to the crane, so both later rows are refused and logged.
        files["ItemList"] = Json("1|sword", "2|robe");
        files["NewBornPetItems"] = Json("2|fox", "3|crane \\\"white\\\"", "3|crane again");
        Run(Db.Load("ItemList"));
        var items = Db.Get("itemlist")!;
        Assert.Equal(["sword", "robe", "crane \"white\""], Enumerable.Range(0, items.Rows.Count).Select(row => items.Cell(row, 1)));
        Assert.Equal(["[VQ] duplicate NewBorn summon item 2", "[VQ] duplicate NewBorn summon item 3"], files.Logged);
    }

    [Fact]
    public void Without_a_store_the_packaged_folder_is_read_and_never_left()
    {
        // The name holds a blank, a # and %41, which would be changed if the path were handled as
        // a URL.
        var root = Directory.CreateTempSubdirectory("vq 100%41 #1 ");
        try
        {
            Files.Backend = null;
            Files.StreamingRoot = Path.Combine(root.FullName, "data");
            Directory.CreateDirectory(Path.Combine(Files.StreamingRoot, "db"));
            File.WriteAllText(Path.Combine(Files.StreamingRoot, "db", "x.json"), "ก");
            // This file does exist one level above the root, so a null result below means the path
            // was refused, not that nothing was there.
            File.WriteAllText(Path.Combine(root.FullName, "secret"), "s");
            // Starting from empty text shows that the null was really delivered by the callback.
            string? read = "", outside = "", missing = "";
            Run(Files.ReadText("db/x.json", text => read = text));
            Run(Files.ReadText("../secret", text => outside = text));
            Run(Files.ReadText("db/y.json", text => missing = text));
            Assert.Equal(("ก", null, null), (read, outside, missing));
        }
        finally
        {
            Files.StreamingRoot = null;
            root.Delete(recursive: true);
        }
    }
}
