/*
 * Runs in two clients at once, which meet on one server, form a party and clear the cave together.
 * The scenario's name decides which side a client plays: the host founds the party and invites,
 * the guest accepts, and from then on both follow the same path. Grow must come first, as it
 * supplies the names, level, gear and potions that the later steps use. Fight is the shared combat
 * loop, and it also records the other's lowest life for a check at the end of the cave.
 */
using System.Collections;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// Two clients form a party and clear the cave with their own blows. Orders give them what days of play would, and
/// spare them the long roads.
/// </summary>
[Plays("cavehost", Limit = 400)]
[Plays("caveguest", Limit = 400)]
internal sealed class CavePairScenario : QuestScenario
{
    private const int Field = 19, Cave = 60, Keeper = 1253, WayOut = 1255, Bat = 10, ClaySoldier = 9, Prize = 53125;
    private const int Level = 30, Strength = 0, Potion = 8002, BagCells = 80;
    private const string Panel = "party commands/PartyBtnDialog/";

    private static readonly int[] gear = [11040, 23050, 27040, 25020];

    /// <summary>
    /// Starts at full and is only ever lowered, by samples taken in Fight; if it is still 100 after
    /// both fights, the party gauge never showed a wound.
    /// </summary>
    private float lowestLife = 100; // of the other, in percent
    /// <summary>
    /// Clock time before which no further potion is drunk.
    /// </summary>
    private double nextPotion;

    private bool Host => Name.EndsWith("host", StringComparison.Ordinal);

    /// <summary>
    /// Null until a second member is in the roster, which is what FormParty waits for; code after
    /// that relies on it being set.
    /// </summary>
    private static PartyMember? Other => Dungeon.PartyRoster.Values.FirstOrDefault(member => member.Id != Dungeon.HeroId);

    protected override IEnumerator Play()
    {
        yield return Grow();
        yield return FormParty();
        yield return ToMap(Field);
        // The two arrive 200 apart, on either side of the same spot, rather than on top of each
        // other.
        yield return Warp(Host ? 43900 : 44100, 40600);
        yield return ClearCave();
        Check(Dungeon.Guarded == 0, $"messages dropped by the guards: {Dungeon.Guarded}");
    }

    private IEnumerator Grow()
    {
        CharName = Host ? "NewQAHost" : "NewQAGuest"; // such a name starts with a beginner's things
        yield return EnterForNpc();
        yield return ReachLevel(Level);
        // One point is spent per round, and the next only after the server has lowered the count;
        // with 3 points left the wait ends at 2, and the loop at 0.
        while (Game.World!.LevelUpPoint is > 0 and { } points)
        {
            Bag.OnStatPoint(Strength);
            yield return Wait(() => Game.World.LevelUpPoint < points, 6, "a stat point");
        }
        foreach (var kind in gear)
        {
            Mock($"loot {kind}");
            yield return ItemOp(() => ItemCount(kind) > 0, $"item {kind}");
            Bag.OnItemActivate(ItemPos(kind, 0, BagCells));
            // A piece counts as worn once it is no longer found among the bag's cells, though the
            // hero still owns it.
            yield return ItemOp(() => ItemPos(kind, 0, BagCells) < 0, $"item {kind} to be worn");
        }
        Mock($"loot {Potion} 30");
        yield return SetMoney(10_000);
        Sync.AutoConfirmPortal = true;
    }

    private IEnumerator FormParty()
    {
        Step("the host founds a party and invites the guest");
        if (Host)
        {
            Sys.Party.Commands.UsePartyAbility();
            yield return ClickInTime("PartyCreate/PA_CREATE_OK");
            // The condition also acts: as soon as the guest is among the world's objects it tries
            // to select them, and repeats until that succeeds. The invitation button below needs
            // this selection.
            yield return Wait(() => Game.World!.Objects.Values.FirstOrDefault(one => one.Name == "NewQAGuest") is { } guest
                && Sync.SelectById(guest.Id), 60, "the guest");
            yield return ClickInTime(Panel + "PA_ADDPARTYMEMBERBTN");
        }
        else yield return ClickInTime("party invitation/PartyInvite/PA_INVITEOK");
        yield return Wait(() => Other != null, 60, "a party of two");
    }

    private IEnumerator ClearCave()
    {
        Step("each goes in alone, and finds the other there");
        yield return TalkTo(Keeper, 15, "the cave's keeper");
        Talk.OnNpcLink(0);
        yield return OnMap(Cave, 60, "the cave");
        // Both being on the cave's map is not enough; each must see the other there, which shows
        // that they share one copy.
        yield return Wait(() => Sync.Find(Other!.Id) != null, 60, "the other in the cave");

        Step("both missions, by blows");
        var missions = Sys.Dungeons.Missions;
        // Ends when the first mission is no longer the current one, whichever of the two clients
        // struck the last blow.
        yield return Fight(Bat, () => missions.InsCurMission?.Idx != 1, new(5_600, 0, 8_000));
        yield return Shot("bats");
        yield return Fight(ClaySoldier, () => Dungeon.ClearResult != "", new(6_200, 0, 12_200));
        yield return Wait(() => ItemCount(Prize) > 0, 6, "the reward");
        Check(Sync.HitsDealt > 0, "the hero has not fought");
        Check(lowestLife < 100, "the other's life has never fallen on the gauge");
        yield return Shot("cleared", after: 0.3f);
        Check(NearestMonsterOfKind(ClaySoldier) == 0, "the cleared cave is not calm");

        Step("the way out, and the party as it was");
        yield return Wait(() => Sync.TalkToPortal(WayOut), 15, "the way out");
        yield return OnMap(Field, 90, "the field");
        Check(Other != null && ItemCount(Prize) > 0, "the party or the reward is lost");
    }

    /// <param name="lair">Where to look for them while none is in sight, in cm.</param>
    private IEnumerator Fight(int kind, Func<bool> done, Vector3 lair)
    {
        var began = Clock.Real;
        while (!done())
        {
            Check(!Sync.HeroDead, $"monsters of kind {kind} have killed the hero");
            lowestLife = Math.Min(lowestLife, Other!.Life);
            DrinkIfHurt();
            var prey = NearestMonsterOfKind(kind);
            // New orders are given only while no attack is running. With prey in sight the hero
            // attacks it; with none, and standing still, they walk to the lair, so a walk under
            // way isn't ordered again each round.
            if (!Sync.AutoAttacking && prey != 0) Sync.AttackById(prey);
            else if (!Sync.AutoAttacking && !Sync.HeroMoving) Sync.MoveHeroTo(lair);
            yield return Pause(0.1f);
        }
        Metric($"fight_{kind}", $"{Clock.Real - began:0} s, {ItemCount(Potion)} potions left");
    }

    private void DrinkIfHurt()
    {
        // Drinks at half life or less: with 1000 at most, 500 is low enough and 501 is not. The
        // pause of a second keeps the quick loop in Fight from emptying the stack before the life
        // on the gauge has risen.
        if (Game.World!.Life > Game.World.MaxLife / 2 || Clock.Real < nextPotion || ItemCount(Potion) == 0) return;
        nextPotion = Clock.Real + 1;
        Bag.OnItemActivate(ItemPos(Potion, 0, BagCells));
    }

    /// <summary>Waits up to a minute for the button, because it may appear only when the other client is ready.</summary>
    private IEnumerator ClickInTime(string path)
    {
        yield return Wait(() => Find(path) != null, 60, path);
        yield return Click(path);
    }
}
