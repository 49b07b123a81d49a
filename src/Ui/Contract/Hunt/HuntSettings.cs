using System.Text.Json;
using System.Text.Json.Nodes;

namespace VQ.UiKit;

/// <summary>How one character hunts automatically. Names and order of the fields are those of the stored text.</summary>
public sealed class HuntSettings
{
    public const int Helpers = 23;
    public const int LeastBounty = 1000, MostBounty = 1_000_000;

    private static readonly JsonSerializerOptions format = new() { IncludeFields = true };

    /// <summary>Radius around the hunt's centre.</summary>
    public int metres = 50;

    // The fixed centre: its map, and its place in cm.
    public int map, x, z;
    public int reviveMinutes = 1;
    public bool fixedPoint, skipBoss, clearPath, revive, town, stopOnDeaths, joinParty, summonPet;
    public HuntRule[] attacks = [.. Enumerable.Range(2, 5).Select(slot => new HuntRule { slot = slot })];
    public HuntRule[] buffs = [.. Enumerable.Range(0, 5).Select(_ => new HuntRule { seconds = 60 })];

    /// <summary>Three for life, two for mana, two for the shield.</summary>
    public HuntRule[] potions = [Potion(65, 7), Potion(45, 7), Potion(20, 7), Potion(60, 8), Potion(30, 8), Potion(60, 9), Potion(30, 9)];
    public bool feedPet, useBuffItems, retaliate, closePkLoot, clearTrash, finishTarget, interruptRest;
    public int feedPercent = 100;
    public int interruptHits = 2;

    /// <summary>Revivals in one hunt; 0 for no limit.</summary>
    public int reviveLimit;
    public bool[] helpers = new bool[Helpers];
    public bool registerBounty;
    public int bountyPrice = LeastBounty;

    /// <summary>The healing helper is used below this share of life.</summary>
    public int tunaPercent = 75;

    /// <summary>The hero rests below these shares of life, mana and shield; 0 for never.</summary>
    public int[] restPercent = [0, 0, 0];

    /// <summary>Items that are thrown away.</summary>
    public List<int> trash = [];
    public HuntRule heal = new();

    /// <summary>What the text lacks, or has in another shape than this client writes, keeps its default.</summary>
    public static HuntSettings FromJson(string text)
    {
        if (text == "") return new();
        try
        {
            var settings = Overlay(JsonSerializer.SerializeToNode(new HuntSettings(), format)!, JsonNode.Parse(text));
            return settings.Deserialize<HuntSettings>(format)!;
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            Log.Warn($"[VQ] hunt: the stored settings can't be read, so the usual ones hold: {e.Message}");
            return new();
        }
    }

    public string ToJson() => JsonSerializer.Serialize(this, format);

    public void AddTrash(int item)
    {
        if (!trash.Contains(item)) trash.Add(item);
    }

    private static HuntRule Potion(int percent, int slot) => new() { percent = percent, slot = slot, seconds = 4 };

    private static JsonNode Overlay(JsonNode usual, JsonNode? stored) => (usual, stored) switch
    {
        (JsonObject fields, JsonObject given) =>
            new JsonObject(fields.Select(field => KeyValuePair.Create(field.Key, (JsonNode?)Overlay(field.Value!, given[field.Key])))),
        (JsonArray { Count: > 0 } items, JsonArray given) =>
            new JsonArray([.. items.Select((item, i) => Overlay(item!, i < given.Count ? given[i] : null))]),
        (JsonArray, JsonArray) or (JsonValue, JsonValue) => stored.DeepClone(),
        _ => usual.DeepClone(),
    };
}
