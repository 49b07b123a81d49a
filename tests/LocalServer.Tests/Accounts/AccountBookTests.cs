/*
 * Tests AccountBook and the hold that a server has on its accounts folder. Some cases open and
 * save temporary files directly; the others run a whole TestServer and look at a second server on
 * the same folder, at what HasOtherAccounts answers, and at saves that fail.
 */
namespace VQ.LocalServer.Tests;

public class AccountBookTests
{
    [Theory]
    [InlineData("""{ "accounts": [ { "name": "half""")]
    [InlineData("""{ "accounts": [ { "name": "half", "characters": null } ] }""")]
    public void A_damaged_file_is_named_and_left_alone(string damaged)
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, damaged);
        var error = Assert.Throws<InvalidDataException>(() => AccountBook.Open(file));
        Assert.Contains(file, error.Message);
        Assert.Contains("half", File.ReadAllText(file));
        File.Delete(file);
    }

    [Fact]
    public async Task A_second_server_on_the_same_accounts_hears_who_has_them()
    {
        await using var server = new TestServer();
        var folder = Path.GetDirectoryName(server.AccountsFile)!;
        // Port 0 lets the system choose free ports, so the clash can come only from the shared
        // folder.
        var options = new ServerOptions { Port = 0, GatewayPort = 0, DataFolder = folder };
        var error = Assert.Throws<IOException>(() => LocalGameServer.Start(options));
        Assert.Contains($"process {Environment.ProcessId}", error.Message);
        // The failed attempt must not keep the first server from taking its accounts again.
        await server.Restart();
    }

    [Fact]
    public async Task A_player_can_tell_whose_accounts_the_server_of_this_machine_has()
    {
        await using var server = new TestServer();
        var port = server.Local.LoginPort;
        var elsewhere = Directory.CreateTempSubdirectory().FullName;
        var own = Path.GetDirectoryName(server.AccountsFile)!;
        // There are three answers: false when the server at that port has the accounts in this
        // folder, true when it has others, and null when nobody listens there.
        Assert.False(LocalGameServer.HasOtherAccounts(port, own));
        Assert.True(LocalGameServer.HasOtherAccounts(server.Local.GatewayPort, own)); // like another player's server at that port
        File.WriteAllText(Path.Combine(own, "accounts.holder"), "process 1, of a version that doesn't name its port");
        // With no port in the holder file, the folder alone decides.
        Assert.False(LocalGameServer.HasOtherAccounts(port, own));
        Assert.True(LocalGameServer.HasOtherAccounts(port, elsewhere));
        await server.Local.Stop();
        Assert.Null(LocalGameServer.HasOtherAccounts(port, elsewhere));
        using (new LoopbackPort(port, "server of another player")) // the own one still saves
            Assert.True(LocalGameServer.HasOtherAccounts(port, own));
        Directory.Delete(elsewhere);
    }

    [Fact]
    public async Task While_the_accounts_cannot_be_saved_everybody_reads_it_and_the_end_tries_again()
    {
        await using var server = new TestServer();
        var lines = new List<string>();
        var player = server.EnterNewPlayer("Worrier");
        player.Game.Chat.Line += line => lines.Add(line.Text);
        TestServer.HoldClock(); // otherwise the server could save while the folder takes the file's place
        // One await gets the task of Save out of Invoke, the other waits for the writing itself,
        // which must be over before the file is deleted.
        await await server.Local.Invoke(world =>
        {
            world.SaveSoon();
            world.Tick();
            return world.Book.Save();
        });
        File.Delete(server.AccountsFile);
        Directory.CreateDirectory(server.AccountsFile); // nothing can be written there
        // Gives the server something new to save, so that it runs into the folder.
        server.Invoke(world => world.Heroes.Single().Character.Money += 1);
        TestServer.Skip(seconds: 5);

        server.Until(() => lines.Exists(line => line.Contains("บันทึกเกมไม่ได้")), "the warning");
        // Stop answers whether the last save worked, and can be called again once the obstacle is
        // gone.
        Assert.False(await server.Local.Stop());
        Directory.Delete(server.AccountsFile);
        Assert.True(await server.Local.Stop());
        Assert.Contains("Worrier", File.ReadAllText(server.AccountsFile));
    }

    private sealed class Diary
    {
        public List<string> Lines { get; init; } = [];
    }

    [Fact]
    public async Task A_book_without_sections_gains_them_and_keeps_those_that_nobody_asks_for()
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, """
            { "lastId": 1004, "accounts": [ { "name": "early", "characters": [
                { "id": 1002, "items": [ { "id": 1003, "kind": 8000, "position": 0, "count": 20 } ] } ] } ] }
            """);
        var book = AccountBook.Open(file);
        book.Accounts[0].Characters[0].Sections.Of<Diary>().Lines.Add("dear diary");
        await book.Save();

        book = AccountBook.Open(file);
        // This book never asks for the diary, so the section has to pass through loading and
        // saving without its type being known.
        book.NewId();
        await book.Save();

        var character = AccountBook.Open(file).Accounts[0].Characters[0];
        Assert.Equal(["dear diary"], character.Sections.Of<Diary>().Lines);
        Assert.Equal([new Item(1003, 8000, 0, 20)], character.Items);
        File.Delete(file);
    }
}
