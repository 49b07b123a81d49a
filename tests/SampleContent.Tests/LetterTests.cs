using System.Text.RegularExpressions;

namespace VQ.SampleContent.Tests;

[Collection(SampleWorld.Shared)]
public sealed class LetterTests(SampleWorld world)
{
    [Fact]
    public void Each_letter_tells_in_every_language_where_its_task_is()
    {
        Assert.Empty(world.Complaints);
        foreach (var letter in Letters.Tasks().Select(row => row.Cells))
        {
            var (monster, person, task) = (letter[3], letter[5], letter[10]);
            Assert.True(task.Length <= 71, task);
            Vector2[] goals =
            [
                .. from one in Monsters.All where $"{one.Kind}" == monster
                   from pack in new[] { one.Pack, one.TownPack }.OfType<(Vector2, int, int)>()
                   from point in Monsters.Points(pack) select point,
                .. from row in People.Standing() where row.Cells[3] == person
                   select new Vector2(int.Parse(row.Cells[4]), int.Parse(row.Cells[5])),
            ];
            foreach (var told in GameLanguage.Codes.Select(language => GameLanguage.Translate(task, language)))
            {
                var place = Regex.Match(told, @"\((\d+), (\d+)\)");
                Assert.True(place.Success, told);
                var at = 100 * new Vector2(int.Parse(place.Groups[1].Value), int.Parse(place.Groups[2].Value)); // cm
                Assert.True(Array.Exists(goals, goal => Vector2.Distance(goal, at) < 2_000), told);
            }
        }
    }
}
