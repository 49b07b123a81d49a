/*
 * Spawns groups of monsters at a game master's request and keeps them in called until they are
 * gone. Call checks the request and spawns, LeaveItem runs on a kill and may hand the winner the
 * chosen item, and Dismiss clears entries, on each tick for vanished bodies or at once for the
 * whole lot.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Monsters that a game master spawns. They do not respawn, and may drop an item that the game master chose.</summary>
public sealed class EventMonsterDesk(World world)
{
    /// <summary>
    /// The length is the sum of what Call reads: 2 + 1 + 2 + 1 + 3 * 4 + 2 + 2 + 4 = 26 bytes.
    /// </summary>
    private const int RequestLength = 26, Most = 600;

    private readonly Dictionary<Monster, (ushort Item, uint Percent)> called = [];

    public void Open()
    {
        world.GameMasters.OnBody(P.MP_CHEAT_EVENT_MONSTER_REGEN, RequestLength, (master, request) => master.Report(Call(request)));
        world.GameMasters.On<MSGBASE>(P.MP_CHEAT_EVENT_MONSTER_DELETE, (master, _) =>
        {
            Dismiss(all: true);
            master.Report(done: true);
        });
        world.Events.Killed += LeaveItem;
        world.Events.Ticked += _ => Dismiss(all: false);
    }

    private bool Call(ByteReader request)
    {
        var kind = world.GameData.Monster(request.U16());
        int count = request.U8();
        var map = world.Atlas.Find(request.U16());
        int channel = request.U8(); // from 1; 0 for all
        var middle = new Vector3(request.F32(), request.F32(), request.F32());
        float radius = request.U16();
        var drop = (request.U16(), request.U32());
        // Channel 3 selects index 2. A number beyond the last channel leaves the array empty,
        // which is refused below.
        var channels = Enumerable.Range(0, world.Channels).Where(one => channel == 0 || one == channel - 1).ToArray();
        var onMap = middle is { X: >= 0 and <= ushort.MaxValue, Z: >= 0 and <= ushort.MaxValue };
        // Checked before the first spawn, so a refusal leaves no half-made group. The limit counts
        // every channel: 100 monsters in 4 channels add 400.
        if (kind == null || map == null || !onMap || channels.Length == 0 || called.Count + count * channels.Length > Most) return false;

        foreach (var place in channels.Select(one => world.Place(map, one)))
            for (var i = 0; i < count; i++)
                called.Add(place.Spawn(kind, new Vector2(middle.X, middle.Z) + Spread(i, count) * radius), drop);
        return true;
    }

    /// <summary>Points that fill a circle of radius 1 evenly.</summary>
    private static Vector2 Spread(int index, int count)
    {
        const float GoldenAngle = 2.39996f;
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        // The square root gives each point the same share of area; without it they would crowd in
        // the middle. For a count of 4 the distances are about 0.35, 0.61, 0.79 and 0.94.
        return new Vector2(cos, sin) * MathF.Sqrt((index + 0.5f) / count);
    }

    private void LeaveItem(Hero winner, Monster monster)
    {
        // The entry stays after the kill; Dismiss drops it once the body is invisible.
        if (!called.TryGetValue(monster, out var drop) || drop.Item == 0) return;
        if (drop.Percent >= 100 || world.Chance.Hits(drop.Percent / 100.0)) winner.PickUp(Item.New(drop.Item));
    }

    /// <param name="all">Also removes living monsters; otherwise only those whose bodies have gone.</param>
    private void Dismiss(bool all)
    {
        // Modern .NET allows Remove while a Dictionary is enumerated, so the keys need no copy.
        // Adding here would throw.
        foreach (var monster in called.Keys)
        {
            if (!all && !monster.IsInvisible) continue;
            monster.Place?.Leave(monster);
            called.Remove(monster);
        }
    }
}
