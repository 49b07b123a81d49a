using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One map on one channel, with everything on it. Players on it see what is near them.</summary>
public sealed class Place(World world, Atlas.Map map, int channel)
{
    // Something that walks along the border of sight should not come and go.
    private const float SightBegins = 10_000; // cm
    private const float SightEnds = 12_000; // cm

    private const uint FirstId = 0x1000_0000; // far above those of the accounts' book, and below the clients' own
    private const long JustArrived = 1_000; // ms

    private readonly List<Being> beings = [];
    private readonly List<Hero> heroes = [];
    private readonly Dictionary<Character, Vector2> lost = [];
    private uint lastId = FirstId;

    public World World => world;
    public Atlas.Map Map => map;
    public int Channel => channel;
    public IReadOnlyList<Hero> Heroes => heroes;
    public IEnumerable<Monster> Monsters => beings.OfType<Monster>();

    /// <summary>A copy of the map for some heroes only. Players log in here only if it <see cref="TakesBack"/> them.</summary>
    public bool IsInstance { get; init; }

    /// <summary>Players who lose their connection here log in here again, for as long as the instance is open.</summary>
    public bool TakesBack { get; init; }

    /// <summary>A new id on this map, for something that clients are told of, such as a monster or the use of a skill.</summary>
    public uint NewId() => ++lastId;

    public IEnumerable<T> All<T>() where T : Being => beings.OfType<T>();

    /// <summary>The object with this id on this map; null if there is none.</summary>
    public Being? Find(uint id) => beings.Find(being => being.Id == id);

    /// <summary>The nearest hero that a monster may attack by itself.</summary>
    public Hero? Nearest(Vector2 spot, float within, long now)
    {
        Hero? nearest = null;
        foreach (var hero in heroes)
        {
            var distance = Vector2.Distance(spot, hero.Walk.At(now));
            if (distance <= within && !hero.Dead && !hero.Hidden && !hero.IsIgnoredByMonsters)
            {
                nearest = hero;
                within = distance;
            }
        }
        return nearest;
    }

    /// <summary>Whether no other being stands within <paramref name="room"/> cm of the spot or is on its way there.</summary>
    public bool IsFree(Vector2 spot, float room, Being? who = null)
    {
        foreach (var being in beings)
            if (being != who && !being.IsInvisible && Vector2.Distance(spot, being.Walk.End) < room) return false;
        return true;
    }

    /// <summary>Adds a monster at the free spot that is nearest to its home.</summary>
    public Monster Spawn(MonsterKind kind, Vector2 home)
    {
        var at = map.Obstacles.Free(home);
        var monster = new Monster(NewId(), kind, at, world.Options.MobDamage) { Walk = Walk.Standing(at) };
        Enter(monster, world.Now);
        return monster;
    }

    public void Enter(Being being, long now)
    {
        being.Place = this;
        being.Since = now;
        beings.Add(being);
        if (being is Hero hero)
        {
            heroes.Add(hero);
            lost.Remove(hero.Character);
        }
        UpdateSight(now);
    }

    /// <summary>Remembers where a player lost the connection, if this instance takes players back.</summary>
    public void RememberLostPlayer(Hero hero)
    {
        if (TakesBack) lost[hero.Character] = hero.Walk.At(world.Now);
    }

    /// <summary>No hero is here, but a player who lost the connection may come back.</summary>
    public bool AwaitsReturn => heroes.Count == 0 && lost.Count > 0;

    /// <summary>Where a character whose player lost the connection here logs in again; null for any other.</summary>
    public Vector2? SpotOf(Character character) => lost.TryGetValue(character, out var spot) ? spot : null;

    public void Leave(Being being)
    {
        being.Place = null;
        beings.Remove(being);
        if (being is Hero hero)
        {
            heroes.Remove(hero);
            hero.InSight.Clear();
        }
        foreach (var witness in heroes) RemoveFromSight(witness, being);
    }

    /// <summary>Removes an object from all clients that see it and sends it again. For changes that no other message reports.</summary>
    public void RefreshForWitnesses(Being being)
    {
        foreach (var witness in heroes) RemoveFromSight(witness, being);
        UpdateSight(world.Now);
    }

    /// <summary>A map without players is not updated.</summary>
    public void Tick(long now)
    {
        if (heroes.Count == 0) return;
        for (var i = beings.Count - 1; i >= 0; i--)
            if (i < beings.Count) beings[i].Tick(now); // some may leave while one lives
        UpdateSight(now);
    }

    private void UpdateSight(long now)
    {
        foreach (var hero in heroes)
        {
            var eye = hero.Walk.At(now);
            foreach (var being in beings)
            {
                if (being == hero || being.Unlisted) continue;
                var distance = Vector2.Distance(eye, being.Walk.At(now));
                if (distance > SightEnds || being.IsInvisible || being is Pet pet && pet.IsHiddenFrom(hero)) RemoveFromSight(hero, being);
                else if (distance < SightBegins && hero.InSight.Add(being))
                {
                    var (protocol, body) = being.AppearanceMessage(now, now - being.Since < JustArrived);
                    hero.Send(MP.USERCONN, protocol, body);
                }
            }
        }
    }

    private static void RemoveFromSight(Hero hero, Being being)
    {
        if (hero.InSight.Remove(being)) hero.Send(MP.USERCONN, P.MP_USERCONN_OBJECT_REMOVE, new MSG_DWORD { dwData = being.Id });
    }
}
