using System.Collections;
using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Every ticket of the mall does what it promises, and the server keeps it.</summary>
[Plays("tickets", Limit = 300)]
internal sealed class TicketScenario : ItemDialogScenario
{
    private const int NameTicket = 55352, RareTicket = 55640, StatReset = 55393, PointItem = 55311;
    private const int Catalogue = 55701, Costume = 53369, Coupon = 55703, Charm = 55101, Horn = 55628;
    private const int FineSword = 11000, Cursed = 35500, Ability = 101, Stage = 64, OtherStage = 128;

    private static SHOPITEMOPTION Options => Game.World!.Hero!.ShopItemOption;

    private static HERO_TOTALINFO Values => Game.World!.Hero!.HeroTotalInfo;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        foreach (var order in new[] { "level 30", $"setstage {Stage}", $"setability {Ability} 2", "setoption 1", $"finegear {FineSword}" })
            Mock(order);
        yield return Obtain(Cursed);
        yield return LogInAgain();

        yield return Looks();
        yield return Growth();
        yield return Gear();
        yield return Goods();
        yield return Names();

        Step("all of it is there after a new login");
        var before = Portrait();
        yield return Shot("changed");
        yield return CheckKept();
        yield return Shot("changed_again");
        Check(Portrait() == before, $"the hero was {before}, and is {Portrait()}");

        Step("a change of stage leads back to the characters");
        yield return Use(ItemIds.StageScroll);
        yield return Answer(true);
        yield return UsedUp(ItemIds.StageScroll, () => HeroRecord.Stage == OtherStage);
        yield return Choose(0, "stage");
        yield return Wait(FlowState.CharacterSelect, 30, "the characters");
        Pass("every ticket works");
    }

    private static string Portrait() => string.Join(' ', Game.World!.HeroName, HeroRecord.CustomizingName, HeroRecord.FaceType,
        HeroRecord.HairType, HeroRecord.Height, Values.wCheRyuk, Game.Skills.AbilityExp, Options.SkillPoint, Game.World.GoldMoney,
        string.Join(',', Options.wSkinItem), Items.WearingAvatar(Costume), Items.BuffActive(Charm));

    private IEnumerator Looks()
    {
        Step("a new face and height");
        yield return Use(ItemIds.LookTicket);
        yield return Choose(0);
        yield return Choose(6, "faces");
        yield return Choose(3);
        yield return Choose(2);
        yield return Choose(5, "look");
        yield return Answer(true, "look_question");
        yield return UsedUp(ItemIds.LookTicket, () => HeroRecord is { FaceType: 6, Height: 0.92f });

        Step("new hair");
        yield return Use(ItemIds.FaceTicket);
        yield return Choose(1);
        yield return Choose(5);
        yield return Choose(2);
        yield return Answer(true);
        yield return UsedUp(ItemIds.FaceTicket, () => HeroRecord is { FaceType: 6, HairType: 5 });

        Step("another player's new face is seen at once");
        var changes = Sync.PlayerLookChanges;
        Mock("newface 6");
        yield return Wait(() => Sync.Find(Companion) != null, 5, "the other player");
        Mock("newface 7");
        yield return Wait(() => Game.World!.CharacterOf(Companion)?.FaceType == 7 && Sync.PlayerLookChanges > changes, 5, "the new face");

        Step("a skin from the catalogue, and one after an own weapon");
        yield return Use(Catalogue);
        yield return Choose(2, "skins");
        yield return ItemOp(() => Options.wSkinItem[4] != 0, "the outfit's skin");
        Bag.OpenAppearanceSlots();
        yield return Choose(3, "slots");
        yield return Choose(1);
        yield return ItemOp(() => Options.wSkinItem[3] != 0, "the weapon's skin");
    }

    private IEnumerator Growth()
    {
        Step("points are allotted, and come back");
        var (free, body) = (Game.World!.LevelUpPoint, Values.wCheRyuk);
        yield return Use(ItemIds.PointScroll);
        yield return Choose(0);
        ItemUi.SubmitCount(3);
        yield return Choose(5, "points");
        yield return UsedUp(ItemIds.PointScroll, () => Values.wCheRyuk == body + 3 && Game.World.LevelUpPoint == free - 3);
        yield return Use(StatReset);
        yield return Answer(true);
        yield return UsedUp(StatReset, () => Values.wCheRyuk == body && Game.World.LevelUpPoint == free);

        Step("an ability and a skill's option are reset");
        var exp = Game.Skills.AbilityExp;
        yield return Use(ItemIds.TrainingTicket);
        yield return Choose(0, "abilities");
        yield return Answer(true);
        yield return UsedUp(ItemIds.TrainingTicket, () => Game.Skills.AbilityLevel(Ability) == 0 && Game.Skills.AbilityExp > exp);
        yield return Use(ItemIds.SkillOptionTicket);
        yield return Choose(0);
        yield return Answer(true);
        yield return UsedUp(ItemIds.SkillOptionTicket, () => Game.Skills.All.All(skill => skill.OptionIndex == 0));
        yield return Use(PointItem);
        yield return Answer(true);
        yield return UsedUp(PointItem, () => Options.SkillPoint > 0);
    }

    private IEnumerator Gear()
    {
        Step("gear loses its option, gains a rare one, and is cleansed");
        var fine = Items.All.Single(item => Items.OptionOf(item) != null);
        yield return Use(ItemIds.OptionResetScroll);
        yield return Choose(0);
        yield return Answer(true);
        yield return UsedUp(ItemIds.OptionResetScroll, () => Items.OptionOf(fine) == null);

        var rare = Items.All.Count(item => Items.RareOf(item) != null);
        yield return Use(RareTicket);
        yield return Choose(0, "gear");
        yield return Answer(true);
        yield return UsedUp(RareTicket, () => Items.All.Count(item => Items.RareOf(item) != null) == rare + 1);

        yield return Use(ItemIds.CurseTicket);
        yield return Choose(0);
        yield return Answer(true);
        yield return UsedUp(ItemIds.CurseTicket, () => ItemCount(Cursed) == 0 && ItemCount(Cursed + 1) == 1);
    }

    private IEnumerator Goods()
    {
        Step("a coupon, a charm, a sealed costume and a shout");
        var gold = Game.World!.GoldMoney;
        yield return Use(Coupon);
        yield return UsedUp(Coupon, () => Game.World.GoldMoney == gold + 10);
        var strength = Sys.Stats.GenGol;
        yield return Use(Charm);
        yield return UsedUp(Charm, () => Sys.Stats.GenGol == strength + 5);
        yield return Use(Costume);
        yield return Answer(true, "unseal");
        yield return ItemOp(() => !Items.At(PosOf(Costume))!.IsSealed, "the broken seal");
        yield return Use(Costume);
        yield return ItemOp(() => Items.WearingAvatar(Costume), "the costume");
        yield return Use(ItemIds.FaceTicket);
        Check(!ItemUi.ConfirmOpen, "the look is changed under a costume");
        yield return Use(Horn);
        yield return Enter("Good evening", "shout");
        yield return UsedUp(Horn, () => true);
    }

    private IEnumerator Names()
    {
        Step("a title and a name");
        yield return Use(ItemIds.TitleTicket);
        yield return Enter("Wanderer");
        yield return UsedUp(ItemIds.TitleTicket, () => HeroRecord.CustomizingName == "Wanderer");
        yield return Use(NameTicket);
        yield return Enter("Heron01", "name");
        yield return UsedUp(NameTicket, () => Game.World!.HeroName == "Heron01");
        yield return Press("dialogs/confirm", 0, "renamed");
    }
}
