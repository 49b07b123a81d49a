using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A party in the records that clients read, and the ways to its members.</summary>
public static class PartyWire
{
    /// <summary>The party that the hero is in; null for none.</summary>
    public static Party? Party(this Hero hero) => PartyBook.Of(hero.World).PartyOf(hero.Id);

    /// <summary>The party whose master the hero is; null for none.</summary>
    public static Party? LedParty(this Hero hero) => hero.Party() is { } party && party.Master == hero.Id ? party : null;

    /// <summary>The hero with this id; null while the character is on no map.</summary>
    public static Hero? FindHero(this World world, uint id) => world.Heroes.FirstOrDefault(hero => hero.Id == id);

    public static void Tell(this Party party, World world, int protocol, IWireStruct body, Hero? except = null)
    {
        foreach (var member in party.Heroes(world))
            if (member != except) member.Send(MP.PARTY, protocol, body);
    }

    public static void RefuseParty(this Hero hero, int protocol, uint code) =>
        hero.Reply(MP.PARTY, protocol, code);

    public static PARTY_ADDOPTION Options(this Party party) => new()
    {
        dwObjectID = party.Master,
        dwPartyIndex = party.Id,
        szTheme = party.Theme,
        wMinLevel = party.MinLevel,
        wMaxLevel = party.MaxLevel,
        bPublic = party.Public ? (byte)1 : (byte)0,
        wLimitCount = (ushort)party.Limit,
        bOption = party.LootRule,
    };

    public static PARTY_INFO Info(this Party party, World world) => new()
    {
        PartyIdx = party.Id,
        Members = [.. party.Slots.Select(id => Member(world, id))],
        Options = party.Options(),
    };

    public static PartyMember Member(World world, uint id)
    {
        if (id == 0 || world.Roster.Find(id) is not { } entry) return new();
        if (entry.Hero is { } hero) return Member(hero);
        return new() { Id = id, Name = entry.Character.Name, Level = entry.Character.Level, Online = entry.Online };
    }

    public static PartyMember Member(Hero hero)
    {
        var at = hero.Walk.At(hero.World.Now).ToWire();
        return new()
        {
            Id = hero.Id,
            Name = hero.Character.Name,
            Online = true,
            Level = hero.Character.Level,
            Life = Percent(hero.Life, hero.MaxLife),
            Mana = Percent(hero.Mana, hero.MaxMana),
            X = at.wx,
            Z = at.wz,
        };
    }

    // Rounded up: only the dead show an empty gauge.
    private static float Percent(uint have, uint most) => most == 0 ? 0 : MathF.Ceiling(100f * have / most);
}
