/*
 * Checks on the character selection screen which names and outfits the server accepts, how many
 * characters an account may have and whose characters it may delete. The tests log in without
 * entering the world, collect the answers through the client's events and wait until the expected
 * number has come. Names then reads the client's latest character list to show what really
 * remains.
 */
namespace VQ.LocalServer.Tests;

public class CharacterTests
{
    [Fact]
    public async Task Names_are_checked_and_only_what_is_offered_is_made()
    {
        await using var server = new TestServer();
        server.EnterNewPlayer("Neighbour");
        server.Register("maker123", "secret99");
        var client = server.Client();
        server.LogIn(client, "maker123", "secret99");

        var answers = new List<bool>();
        client.Game.NameCheckCompleted += (free, _) => answers.Add(free);
        // The first name differs from the existing Neighbour in case alone and still counts as
        // taken. Just the last one, Thai letters with a Thai digit, is expected to be free.
        string[] names = ["neighbour", "GM1234", "ab", "a b c", "นักดาบ๑"];
        foreach (var name in names) client.Game.CheckName(name);
        server.Until(() => answers.Count == names.Length, "the answers");
        Assert.Equal([false, false, false, false, true], answers);

        var refused = 0;
        client.Game.CharacterCreateFailed += () => refused++;
        // Greedy asks for weapon 11001 where MakeCharacter uses 11000, and Hairy for hair 5 where
        // MakeCharacter uses 4 with the same sex.
        client.Game.CreateCharacter("Greedy", sex: 0, hair: 0, face: 0, weapon: 11001, dress: 23000, shoes: 27000);
        client.Game.CreateCharacter("Hairy", sex: 1, hair: 5, face: 0, weapon: 11000, dress: 23000, shoes: 27000);
        server.Until(() => refused == 2, "both refusals");

        for (var i = 1; i <= 4; i++) server.MakeCharacter(client, $"Twin{i}");
        client.Game.CreateCharacter("Twin5", sex: 0, hair: 0, face: 0, weapon: 11000, dress: 23000, shoes: 27000);
        server.Until(() => refused == 3, "the refusal of a fifth character");
        Assert.Equal(["Twin1", "Twin2", "Twin3", "Twin4"], Names(client));
    }

    [Fact]
    public async Task A_player_deletes_only_characters_of_the_same_account()
    {
        await using var server = new TestServer();
        var neighbour = server.EnterNewPlayer("Neighbour");
        server.Register("cleaner1", "secret99");
        var client = server.Client();
        server.LogIn(client, "cleaner1", "secret99");
        server.MakeCharacter(client, "First");
        server.MakeCharacter(client, "Second");

        var answers = new List<bool>();
        client.Game.CharacterDeleteCompleted += (done, _) => answers.Add(done);
        // The neighbour's character exists, so the refusal is about the account and not about an
        // unknown id.
        client.Game.DeleteCharacter(neighbour.Game.HeroId);
        server.Until(() => answers.Count == 1, "the refusal");
        client.Game.DeleteCharacter(client.Game.Characters!.BaseObjectInfo[0].dwObjectID);
        server.Until(() => answers.Count == 2, "the deletion");
        Assert.Equal([false, true], answers);

        // The count is noted before the request, so the wait ends with a list that came after the
        // deletion and not with the one already held.
        var lists = client.Game.CharacterListCount;
        client.Game.RequestCharacterList();
        server.Until(() => client.Game.CharacterListCount > lists, "the new list");
        Assert.Equal(["Second"], Names(client));
    }

    /// <summary>
    /// Count tells how many entries of BaseObjectInfo are in use, and the rest must not be read as
    /// characters.
    /// </summary>
    private static IEnumerable<string> Names(VqClient client) =>
        client.Game.Characters!.BaseObjectInfo.Take(client.Game.Characters.Count).Select(c => c.ObjectName);
}
