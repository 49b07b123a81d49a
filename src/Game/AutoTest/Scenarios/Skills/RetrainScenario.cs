/*
 * Follows the training of abilities and the trainer's services from the hero's first points to the
 * training yard. Play trains one ability, moves its level to another with a ticket, logs in again
 * to see that this was kept, and then visits the trainer for a trial, a skill option and the
 * trial's journey. The order matters: the new skill learned in AtTheTrainer is the one GoToTrial
 * uses. Books and tickets come through GetAndUse or the mock, and several checks ask that the hero
 * is free again after a dialog.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>An ability is trained, its points are moved to another, and the trainer gives an option and a trial.</summary>
[Plays("retrain")]
internal sealed class RetrainScenario : PeopleScenario
{
    private const int Sword = 100, Body = 106; // abilities
    private const int FirstCost = 10;
    private const int PointTicket = 55311, FinalBook = 9004, FinalArt = 104;
    private const int Trainer = 78, TrialLink = 0, OptionLink = 7, Yard = 144;
    private const int OptionBook = 10800, MasteredArt = 701;

    private static SkillSession Skills => Game.Skills;

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        Mock("level 20");
        // Waits for more points than the first level costs, so that Train can pay and still has
        // some left over.
        yield return Wait(() => Skills.AbilityExp > FirstCost, 5, "training points");
        yield return Train();
        yield return Redistribute();

        Step("both levels hold after a new login");
        yield return LogInAgain();
        // Tested after the login, when the levels have come from the server again: the trained
        // ability is back at 0 and the other has the level.
        Check(Skills.AbilityLevel(Sword) == 0 && Skills.AbilityLevel(Body) == 1, "the moved level was not kept");

        yield return AtTheTrainer();
        yield return ChangeOption();
        yield return GoToTrial();
    }

    /// <summary>
    /// Loots an item and uses the first owned one of that kind. One frame passes before the check
    /// for a question, since the box may open on use, and it is answered with yes if it did.
    /// </summary>
    private IEnumerator GetAndUse(int item)
    {
        Mock($"loot {item} 1");
        yield return Wait(() => ItemCount(item) > 0, 5, $"item {item}");
        Bag.Activate(Items.All.First(owned => owned.InfoIdx == item).Position, use: true);
        yield return null;
        if (ItemUi.ConfirmOpen) yield return Hand.Click(Need($"button {Txt.Yes}"));
    }

    private IEnumerator Train()
    {
        Step("train an ability");
        var points = Skills.AbilityExp;
        yield return Hand.Click(Need("Skills/skills/button ทักษะ"));
        yield return Hand.Click(Need($"ability {Sword}"));
        yield return Hand.Click(Need("MGI_SURYUN_BTN"));
        yield return Wait(() => Skills.AbilityLevel(Sword) == 1, 5, "the trained level");
        // The fall must equal the cost exactly, which catches a level given free as well as one
        // charged twice.
        Check(Skills.AbilityExp == points - FirstCost, "the points did not fall by the cost");
        yield return Hand.Hover(Need($"ability {Body}"));
        yield return Shot("training", after: 0.3f);
    }

    private IEnumerator Redistribute()
    {
        Step("a ticket moves the level to another ability");
        yield return GetAndUse(PointTicket);
        yield return Wait(() => Find("SK_STARTBTN") != null, 5, "the notice of the points");
        yield return Shot("notice");
        yield return Hand.Click(Need("SK_STARTBTN"));
        // The redistribution dialog must replace the book and hold the hero in a deal until the OK
        // button is pressed.
        Check(Sync.InDeal && !Sys.SkillUi.WindowOpen, "the dialog did not take the book's place");
        // The level is taken from one ability before it is given to the other. Both go by one
        // step, which leaves 0 and 1 for the check after the login.
        yield return Change(Sword, "SK_DOWNBTN", to: 0);
        yield return Change(Body, "SK_UPBTN", to: 1);
        yield return Shot("redistribution");
        yield return Hand.Click(Need("SK_OKBTN"));
        yield return Wait(() => !Sync.InDeal, 2, "the hero free again");
    }

    /// <summary>
    /// Picks the ability in the dialog by its name in the training table, presses the up or down
    /// button and agrees to the question. It waits for the new level and for the request to be
    /// settled, so the next change doesn't run into this one.
    /// </summary>
    private IEnumerator Change(int id, string button, int to)
    {
        yield return Hand.Click(Need($"SK_POINTDLG/{TrainingEntry.Find(id)!.Name}"));
        yield return Hand.Click(Need(button));
        yield return Hand.Click(Need($"button {Txt.Yes}"));
        yield return Wait(() => Skills.AbilityLevel(id) == to && !Sys.Skills.Redistribution.Waiting, 5, $"ability {id} at level {to}");
        yield return null;
    }

    private IEnumerator AtTheTrainer()
    {
        Step("only a skill that needs its trial stays in the trainer's window");
        yield return GetAndUse(FinalBook);
        // The book must put its skill at position 605 with grade 0, because a skill at that grade
        // is what the trial window accepts.
        yield return Wait(() => Skills.At(605) is { wIconIdx: FinalArt, Sung: 0 }, 5, "the skill at grade 0");
        // The hero is brought to the trainer here once. ChangeOption and GoToTrial talk to the
        // same trainer without another warp.
        yield return Warp(19400, 39000);
        yield return OpenTrial();
        yield return Hand.Drag(Need("skill 600"), Need("MP_RMUGONGICON"));
        // A LinkedSkill of 0 means that the window holds no skill. The practised skill must bounce
        // off, while the new one must stay and raise no question yet.
        Check(LegacySuryun.LinkedSkill == 0, "a practised skill was taken");
        yield return Hand.Drag(Need("skill 605"), Need("MP_RMUGONGICON"));
        Check(LegacySuryun.LinkedSkill == FinalArt && !ItemUi.ConfirmOpen, "the new skill was not taken");
        yield return Shot("trial", after: 0.2f);
        yield return Hand.Click(Need("MP_RCANCELBTN"));
        Check(!LegacySuryun.Open && !Sync.InDeal, "cancelling did not free the hero");
    }

    private IEnumerator ChangeOption()
    {
        Step("a book gives a mastered skill an option, which holds after a new login");
        // The option needs a mastered skill, so the mock teaches one at the highest grade at once.
        Mock($"teach {MasteredArt} {MugongTable.MaxSung}");
        Mock($"loot {OptionBook} 1");
        yield return Wait(() => Skills.Find(MasteredArt) != null && ItemCount(OptionBook) == 1, 5, "the skill and the book");
        yield return TalkTo(Trainer, 15, "the trainer");
        Check(ClickLink(NpcLinkType.Open, OptionLink) && Sys.Skills.Options.SkillOptionChangeOpen, "no list of skills");
        yield return Shot("options", after: 0.2f);
        yield return Hand.Click(Need($"button {SkillDb.Name(MasteredArt)} · {MugongTable.MaxSung}"));
        yield return Hand.Click(Need($"button {ItemDb.Name(OptionBook)}"));
        yield return Shot("option_question", after: 0.2f);
        yield return Hand.Click(Need($"button {Txt.Yes}"));
        yield return Wait(() => Skills.OptionApplied == 1 && !Sync.InDeal, 5, "the option, and the hero free again");
        // After a new login the option and the missing book can no longer be leftovers of the
        // client's own state.
        yield return LogInAgain();
        Check(Skills.Find(MasteredArt)!.OptionIndex != 0 && ItemCount(OptionBook) == 0, "the option was not kept, or the book was");
    }

    private IEnumerator GoToTrial()
    {
        Step("the trial's button takes the fee, and the hero to the yard");
        // The expected money is worked out before the trial starts, from the fee of the mission
        // for grade 0, the grade the skill still has.
        var left = Game.World!.Money - LegacySuryun.Mission(FinalArt, 0)!.Fee;
        yield return OpenTrial();
        // The skill is dragged in anew, as the earlier visit was cancelled and a login has passed
        // since.
        yield return Hand.Drag(Need("skill 605"), Need("MP_RMUGONGICON"));
        yield return Hand.Click(Need("MP_ROKBTN"));
        yield return OnMap(Yard, 60, "the training yard");
        // Compared after the arrival, so the fee must have been taken once and nothing else may
        // have changed the money on the way.
        Check(Game.World!.Money == left, "the fee was not taken");
        Check(!LegacySuryun.Open && !Sync.InDeal, "the trainer still holds the hero");
        yield return Shot("yard", after: 0.3f);
    }

    /// <summary>
    /// Used by both visits. The link index tells the trial from the option service of the same
    /// trainer, and the pause lets the window appear before a skill is dragged to it.
    /// </summary>
    private IEnumerator OpenTrial()
    {
        yield return TalkTo(Trainer, 15, "the trainer");
        Check(ClickLink(NpcLinkType.Open, TrialLink), "the trainer offers no trial");
        yield return Pause(0.3f);
    }
}
