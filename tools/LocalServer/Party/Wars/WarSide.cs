using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One party in a party war.</summary>
public sealed class WarSide(Party party, Hero master)
{
    public Party Party => party;
    public Hero Master => master;

    /// <summary>The members who were on the map when the lobby opened, and still are.</summary>
    public List<Hero> Present { get; } = [master];

    /// <summary>The members who have been chosen to fight.</summary>
    public List<Hero> Fighters { get; } = [];

    /// <summary>The fighters who have not died. A revived fighter stays out.</summary>
    public List<Hero> Standing { get; } = [];

    public bool Locked { get; set; }

    public void Tell(int protocol, IWireStruct body)
    {
        foreach (var hero in Present) hero.Send(MP.PARTYWAR, protocol, body);
    }

    public void Lose(Hero hero)
    {
        Present.Remove(hero);
        Fighters.Remove(hero);
        Standing.Remove(hero);
    }
}
