using System.Numerics;

namespace VQ.LocalServer.Tests;

public class PeopleTests
{
    private const int Smith = 71, Memory = 2017;
    private static readonly Vector2 start = new(5_000, 5_000);

    [Fact]
    public async Task People_speak_to_who_stands_near_and_one_of_them_gives_a_home()
    {
        Atlas.Map town17 = new(17, Village: true, start)
        {
            People = [new(Smith, Kind: 3, start + new Vector2(2_000, 0)), new(Memory, Kind: 30, start + new Vector2(500, 0))],
        };
        await using var town = new Town(new() { Atlas = new([town17], []), Lore = new([], [], []) });
        var game = town.Settler("Visitor").Game;
        var answers = new List<string>();
        game.Npc.SpeechAccepted += (_, unique) => answers.Add($"yes {unique}");
        game.Npc.SpeechRefused += why => answers.Add($"no {why}");

        foreach (var (person, answer) in ((int, string)[])[(Smith, "no 271"), (4711, "no 271"), (Memory, $"yes {Memory}")])
        {
            answers.Clear();
            game.Npc.Speak(0xA000_0001, person); // clients number them by themselves
            town.Until(() => answers.Count > 0, "the answer");
            Assert.Equal([answer], answers);
        }

        game.Npc.SavePoint(Memory);
        game.Send(MP.ITEM, P.MP_ITEM_DEALER_SYN, new MSG_WORD { wData = Memory });
        town.Until(() => game.Stats.Get(MP.ITEM, P.MP_ITEM_DEALER_ACK) != null, "the shop");
        await town.Restart();
        Assert.Contains("\"home\": {", File.ReadAllText(town.AccountsFile));
    }
}
