using System.Numerics;
using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Every place that somebody has been to since the start, and the beat that keeps them alive.</summary>
/// <param name="mobDamage">Of every monster's blow; null leaves it to the tables.</param>
public sealed class World(Atlas atlas, Lore lore, int channels, int? mobDamage) : IDisposable
{
    private readonly PeriodicTimer beat = new(TimeSpan.FromMilliseconds(100));
    private readonly Dictionary<(ushort Map, int Channel), Place> places = [];

    public Atlas Atlas => atlas;
    public Lore Lore => lore;

    /// <summary>Each map stands once on every channel.</summary>
    public int Channels => channels;

    /// <summary>The world's clock, in ms.</summary>
    public long Now => NetClock.Now();

    public IEnumerable<Hero> Heroes => places.Values.SelectMany(place => place.Heroes);

    public Place Place(Atlas.Map map, int channel)
    {
        if (!places.TryGetValue((map.Number, channel), out var place)) places.Add((map.Number, channel), place = Settle(map, channel));
        return place;
    }

    /// <summary>Where a character logs in and rises again.</summary>
    public (Atlas.Map Map, Vector2 Spot) HomeOf(Character character) =>
        character.Home is { } home && atlas.Find(home.Map) is { } map ? (map, new(home.X, home.Z)) : (atlas.First, atlas.First.Start);

    /// <summary>What a player is shown before he chooses a channel of the map.</summary>
    public MSG_CHANNEL_INFO DescribeChannels(Atlas.Map map)
    {
        var list = new MSG_CHANNEL_INFO { wMoveMapNum = map.Number, Count = (byte)channels };
        for (int i = 0; i < channels; i++)
        {
            list.PlayerNum[i] = (ushort)places.Values.Where(place => place.Channel == i).Sum(place => place.Heroes.Count);
            list.RegenRate[i] = list.DropRate[i] = list.ExpRate[i] = list.AbilityExpRate[i] = list.MoneyRate[i] = 1;
        }
        return list;
    }

    /// <summary>Ends when the world is disposed.</summary>
    public async Task Live()
    {
        while (await beat.WaitForNextTickAsync())
        {
            foreach (var place in places.Values)
            {
                try
                {
                    place.Beat(Now);
                }
                catch (Exception e)
                {
                    Log.Error($"[server] map {place.Map.Number}", e);
                }
            }
        }
    }

    public void Dispose() => beat.Dispose();

    private Place Settle(Atlas.Map map, int channel)
    {
        var place = new Place(map, channel);
        foreach (var home in map.Homes)
        {
            if (lore.Monster(home.Monster) is not { } kind) continue;
            var at = map.Obstacles.Free(home.At);
            place.Enter(new Monster(place.NewId(), kind, at, mobDamage) { Walk = Walk.Standing(at) }, Now);
        }
        return place;
    }
}
