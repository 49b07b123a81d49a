/*
 * Keeps each player's PK mode and decides what a kill between players leads to. SwitchOn and
 * SwitchOff answer the player, while EndIfForbidden ends the mode when a map doesn't permit it.
 * Judge tells the attack rules who may strike whom. After a kill, OnFell settles the bounty first,
 * then the looting, the victim's mode and the killer's fame. Open also starts the desks for loot,
 * bounties and the wanted list.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>PK mode: players in it may attack and be attacked. Killing a player who is not in it brings bad fame.</summary>
public sealed class PkDesk(World world)
{
    public const uint FameForMurder = 5;

    private const long Haste = 1_000; // ms by which a client's clock may run ahead

    private readonly PkLootDesk loots = new(world);
    private readonly BountyDesk bounties = new(world);

    public static bool InMode(Hero hero) => ModeOf(hero).On;

    /// <summary>To be called when the PK permission of a map has changed.</summary>
    public static void TellPermit(World world, ushort map)
    {
        Hero[] heroes = [.. world.Heroes.Where(hero => hero.Map.Number == map)];
        // The permission message does not remove the PK aura.
        foreach (var hero in heroes) EndIfForbidden(hero);
        // A second pass, so that every forbidden mode on the map has ended before the first
        // permission message goes out.
        foreach (var hero in heroes)
        {
            var permit = new MSG_BYTE { dwObjectID = hero.Id, bData = (byte)(Allowed(hero) ? 1 : 0) };
            hero.Send(MP.PK, P.MP_PK_PKALLOW_CHANGED, permit);
        }
    }

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.PK, P.MP_PK_PKON_SYN, (hero, _) => SwitchOn(hero));
        routes.On<MSGBASE>(MP.PK, P.MP_PK_PKOFF_SYN, (hero, _) => SwitchOff(hero));
        world.GameMasters.AddCommand("warrant", "", (master, _) => MallClock.Grant(master, WantedSession.Warrant, TimeSpan.FromHours(1)));
        world.AttackRules.Add(Judge);
        world.Events.Fell += OnFell;
        world.Events.Entered += EndIfForbidden;
        world.Events.FillingHeroRecord += (hero, record) => record.ChrTotalInfo.bPKMode = InMode(hero);
        world.Events.FillingCharacterRecord += (hero, record) => record.TotalInfo.bPKMode = InMode(hero);
        loots.Open(routes);
        bounties.Open(routes);
        new WantedListDesk(world).Open(routes);
        new PkOrders(world, bounties).Open();
    }

    /// <summary>
    /// Kept with the player rather than the hero on one map, so the mode outlasts a change of map
    /// and must be checked on entering.
    /// </summary>
    private static Mode ModeOf(Hero hero) => hero.Player.States.Of<Mode>();

    private static bool Allowed(Hero hero) => PkPermits.Of(hero.World).Allows(hero.Place!);

    private static bool HasWarrant(Hero hero) =>
        hero.Character.Sections.Of<MallEffects>().Running.Exists(effect => effect.Kind == WantedSession.Warrant);

    private static void EndIfForbidden(Hero hero)
    {
        // Ends the mode at once, even if its least time isn't over.
        if (InMode(hero) && !Allowed(hero)) Set(hero, false, P.MP_PK_DISAPPEAR);
    }

    private static void Set(Hero hero, bool on, int protocol)
    {
        ModeOf(hero).On = on;
        hero.TellAll(MP.PK, protocol, new MSG_DWORD { dwObjectID = hero.Id, dwData = hero.Id });
    }

    private void SwitchOn(Hero hero)
    {
        // The first reason that applies is sent; 0 means that the mode may begin.
        var refusal = !Allowed(hero) ? PkSession.CodeNotAllow
            : hero.Sparring ? PkSession.CodeVimuing
            : hero.Dead || InMode(hero) ? PkSession.CodeStateConflict
            : 0;
        if (refusal != 0)
        {
            hero.Send(MP.PK, P.MP_PK_PKON_NACK, new MSG_BYTE { dwObjectID = hero.Id, bData = (byte)refusal });
            return;
        }
        // The least time depends on the bad fame that the player has now.
        ModeOf(hero).Until = world.Now + PkSession.LeastModeTime(hero.Character.BadFame);
        Set(hero, true, P.MP_PK_PKON_ACK);
    }

    private void SwitchOff(Hero hero)
    {
        // With Until at 60000, leaving works from 59000 on.
        if (InMode(hero) && world.Now + Haste >= ModeOf(hero).Until) Set(hero, false, P.MP_PK_PKOFF_ACK);
        else hero.Reply(MP.PK, P.MP_PK_PKOFF_NACK);
    }

    private Verdict Judge(Hero striker, Hero target)
    {
        // Must come first, because Allowed needs a place.
        if (striker.Place == null) return Verdict.NotApplicable;
        var hunts = BountyBook.Of(world).Against(target.Id)?.IsHuntedBy(striker.Id) == true;
        // A hunter may strike the outlaw with neither of them in PK mode, even a comrade. A
        // warrant allows it also where the map forbids PK.
        if (hunts && (Allowed(striker) || HasWarrant(striker))) return Verdict.Allowed;
        // One of the two in PK mode is enough, so a player in it can be struck by others who
        // aren't.
        return Allowed(striker) && (InMode(striker) || InMode(target)) && !striker.IsComradeOf(target)
            ? Verdict.Allowed
            : Verdict.NotApplicable;
    }

    private void OnFell(Hero victim, Fighter by)
    {
        if (by is not Hero killer) return;
        // Each kill of a player lengthens the killer's mode, whatever the verdict below.
        if (InMode(killer)) ModeOf(killer).Until += PkSession.ModeTime;
        // Asked before anything changes: Collect removes the bounty and Set ends the mode, and
        // Judge looks at both.
        if (world.AttackRules.Judge(killer, victim) != Verdict.Allowed) return;

        var hunted = bounties.Collect(killer, victim);
        // Comes before the victim's mode ends, which this condition reads, and before new bad
        // fame, which would change the number of picks.
        if (InMode(killer) || InMode(victim)) loots.Begin(killer, victim);
        if (InMode(victim)) Set(victim, false, P.MP_PK_DISAPPEAR);
        else if (!hunted)
        {
            // Only for a victim neither in PK mode nor rightly hunted. Fame stops at the largest
            // uint instead of wrapping to a small number.
            BailDesk.SetBadFame(killer, (uint)Math.Min(uint.MaxValue, (long)killer.Character.BadFame + FameForMurder));
            BountyDesk.Offer(victim, killer);
        }
    }

    private sealed class Mode
    {
        public bool On { get; set; }

        /// <summary>When it may be left, on the world's clock.</summary>
        public long Until { get; set; }
    }
}
