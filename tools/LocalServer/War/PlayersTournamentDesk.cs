using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What the pop-ups offer: one round of single combat among those who join, and a rally around a game master.</summary>
public sealed class PlayersTournamentDesk(World world)
{
    private const uint Arena = 30;
    private const int Undecided = 2;
    private const long TimeToEnter = 60_000, TimeToLeave = 4_000; // ms; the first as clients tell it, the other after the last blow

    private readonly List<Character> joined = [];
    private readonly List<Match> matches = [];
    private bool open, used;
    private Character? rallied; // the game master; each map has another hero for them

    private Hero? Rally => rallied == null ? null : world.Roster.Find(rallied.Id)?.Hero;

    public void Open()
    {
        world.Commands.On("tour", (hero, arguments) =>
        {
            if (arguments.Text(0) == "join" && open && !joined.Contains(hero.Character)) joined.Add(hero.Character);
            else if (arguments.Text(0) == "enter") Enter(hero);
            else if (arguments.Text(0) == "bracket") ShowBracket(hero);
            Tell(hero);
        });
        world.Commands.On("event", (hero, _) =>
        {
            if (Rally is { Place: { IsInstance: false } place } master && hero is { Dead: false, Place.IsInstance: false } && hero != master)
                hero.Player.Travel(place, master.Walk.At(world.Now));
        });
        world.AddWarCommand("ptour", "open | pair | close", (_, word) => Change(() => Turn(word)));
        world.AddWarCommand("rally", "on | off", (master, word) => Change(() => rallied = word == "on" ? master.Character : null));
        world.AttackRules.Add((striker, _) =>
            matches.Exists(match => match.Court == striker.Place) ? Verdict.AllowedInContest : Verdict.NotApplicable);
        world.Events.Fell += (victim, _) => Lose(victim);
        world.Events.Leaving += Lose;
        world.Events.Entered += hero =>
        {
            if (MatchOf(hero) is { } match && match.Court == hero.Place) TakeSide(hero, match);
            if (used) Tell(hero);
        };
        world.Events.Ticked += Tick;
    }

    private bool Change(Action change)
    {
        change();
        foreach (var hero in world.Heroes) Tell(hero);
        return used = true;
    }

    private void Turn(string word)
    {
        if (open && word == "open") return;
        open = word == "open";
        foreach (var match in matches) Close(match);
        matches.Clear();
        var enterBy = world.Now + TimeToEnter;
        if (word == "pair") matches.AddRange(joined.Chunk(2).Select(two => new Match(two[0], two.ElementAtOrDefault(1), enterBy)));
        joined.Clear();
    }

    private void Tick(long now)
    {
        foreach (var match in matches)
        {
            if (match.Result == Undecided && now >= match.EnterBy) DecideIfOneIsMissing(match);
            if (match.Result != Undecided && now >= match.CloseAt) Close(match);
        }
    }

    // On opposite sides, also members of one party may fight.
    private void TakeSide(Hero hero, Match match)
    {
        var team = match.First == hero.Character ? 0 : 1;
        hero.SetBattleSide(PartyBattleKind.GuildTournament, (uint)matches.IndexOf(match) + 1, team, BattlePhase.Fight);
    }

    private void DecideIfOneIsMissing(Match match)
    {
        bool first = HasEntered(match.First), second = HasEntered(match.Second!);
        if (first != second) Decide(match, loser: first ? match.Second! : match.First);

        bool HasEntered(Character one) => match.Court is { } court
            && world.Roster.Find(one.Id)?.Player is { } player && (player.Hero?.Place == court || player.Journey?.To == court);
    }

    // A player who falls on the court, or leaves it, has lost.
    private void Lose(Hero hero)
    {
        if (MatchOf(hero) is { } match && match.Court == hero.Place) Decide(match, hero.Character);
    }

    private void Decide(Match match, Character loser)
    {
        match.Result = match.First == loser ? 1 : 0;
        match.CloseAt = world.Now + TimeToLeave;
    }

    private void Close(Match match)
    {
        if (match.Court != null) world.CloseInstance(match.Court);
        match.Court = null;
    }

    private Match? MatchOf(Hero hero) =>
        matches.Find(match => match.Result == Undecided && (match.First == hero.Character || match.Second == hero.Character));

    private void Tell(Hero hero)
    {
        hero.Signal($"@PTJOIN@{(open && !joined.Contains(hero.Character) ? 1 : 0)}");
        hero.Signal($"@PTENTER@{(hero.Place is { IsInstance: false } && MatchOf(hero) != null ? 1 : 0)}");
        hero.Signal($"@EVENTJOIN@{(rallied != null ? 1 : 0)}");
    }

    private void Enter(Hero hero)
    {
        if (hero is not { Dead: false, Place.IsInstance: false } || MatchOf(hero) is not { } match
            || world.Atlas.Find(Arena) is not { } map)
            return;
        if (match.Court == null)
        {
            match.Court = world.OpenInstance(map, 0);
            if (world.Now >= match.EnterBy) match.EnterBy = world.Now + TimeToEnter; // neither came in time: the other may still follow
        }
        hero.Player.Travel(match.Court, map.Start);
    }

    private void ShowBracket(Hero hero)
    {
        hero.Signal("@PTB@1");
        hero.Signal($"@PTBR@PT|{matches.Count}");
        foreach (var (i, match) in matches.Index()) hero.Signal($"@PTBM@{i}|{match.First.Name}|{match.Second?.Name}|{match.Result}");
        hero.Signal("@PTBE@");
    }

    private sealed class Match(Character first, Character? second, long enterBy)
    {
        public Character First => first;
        public Character? Second => second;
        public Place? Court { get; set; }

        /// <summary>A player who isn't there by then, on the world's clock, has lost to one who is.</summary>
        public long EnterBy { get; set; } = enterBy;

        /// <summary>When a decided match sends both home, on the world's clock.</summary>
        public long CloseAt { get; set; }

        /// <summary>0 when the first has won, 1 when the second has.</summary>
        public int Result { get; set; } = second == null ? 0 : Undecided;
    }
}
