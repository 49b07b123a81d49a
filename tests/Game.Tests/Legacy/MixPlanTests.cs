/*
 * Plans a recipe that names the same material on two lines, with a bag that holds one blade and
 * two ores. Each line has to claim its pieces, or both would count the same ore.
 */
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Tests;

public sealed class MixPlanTests
{
    /// <summary>
    /// With 1 and 2 wanted, the first line takes one ore and leaves one, too few for the second.
    /// </summary>
    [Theory]
    [InlineData(3, 1, "missing, missing")] // the first line has claimed both
    [InlineData(1, 2, "there, missing")]
    [InlineData(1, 1, "there, there")]
    public void A_piece_counts_for_one_material_of_a_recipe_only(int first, int second, string told)
    {
        const int blade = 100, ore = 200;
        var bag = new SEND_HERO_TOTALINFO();
        foreach (var (pos, kind) in ((int, int)[])[(0, blade), (1, ore), (2, ore)])
            bag.ItemTotalInfo.Inventory[pos] = new() { Id = (uint)pos + 1, Position = (ushort)pos, InfoIdx = (ushort)kind };
        var game = new GameClient(GameLookups.All);
        game.Items.Load(bag);

        var recipe = new MixRecipe(blade, 101, 0, MixRecipe.Certain, [(ore, first), (ore, second)]);
        var plan = new MixPlan(game, game.Items.At(0), recipe, stoneDb: 0);
        // The material lines start at index 2, and white marks one that is covered.
        Assert.Equal(told, string.Join(", ", plan.Lines[2..].Select(line => line.Color == Color.White ? "there" : "missing")));
    }
}
