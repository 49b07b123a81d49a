/*
 * Checks that the craft windows act on the very item that was chosen when the bag holds several of
 * one kind. Arrange fills the bag with one precious and two plain sabres, a stronger one, gems and
 * a stone, and the later steps rely on that stock. Rows are found by caption, so the titles of the
 * precious and the plain sabre must differ. The dissolving comes last because it uses up a sabre.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Among equal swords, exactly the chosen one is dissolved, forged or reinforced, and a stone that doesn't protect says so.</summary>
[Plays("craftchoice")]
internal sealed class CraftChoiceScenario : CraftScenario
{
    private const int Sabre = 15010, StrongSabre = 15040, Gem = 50000, WeakStone = 55633, Precious = 4;
    private const string Rows = "world systems";

    /// <summary>
    /// Sorted by bag position and read anew at each use. The precious sabre is obtained first and
    /// expected first; Plain is whichever comes last.
    /// </summary>
    private static IEnumerable<ITEMBASE> Sabres => Items.All.Where(item => item.InfoIdx == Sabre).OrderBy(item => item.Position);

    private static ITEMBASE Plain => Sabres.Last();

    protected override IEnumerator Play()
    {
        yield return EnterAsMixer();
        yield return Arrange();
        yield return OpenForge();
        yield return ReinforceUnprotected();
        yield return Dissolve();
    }

    private static string Title(ITEMBASE item) => ItemTitles.TradeItemTitle(Game, item);

    private IEnumerator Arrange()
    {
        yield return ReachLevel(60);
        Mock($"setability {CraftPage.Dissolve} 1");
        Mock($"setability {CraftPage.Reinforce} 1");
        Mock($"finegear {Sabre}");
        // The precious sabre must have arrived before the plain ones are asked for, so that it
        // takes the earlier cell.
        yield return ItemOp(() => Sabres.Count() == 1, "the precious sabre");
        yield return Obtain(Sabre);
        yield return Obtain(Sabre);
        yield return Obtain(StrongSabre);
        yield return Obtain(Gem, 10);
        yield return Obtain(WeakStone, mall: true);
        yield return LogInAgain(); // for the abilities, and the precious one's records
        Check(Sabres.First().ItemQuality == Precious && Title(Sabres.First()) != Title(Plain), "the sabres read the same");
    }

    private IEnumerator OpenForge()
    {
        Step("the recipes of the plain sabre lead to the forge with that one in it");
        ItemUi.ToggleInventory();
        yield return Click($"cell {Plain.Position}");
        yield return Click("tooltip/สูตรหลอม");
        yield return ClickCaption("mix info", "ไปหน้าหลอม");
        yield return Until(() => LegacyMixWindow.IsOpen, "the forge");
        yield return Hand.Hover(Need("base item"));
        yield return Shot("forge", after: 0.4f);
        // The title tells the plain sabre from the precious one.
        Check(NodePath.LabelThat(Find("mix window legacy"), text => text == Title(Plain)) != null, "another sabre lies in the forge");
        LegacyMixWindow.Close();
        ItemUi.ToggleInventory();
    }

    private IEnumerator ReinforceUnprotected()
    {
        Step("a stone that doesn't fit is named, and the question tells that the gems go in without it");
        var stone = Items.At(PosOf(WeakStone))!;
        Hud.OpenCraftWithStone(stone.Id);
        yield return Shot("list", after: 0.3f);
        yield return ClickCaption(Rows, Title(Items.At(PosOf(StrongSabre))!) + " · เลือกเป็นไอเทมหลัก");
        yield return Shot("reinforce", after: 0.3f);
        // The same text serves as the button's caption and as the start of the question that it
        // raises.
        var action = "ตีบวกด้วย " + Title(Items.At(PosOf(Gem))!);
        yield return ClickCaption(Rows, action);
        yield return Shot("unprotected", after: 0.3f);
        Check(NodePath.LabelSaying(Find(Rows), GameText.Sentence($"{action} โดยไม่มีหินป้องกัน?")) != null,
            "the question doesn't tell that there is no protection");
        // Cancelled, so the gems and the strong sabre are not spent.
        yield return ClickCaption(Rows, Txt.Cancel);
        Hud.CloseSystems();
    }

    private IEnumerator Dissolve()
    {
        Step("the plain sabre falls apart, and the precious one stays");
        // Both are kept before dissolving, because Plain would afterwards return a different
        // sabre.
        var (precious, plain) = (Sabres.First().Id, Plain);
        Hud.ToggleCraftAbility(CraftPage.Dissolve);
        yield return ClickCaption(Rows, Title(plain) + " · เลือกเป็นไอเทมหลัก");
        yield return ClickCaption(Rows, $"แยก {Title(plain)}");
        yield return Shot("dissolve", after: 0.3f);
        yield return ClickCaption(Rows, "ยืนยัน");
        // Three sabres become two. The count can't tell which one went, so the ids are checked
        // next.
        yield return ItemOp(() => Sabres.Count() == 2, "the materials");
        Check(Items.Find(precious) != null && Items.Find(plain.Id) == null, "another sabre fell apart");
    }
}
