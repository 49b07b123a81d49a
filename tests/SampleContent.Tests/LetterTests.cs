/*
 * Compares the coordinates written in letters, quest steps and advice with where the monsters and
 * people named in the same text live. Place finds pairs such as "(12, 34)", At turns them into
 * centimetres, and HomesOfThoseNamed collects the homes to measure against. Every translation must
 * repeat the same pairs in the same order.
 */
using System.Text.RegularExpressions;
using VQ.LocalServer;

namespace VQ.SampleContent.Tests;

/// <summary>The places that letters, quests and advice name, in metres as the minimap counts them.</summary>
[Collection(SampleWorld.Shared)]
public sealed partial class LetterTests(SampleWorld world)
{
    private const int LongestTask = 71; // characters: the server says it in one line
    private const float Near = 2_000; // cm

    [Fact]
    public void Each_place_in_a_text_is_where_a_named_monster_or_person_lives()
    {
        Assert.Empty(world.Complaints);
        string[] tasks = [.. Letters.Tasks().Select(row => row.Cells[10])];
        Assert.All(tasks, task => Assert.True(task.Length <= LongestTask && Place.IsMatch(task), task));

        // The fourth field of a journal line is the text of the step.
        var steps = Quests.Journal().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split('\t')[3]);
        var told = 0;
        foreach (var text in tasks.Concat(steps).Concat(AdviceDesk.Lines).Distinct())
        {
            var places = Place.Matches(text).Select(place => place.Value).ToArray();
            if (places.Length == 0) continue;
            told++;
            Vector2[] homes = [.. HomesOfThoseNamed(text)];
            // One home within 20 m is enough, whichever of those named it belongs to.
            Assert.All(Place.Matches(text), place => Assert.True(Array.Exists(homes, home => Vector2.Distance(home, At(place)) < Near), text));
            foreach (var translation in GameLanguage.Codes.Select(language => GameLanguage.Translate(text, language)))
                Assert.Equal(places, Place.Matches(translation).Select(place => place.Value));
        }
        // Every task names a place, so a higher count proves that quests or advice were checked
        // too.
        Assert.True(told > tasks.Length, "only letters name places");
    }

    /// <summary>
    /// A monster may lack either pack; OfType drops the nulls.
    /// </summary>
    private static IEnumerable<Vector2> HomesOfThoseNamed(string text) =>
    [
        .. from one in Monsters.All where text.Contains(one.Name)
           from pack in new[] { one.Pack, one.TownPack }.OfType<(Vector2, int, int)>()
           from home in Monsters.Points(pack) select home,
        .. from row in People.Standing() where text.Contains(row.Cells[2])
           select new Vector2(int.Parse(row.Cells[4]), int.Parse(row.Cells[5])),
    ];

    private static Vector2 At(Match place) => 100 * new Vector2(int.Parse(place.Groups[1].Value), int.Parse(place.Groups[2].Value)); // cm

    [GeneratedRegex(@"\((\d+), (\d+)\)")]
    private static partial Regex Place { get; }
}
