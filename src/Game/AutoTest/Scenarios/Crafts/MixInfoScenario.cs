/*
 * Opens the recipe window from an item's card and then directly, and compares its counters with
 * what each item should show. EnterAsMixer supplies the starting bag and loads the recipe table
 * that the material step reads. The last step looks only at the cards, to see which buttons they
 * offer.
 */
using System.Collections;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>The recipe window: of a base, of a material, and of an item whose only recipe is hidden.</summary>
[Plays("mixinfo")]
internal sealed class MixInfoScenario : CraftScenario
{
    private const int HiddenBase = 62250, Slippers = 27010;

    protected override IEnumerator Play()
    {
        yield return EnterAsMixer();
        var target = Items.At(0);
        // The later steps take their recipe from cell 0, so a different starting bag is reported
        // here.
        Check(target != null && Items.At(1) != null, "MixQA starter inventory differs");
        ItemUi.ToggleInventory();
        yield return Pause(0.3f);
        var cell = ItemCells(0).LastOrDefault()?.Node;
        Check(cell != null, "bag cell 0 not found");
        Hand.FakeClick(cell);
        // Waits for the click to finish and the card to open before looking for its button.
        yield return Settle(0.4f);

        Check(Find("tooltip/สูตรหลอม") != null, "the detail box has no สูตรหลอม button");
        yield return Shot("detail_box");
        Hand.FakeClick(Need("tooltip/สูตรหลอม"));
        yield return Settle(0.5f);
        Check(MixInfoWindow.ShownItem == target.InfoIdx, "the mix info window did not open on the item");
        Metric("recipes", MixInfoWindow.TestRecipes);
        yield return Shot("recipes", after: 1);
        Check(MixInfoWindow.TestRecipes >= 1, "item 0 of MixQA has recipes, none shown");

        Step("a material: not mixable itself, used by other recipes");
        // The material is taken from the first recipe of the item in cell 0, so at least one
        // recipe is sure to use it.
        MixInfoWindow.Open(MixRecipe.Of(Db.Rows(MixRecipe.Table), target.InfoIdx)[0].Materials[0].Item);
        yield return Shot("material", after: 1);
        Metric("material_recipes", MixInfoWindow.TestRecipes);
        Metric("material_used_in", MixInfoWindow.TestUsedIn);
        Check(MixInfoWindow.TestUsedIn >= 1, "the material is used by no recipe");

        Step("a recipe that cannot be made on the live server is hidden (62250 -> 62251, row 13)");
        MixInfoWindow.Open(HiddenBase);
        yield return Shot("hidden", after: 1);
        Metric("hidden_rows", MixInfoWindow.TestHiddenRows);
        Metric("hidden_item_recipes", MixInfoWindow.TestRecipes);
        Check(MixInfoWindow.TestHiddenRows >= 0 && MixInfoWindow.TestRecipes == 0, "the unmakeable recipe is still listed");
        MixInfoWindow.Close();

        Step("a material has recipes but no way to the forge, and slippers have neither");
        yield return Obtain(Slippers);
        // Raw jade is already in the bag; only the slippers had to be obtained.
        foreach (var (item, recipes) in ((int, bool)[])[(RawJade, true), (Slippers, false)])
        {
            Hand.FakeClick(ItemCells(PosOf(item)).Last().Node);
            yield return Settle(0.4f);
            yield return Shot($"card_{item}");
            // The discard button proves that the card is open, so the absence of others means
            // something. The last comparison reads as (button found) == recipes: jade must have
            // the recipe button, and slippers must not.
            Check(Find("tooltip/button ทิ้ง") != null && Find("tooltip/บวก") == null && Find("tooltip/สูตรหลอม") != null == recipes,
                $"the card of item {item} offers what can't be done");
        }
        Pass("mix info shown");
    }
}
