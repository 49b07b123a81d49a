/*
 * Builds the sample's data tables once per test process and starts servers on them. Servers,
 * lookups and tests that read the game data share one temporary folder, which is made on first
 * use. StartServer without arguments adds a small world of a village and a field.
 */
using System.Numerics;
using VQ.Data;
using VQ.Net.Tests;
using VQ.SampleContent;

namespace VQ.LocalServer.Tests;

/// <summary>The sample's tables, in a town where all people stand within reach.</summary>
public static class SampleTables
{
    public const int Healer = 74, Keeper = 79, Field = 19;

    private static readonly Vector2 square = new(5_000, 5_000);

    /// <summary>
    /// The jobs must finish before the path is handed out, as they fill the "packaged" folder that
    /// readers open. The whole folder is deleted when the process exits.
    /// </summary>
    private static readonly Lazy<TableFolder> tables = new(static () =>
    {
        var folder = Directory.CreateTempSubdirectory("vq-tables-");
        AppDomain.CurrentDomain.ProcessExit += (_, _) => folder.Delete(recursive: true);
        foreach (var job in new TableFiles().Jobs(new(folder.FullName))) job.Do();
        return new(Path.Combine(folder.FullName, "packaged"));
    });

    /// <summary>
    /// Answers come from the same tables that the server reads. An id that they don't contain gives
    /// 0 or false, not an exception.
    /// </summary>
    private static readonly Lazy<FakeLookups> lookups = new(static () =>
    {
        var gameData = ReadGameData();
        return new()
        {
            ItemKindOf = id => gameData.Item(id)?.Kind ?? 0,
            IsStackable = id => gameData.Item(id) is { } kind && ItemRules.IsStackable(kind),
            IsSingleUseShopItem = id => gameData.Item(id)?.ItemType == MallBag.UsedUp,
            RemoveOnShopExpiry = id => gameData.Item(id)?.ItemType == MallBag.Expires,
            SiegeMap = WarFixture.Castle,
        };
    });

    /// <summary>What the game would tell its sessions.</summary>
    public static FakeLookups Lookups => lookups.Value;

    public static GameData ReadGameData() => GameData.Read(tables.Value);

    public static TestServer StartServer(Atlas atlas, bool testRuns = true) =>
        new(new() { TestRuns = testRuns, Tables = tables.Value, Atlas = atlas });

    public static TestServer StartServer()
    {
        Atlas.Person[] people =
            [new(Healer, 5, square, Job.Sells), new(Keeper, 4, square, Job.KeepsGoods), new(77, 13, square, Job.HuntsKillers)];
        var town = new Atlas.Map(17, Village: true, square) { People = people };
        return StartServer(new([town, new(Field, Village: false, new(9_000))], []));
    }
}
