using System.Globalization;
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Grants a formation's buff to the master of a party or guild and to the members that the master names.</summary>
public sealed class FormationDesk(World world)
{
    private const int Minutes = 30;
    private const uint TooFew = 1, NoGroup = 3; // why none starts
    private const long Listens = 2_000; // ms after an entry until the client reads markers

    private sealed class Told
    {
        public bool Marker;
    }

    public void Open(Routes<Hero> routes)
    {
        world.Commands.On("kk", Start);
        routes.On<SEND_TACTIC_START>(MP.TACTIC, P.MP_TACTIC_START_SYN, Confirm);
        world.Orders.On("formationend", (hero, _) => End(hero));
        world.Events.Ticked += Tick;
    }

    /// <param name="arguments">1 for the guild or 0, the formation, then the members' ids in hexadecimal.</param>
    private void Start(Hero master, CommandArguments arguments)
    {
        var guild = arguments.Int(0) == 1;
        var formation = Formation.Find(arguments.Int(1));
        var group = guild ? LedGuild(master) : master.LedParty()?.Heroes(world);
        if (group == null || formation == null || !guild && !Formation.PartyForms.Contains(formation))
        {
            Refuse(master, NoGroup);
            return;
        }
        var named = arguments.Rest(2).Split(' ');
        var others = group.Where(hero => hero != master && named.Contains(hero.Id.ToString("x", CultureInfo.InvariantCulture)));
        Hero[] members = [master, .. others.Take((guild ? Formation.GuildMost : Formation.PartyMost) - 1)];
        if (members.Length < (guild ? Formation.GuildLeast : Formation.PartyLeast)) Refuse(master, TooFew);
        else foreach (var member in members) Grant(member, formation);
    }

    private IEnumerable<Hero>? LedGuild(Hero master) =>
        master.GuildRank() == GuildSession.Master && master.Guild() is { } guild ? world.HeroesOf(guild) : null;

    // The command before it has done everything, or has been refused: so the tactic is over as soon as it begins.
    private static void Confirm(Hero hero, SEND_TACTIC_START request)
    {
        if (FormationBuff.Of(hero.Character).Number != request.TacticID) return;
        var tactic = new MSG_DWORD { dwObjectID = hero.Id, dwData = hero.Place!.NewId() };
        hero.Send(MP.TACTIC, P.MP_TACTIC_START_ACK, tactic);
        hero.Send(MP.TACTIC, P.MP_TACTIC_EXECUTE, tactic);
    }

    private static void Grant(Hero hero, Formation formation)
    {
        var buff = FormationBuff.Of(hero.Character);
        buff.Number = formation.Number;
        buff.Until = DateTimeOffset.UtcNow.AddMinutes(Minutes);
        hero.RecalculatePowers();
        Remind(hero);
    }

    // Clients add some of the bonuses to the hero's record themselves, and each entry brings a new record.
    private static void Remind(Hero hero)
    {
        var buff = FormationBuff.Of(hero.Character);
        var minutes = (int)Math.Ceiling((buff.Until - DateTimeOffset.UtcNow).TotalMinutes);
        hero.States.Of<Told>().Marker = true;
        if (buff.Formation() is { } formation)
            hero.Signal($"{Formation.Marker}1|{formation.Number}|{minutes}|{string.Join('|', formation.Bonuses)}");
    }

    private void Tick(long now)
    {
        foreach (var hero in world.Heroes)
        {
            if (FormationBuff.Of(hero.Character) is not { Number: not 0 } buff || now - hero.Since < Listens) continue;
            if (buff.Until <= DateTimeOffset.UtcNow) End(hero);
            else if (!hero.States.Of<Told>().Marker) Remind(hero);
        }
    }

    private static void End(Hero hero)
    {
        FormationBuff.Of(hero.Character).Number = 0;
        hero.RecalculatePowers();
        hero.Signal(Formation.Marker + "0");
    }

    private static void Refuse(Hero hero, uint why) =>
        hero.Reply(MP.TACTIC, P.MP_TACTIC_START_NACK, why);
}
