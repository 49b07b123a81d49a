/*
 * Plays one long hunt whose stages build on each other, so their order in Play matters. GetPet
 * leaves a sealed pet that LookAfterPet expects the hunt to summon, SetUp starts the hunt that the
 * next stages watch, and Die turns on the revival that MeetBandit needs after the murder. Mock and
 * Arrange bring about the situations, and the stages then wait for counters and states in Sync,
 * Items and the hunt itself. End stops the hunt in several ways and compares the settings across a
 * new login.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// A player sets up the hunt with mouse and keys and lets it run in the field. The settings are still there after a new login.
/// </summary>
[Plays("huntfield", Limit = 300)]
internal sealed class HuntFieldScenario : SkillScenario
{
    private const int Field = 19, Town = 17, Thrust = 101, Burning = 705, Potion = 8000, Trash = 50070, DefenceIcon = 9;
    private const int QilinSeal = 56084, Charm = 55101, Fruit = 8500, Fruits = 9;
    private const uint Bandit = 30_402;

    /// <summary>
    /// Hunt is the running hunt, and Hunt.Hunt is the settings object inside it that the stages
    /// read and write.
    /// </summary>
    private static AutoHunt Hunt => Sys.AutoHunt;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        // Pressed before the level is raised, because the refusal can be seen only while the hero
        // is still a beginner.
        yield return Hand.Press(Key.E);
        Check(!Hunt.Hunting && LoggedStart(ChatClass.SysMsg, "เริ่มล่าได้ตั้งแต่เลเวล 5"), "a beginner was not told why they can't hunt");
        yield return Arrange("level 10");
        yield return GetPet();
        yield return BehindWall();
        yield return ToMap(Field);
        // The slot comes from the hunt's first potion rule, so that the potion lies where that
        // rule looks for it.
        yield return PutItem(0, Hunt.Hunt.potions[0].slot, "the potion on the bar");
        yield return SetUp();
        yield return Watch();
        yield return Die();
        yield return LookAfterPet();
        yield return MeetBandit();
        yield return End();
    }

    /// <summary>Summons a new pet once, which makes it the hero's, and seals it again.</summary>
    private static IEnumerator GetPet()
    {
        Mock($"mallitem {QilinSeal} 1");
        yield return Wait(() => ItemCount(QilinSeal) == 1, 5, "the pet's seal");
        var seal = Items.All.First(item => item.InfoIdx == QilinSeal);
        Bag.OnItemActivate(seal.Position);
        yield return Wait(() => Game.Pets.IsSummoned(seal.Id), 6, "the new pet");
        Game.Pets.Command(seal.Id, P.MP_PET_SEAL_SYN);
        // The pet must be back in its seal, or LookAfterPet would find it summoned without the
        // hunt having done anything.
        yield return Wait(() => !Game.Pets.IsSummoned(seal.Id), 6, "the pet back in its seal");
    }

    private IEnumerator BehindWall()
    {
        Step("a monster that the hero can't reach is given up");
        yield return Warp(1600, 9000); // outside the town's west wall
        yield return Arrange("gather 1 1200");
        Hunt.Hunt.metres = 20;
        Hunt.ToggleHunt();
        yield return Wait(() => Sync.AutoAttacking, 3, "the hero to go for it");
        // AutoAttacking must first turn on and then off. Without the wait before, a hero who never
        // tried would pass for one who gave up.
        yield return Wait(() => !Sync.AutoAttacking, 12, "the hero to give it up");
        Check(Sync.Kills == 0, "the wall did not keep the hero from the monster");
        // SetUp needs a stopped hunt, since it checks that the start button is what sets it going.
        Hunt.StopHunt();
    }

    private IEnumerator SetUp()
    {
        Step("set the hunt up in its dialog");
        yield return Hand.Press(Key.H);
        // The names work in pairs: a click on a cell brings up the list in which the next name is
        // picked.
        yield return ClickEach("skill cell 0", $"pick {SkillDb.Name(Thrust)}", "skill cell 1", $"pick {SkillDb.Name(Burning)}");
        yield return ClickEach("OTI_CB_AUTOEARTHGUARD", "OTI_CHECK_AUTO_LIFE1_CHECK", "OTI_CB_AUTOHUNT_LOCA");
        yield return ClickEach("OTI_CB_AUTOHUNT_UNGI_MP", "OTI_CB_AUTOHUNT_UNGI_AT_NOTARGET");
        // The trash item is not on the list's first page, so "pick ›" turns the page before it.
        // The pick leads to a question, which the click after the picture answers.
        yield return ClickEach("button เพิ่ม", "pick ›", $"pick {ItemDb.Name(Trash)}");
        yield return Shot("question");
        yield return ClickEach("pick เพิ่ม");
        yield return Hand.Hover(Need("OTI_SP_AUTOHUNT_RANGE"));
        // One notch takes five metres, so a radius of 50 becomes 45.
        Input.FeedWheel(-1);
        yield return Wait(() => Hunt.Hunt.metres == 45, 2, "a notch of the wheel takes five metres off the radius");
        yield return Arrange("gather 5");
        yield return ClickEach("OTI_PB_AUTOHUNT_ON");
        Check(Hunt.Hunting, "the start button did not start the hunt");
        yield return Shot("set");
        yield return Hand.Press(Key.H);
        Check(!LegacyBot.Open, "the key did not close the dialog");
    }

    /// <summary>
    /// Clicks strictly in the order given, so a name may belong to something that only an earlier
    /// click has brought up.
    /// </summary>
    private IEnumerator ClickEach(params string[] names)
    {
        foreach (var name in names) yield return Click(name);
    }

    private IEnumerator Watch()
    {
        Step("the hero keeps a buff up, throws the trash away, casts in turn, drinks and rests");
        yield return Wait(() => Sync.HasBuffIcon(DefenceIcon) && ItemCount(Trash) == 0, 10, "the buff, and the trash gone");
        // A cooldown above zero is the sign that the skill has been cast. The two waits run in the
        // order of the skill cells.
        yield return Wait(() => Sync.CooldownFraction(Thrust) > 0, 20, "the first attack");
        yield return Wait(() => Sync.CooldownFraction(Burning) > 0, 20, "the second attack");
        yield return Wait(() => Sync.AutoAttacking, 20, "plain blows between the skills");
        var casts = Sync.SkillCasts;
        yield return Wait(() => Sync.SkillCasts > casts, 10, "a skill between the plain blows");
        yield return Wait(() => Sync.Kills > 0, 30, "a kill");
        yield return Shot("hunting");
        var potions = ItemCount(Potion);
        // Takes just what lies above half. With 900 of 1000 life, it hurts by 400 and leaves 500.
        Mock($"hurt {Hero.Life - Hero.MaxLife / 2}");
        yield return Wait(() => ItemCount(Potion) < potions, 5, "a potion at half the hero's life");
        // The hero must now sit down for lack of mana, so the monsters are calmed and the mana
        // drained before the wait.
        Hunt.Hunt.finishTarget = false;
        Mock("calm 600");
        Mock("mana 5");
        yield return Wait(() => Hunt.HuntResting, 10, "the hero to sit down without mana");
        yield return Shot("resting", after: 1.5f);
        yield return Wait(() => !Hunt.HuntResting, 60, "the hero to stand up again");
        Check(Hero.Mana > Hero.MaxMana / 2, "the hero stood up with too little mana");
        // Counted from the moment he stands, so only a blow after the rest can end the wait.
        var dealt = Sync.HitsDealt;
        yield return Wait(() => Sync.HitsDealt > dealt, 30, "the hunt to go on");
        Check(!Sys.Lines.ChatLog.Any(line => line.Text.Contains(".botst")), "the hunt's word to the server was heard in the chat");
    }

    private IEnumerator Die()
    {
        Step("the hero revives without a click and hunts on");
        Hunt.Hunt.revive = true;
        Hunt.Hunt.reviveMinutes = 0; // a player can't set less than one
        // The potion that Watch relied on would keep healing the hero, who is meant to die here.
        Hunt.Hunt.potions[0].enabled = false;
        Hunt.Hunt.restPercent = [0, 0, 0]; // no monster here attacks one who sits
        // Replaces the calm that Watch ordered, so that the monsters can attack again.
        yield return Arrange("gather 5", "calm 0");
        // Stops at the hero's death or after 60 tries, whichever comes first. The check after it
        // tells the two apart.
        for (var tries = 0; tries < 60 && !Sync.HeroDead; tries++) yield return Arrange("hurt 9999");
        Check(Sync.HeroDead, "no monster has killed the hero");
        yield return Wait(() => !Sync.HeroDead, 15, "the revival");
        Mock("calm 600");
        // Read after the revival, so blows dealt before the death don't count as hunting on.
        var dealt = Sync.HitsDealt;
        yield return Wait(() => Sync.HitsDealt > dealt, 45, "the hunt to go on after the hero's death");
    }

    private IEnumerator LookAfterPet()
    {
        Step("the hero calls the pet and feeds it beyond the threshold, uses a charm, and joins a party");
        var settings = Hunt.Hunt;
        settings.summonPet = settings.feedPet = settings.useBuffItems = settings.joinParty = true;
        settings.feedPercent = 10;
        yield return Arrange($"mallitem {Charm} 1", $"loot {Fruit} {Fruits}", "partyinvite");
        yield return Wait(() => Game.Pets.Owned.Keys.Any(Game.Pets.IsSummoned), 15, "the pet");
        yield return Wait(() => Items.BuffActive(Charm) && Game.Dungeon.PartyIdx != 0, 10, "the charm and the party");
        // Checked after the waits for pet, charm and party, which give the hunt time to feed the
        // pet wrongly.
        Check(ItemCount(Fruit) == Fruits, "a pet that is not hungry was fed");
        Mock("hungrypet");
        // Nine fruits must fall to seven or fewer. Eight would mean that feeding ended with the
        // first.
        yield return Wait(() => ItemCount(Fruit) <= Fruits - 2, 15, "a second fruit, although the first has passed the threshold");
        yield return Shot("pet");
    }

    private IEnumerator MeetBandit()
    {
        Step("the hero puts a bounty on the killer");
        var settings = Hunt.Hunt;
        settings.retaliate = settings.registerBounty = settings.closePkLoot = true;
        var money = Hero.Money;
        Mock("bandit");
        yield return Wait(() => Sync.HeroDead, 5, "the murder");
        yield return Wait(() => Logged(ChatClass.SysMsg, ItemDb.Msg(PkMessageIds.Registered)), 10, "the bounty");
        // The money may fall by more than the price, but not by less. The closed dialog shows that
        // the hunt registered the bounty without asking.
        Check(Hero.Money <= money - settings.bountyPrice && !LegacyWanted.RegistOpen, "the bounty was not paid, or is asked for again");
        yield return Wait(() => !Sync.HeroDead, 40, "the revival after the murder");

        Step("the hero strikes back at a player, and takes no loot");
        yield return Arrange("banditwounded");
        // The bandit is there and wounded but has not struck yet. Going for him now would be an
        // attack, not a retaliation.
        Check(Sync.SelectedId != Bandit, "the hero went for a player who had not struck first");
        Mock("banditblow");
        yield return Wait(() => Sync.SelectedId == Bandit, 10, "the hero to turn to the bandit");
        // The pattern also holds when Find returns null, so a bandit who has already vanished
        // counts as dead.
        yield return Wait(() => Sync.Find(Bandit) is not { Living: true }, 20, "the bandit's death");
        // Gives a loot window time to appear, since a count of zero right at the death would prove
        // little.
        yield return Pause(1.5f);
        Check(LegacyPk.LootWindows == 0, "the loot was offered");
    }

    private IEnumerator End()
    {
        Step("the server's word, the key and a change of map each end the hunt");
        Mock("botoff 3");
        yield return Wait(() => Hunt is { Hunting: false, BotOffCode: 3 }, 5, "the server ends the hunt");
        // On, off and on again: the last press leaves the hunt running, so that the change of map
        // has something to end.
        foreach (var hunting in (bool[])[true, false, true])
        {
            yield return Hand.Press(Key.E);
            Check(Hunt.Hunting == hunting, "the key did not switch the hunt");
        }
        Hunt.SaveHunt();
        // Kept as text, because the comparison after the login must not depend on an object that
        // the client may go on changing.
        var settings = Hunt.Hunt.ToJson();
        yield return ToMap(Town);
        Check(!Hunt.Hunting, "the hunt went on after a change of map");
        yield return LogInAgain();
        Check(Hunt.Hunt.ToJson() == settings, "the settings were not kept");
    }
}
