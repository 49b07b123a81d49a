using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One map on one channel, with everything on it. Players on it see what is near them.</summary>
public sealed class Place(Atlas.Map map, int channel)
{
    // Something that walks along the border of sight should not come and go.
    private const float SightBegins = 10_000; // cm
    private const float SightEnds = 12_000; // cm

    private readonly List<Being> beings = [];
    private readonly List<Hero> heroes = [];

    public Atlas.Map Map => map;
    public int Channel => channel;
    public IReadOnlyList<Hero> Heroes => heroes;

    public void Enter(Being being, long now)
    {
        being.Place = this;
        beings.Add(being);
        if (being is Hero hero) heroes.Add(hero);
        Look(now, arriving: being);
    }

    public void Leave(Being being)
    {
        being.Place = null;
        beings.Remove(being);
        if (being is Hero hero)
        {
            heroes.Remove(hero);
            hero.InSight.Clear();
        }
        foreach (var witness in heroes) Lose(witness, being);
    }

    public void Beat(long now)
    {
        for (int i = beings.Count - 1; i >= 0; i--) beings[i].Live(now); // one may leave while it lives
        Look(now);
    }

    private void Look(long now, Being? arriving = null)
    {
        foreach (var hero in heroes)
        {
            var eye = hero.Walk.At(now);
            foreach (var being in beings)
            {
                if (being == hero) continue;
                float distance = Vector2.Distance(eye, being.Walk.At(now));
                if (distance > SightEnds) Lose(hero, being);
                else if (distance < SightBegins && hero.InSight.Add(being))
                {
                    var (protocol, body) = being.Introduce(now, being == arriving);
                    hero.Send(MP.USERCONN, protocol, body);
                }
            }
        }
    }

    private static void Lose(Hero hero, Being being)
    {
        if (hero.InSight.Remove(being)) hero.Send(MP.USERCONN, P.MP_USERCONN_OBJECT_REMOVE, new MSG_DWORD { dwData = being.Id });
    }
}
