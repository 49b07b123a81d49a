/*
 * Holds the part of the paid-button scenario that deals with crafts, guild level, fame, training
 * and pets. Crafts returns a table in which an entry joins a routine that prepares the account and
 * opens the window, the button that pays, a reading of what is paid with, and the price. The Show
 * routines stop just before that button, with everything in hand that the purchase needs. Some
 * entries add a way to confirm or to leave the window.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

// Making, improving and learning, and what is paid for a name.
internal sealed partial class PaidScenario
{
    private const int Sabre = 15010, QilinSeal = 56084, Bristles = 50049, FoxTail = 50050, Iron = 50070, Silver = 50071, Jade = 50402;
    /// <summary>
    /// The amount goes into the button's caption, the items obtained and the expected price, so the
    /// three stay in step.
    /// </summary>
    private const int StrongSabre = 15040, Gem = 50000, Gems = 10;
    private const int SwordArt = 100;

    /// <summary>
    /// The order matters, since the entries share one bag and one account. Balance and price are
    /// functions, so they are read when called and not while the table is built, before the account
    /// is prepared.
    /// </summary>
    private PaidButton[] Crafts() =>
    [
        new("reinforcement", ShowReinforcement, $"button ตีบวกด้วย {ItemDb.Name(Gem)} × {Gems}", () => ItemCount(Gem), () => Gems)
        {
            Yes = HudYes,
            Leave = () => Do(Hud.CloseSystems),
        },
        new("forge", ShowForge, "ITMD_MIXOKBTN", () => Money, () => 500) { Leave = () => Do(LegacyMixWindow.Close) },
        new("guild level", ShowGuildLevel, "GuildLevelUp/GD_LUOKBTN", () => Money, () => Game.Guild.Charter.LevelUpMoneyFor(1))
        {
            Leave = () => Click("GuildLevelUp/CMI_CLOSEBTN"),
        },
        new("fame", ShowFame, "FAME_FLASH_OK", () => Game.World!.GoldMoney, () => 4) { Leave = () => Click("FAME_FLASH_EXIT") },
        new("training", ShowTraining, "MGI_SURYUN_BTN", () => Game.Skills.AbilityExp, () => 10)
        {
            Leave = () => Do(Sys.Skills.OnSkillWindowButton),
        },
        new("pet upgrade", ShowPetUpgrade, $"{ConfirmBox}/panel/button {Txt.Yes}", () => ItemCount(ItemIds.FirstPetStone), () => 1),
    ];

    /// <summary>
    /// Turns a plain call into a step. The action runs when the step is first advanced, not when it
    /// is created, and a frame passes afterwards.
    /// </summary>
    private static IEnumerator Do(Action action)
    {
        action();
        yield return null;
    }

    // The list shows the whole bag, so this comes before the forge's materials.
    private IEnumerator ShowReinforcement()
    {
        Mock($"setability {CraftPage.Reinforce} 1"); // the server refuses who hasn't learnt it
        yield return Obtain(StrongSabre);
        yield return Obtain(Gem, Gems);
        Hud.ToggleCraftAbility(CraftPage.Reinforce);
        yield return ClickCaption("world systems", ItemDb.Name(StrongSabre) + " · เลือกเป็นไอเทมหลัก");
    }

    private IEnumerator ShowForge()
    {
        yield return SetMoney(5_000);
        foreach (var material in (int[])[Bristles, FoxTail, Iron, Silver, Jade]) yield return Obtain(material, 40);
        yield return Obtain(Sabre);
        // The recipes must be loaded before the window opens and the sabre is chosen as the base.
        yield return Db.Load(MixRecipe.Table);
        LegacyMixWindow.Open(0);
        LegacyMixWindow.SelectBagBase(PosOf(Sabre));
        // The button can be found before it can be used; waiting for it to be enabled proves that
        // sabre, materials and money fit a recipe.
        yield return Until(() => Find("ITMD_MIXOKBTN")?.Get<Button>() is { Interactable: true }, "a recipe that can be forged");
    }

    private IEnumerator ShowGuildLevel()
    {
        Mock("level 20");
        Mock("guild JadeHall 1");
        Mock("leadership 5");
        yield return SetMoney(9_000_000);
        // The new login comes after the level, guild, leadership and money are set, so the session
        // starts with them before the clerk is asked.
        yield return LogInAgain();
        yield return GuildHall.AskClerk(2, GuildHall.GuildPage);
    }

    private IEnumerator ShowFame()
    {
        Mock("badfame 9");
        Mock("setgold 100");
        yield return Until(() => Game.World!.GoldMoney == 100, "gold");
        LegacyNpcSmall.ToggleFame();
        // The price of 4 in the table belongs to the amount 2 written here; changing one means
        // changing the other.
        yield return Write("FAME_STATIC_SPIN", "2");
    }

    private IEnumerator ShowPetUpgrade()
    {
        yield return Obtain(QilinSeal, mall: true);
        yield return Obtain(ItemIds.FirstPetStone, 2);
        // The item is kept, not just its cell, because the pet is tracked by the seal's Id through
        // summoning and sealing.
        var seal = Items.At(PosOf(QilinSeal))!;
        Bag.OnItemActivate(seal.Position);
        yield return Until(() => Game.Pets.IsSummoned(seal.Id), "the pet");
        yield return Pause(1);
        Game.Pets.Command(seal.Id, P.MP_PET_SEAL_SYN);
        // The stone is used after the pet is back in its seal, so the wait keeps the two requests
        // from overlapping.
        yield return Until(() => !Game.Pets.IsSummoned(seal.Id), "the pet in its seal");
        Bag.OnItemActivate(PosOf(ItemIds.FirstPetStone));
        yield return Shot("pets", after: 0.3f);
        // The label is looked up by a function, as the dialog's content is there only once the
        // stone is used. The first label with a dot in it is taken as the pet's entry.
        yield return Click(() => NodePath.All<Label>(Find("dialogs")).FirstOrDefault(label => label.Text.Contains('·'))?.Node, "the pet");
        yield return Shot("pet-question", after: 0.3f);
    }

    private IEnumerator ShowTraining()
    {
        // Training costs 10 points, so more than 100 leaves plenty; the wait is for the points to
        // reach the client.
        yield return Until(() => Game.Skills.AbilityExp > 100, "training points");
        yield return Hand.Click(Need("Skills/skills/button ทักษะ"));
        yield return Hand.Click(Need($"ability {SwordArt}"));
    }
}
