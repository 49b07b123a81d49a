/*
 * Maps a scenario's name to a function that takes the running AutoTest and returns the routine to
 * play, together with a time limit for the whole run.
 */
using System.Collections;

namespace VQ.Game.AutoTests;

// All scenarios by their names.
public sealed partial class AutoTest
{
    private const float DefaultLimit = 240; // s
    private const string WellKnown = "front, world, portal, death, drop, nomap, patch, mapdl, update, chat, items, skills, quick, npc, shop, store, stage, dungeon, bossroom, uiskin";

    /// <summary>
    /// Ordinal comparison makes names case-sensitive: "World" doesn't find "world". Entries are set
    /// through the indexer, so a repeated name would silently replace the earlier entry instead of
    /// throwing.
    /// </summary>
    private static readonly Dictionary<string, Scenario> scenarios = new(StringComparer.Ordinal)
    {
        ["death"] = new(test => test.Death()),
        ["drop"] = new(test => test.Drop()),
        ["front"] = new(test => test.Front()),
        ["mapdl"] = new(test => test.MapDownload()),
        ["nomap"] = new(test => test.NoMap()),
        ["patch"] = new(test => test.Patch()),
        ["pcfront"] = new(test => test.PcFront()),
        ["reconnect"] = new(test => test.Reconnect()),
        ["update"] = new(test => test.AppUpdate()),
        ["world"] = new(test => test.World()),
    };

    /// <param name="Limit">Seconds for the whole run.</param>
    private sealed record Scenario(Func<AutoTest, IEnumerator> Play, float Limit = DefaultLimit);
}
