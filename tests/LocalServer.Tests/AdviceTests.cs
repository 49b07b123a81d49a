/*
 * Checks which hints a walking player is sent as system messages, and when. Each test starts its
 * own server and walks one or more Reader players on it. A Reader registers an account, enters the
 * world and then walks between two points, and WalkUntil counts on exactly one line coming back
 * for each walk. The lines of a Reader stay in one list across logins, so a test can also assert
 * what was not said, or not said twice.
 */
namespace VQ.LocalServer.Tests;

public class AdviceTests
{
    private const string Potion = "ยาเลือด", Points = "แต้มสถานะ", OtherChannel = "แชนแนล", Menu = "คลิกขวา";
    private const string TravelMap = "แผนที่เดินทาง", Hunt = "ล่าอัตโนมัติ";

    [Fact]
    public async Task A_new_hero_is_advised_at_the_first_steps_and_at_the_next_level()
    {
        await using var server = new TestServer();
        var novice = new Reader(server, "Novice");
        novice.WalkUntil(Potion);

        server.Arrange(novice.Game, hero => hero.GainExp(Growth.Exp(1)));
        novice.WalkUntil(Points);
        // The walks up to the second hint brought one line each, so a single match shows that the
        // first hint was not repeated in between.
        Assert.Single(novice.Lines, line => line.Contains(Potion));

        // Each pass gives just what the current level takes, so the hero climbs one level at a
        // time and stops at 5.
        server.Arrange(novice.Game, hero =>
        {
            while (hero.Level < 5) hero.GainExp(Growth.Exp(hero.Level));
        });
        novice.WalkUntil(Hunt);
        Assert.DoesNotContain(novice.Lines, line => line.Contains(TravelMap)); // it doesn't lead away from this map
    }

    [Fact]
    public async Task Players_are_told_how_to_find_and_contact_others_online()
    {
        await using var server = new TestServer();
        var first = new Reader(server, "Annika");
        // She enters by channel 1 while Annika is on channel 0, so the two are in the world on
        // different channels.
        var second = new Reader(server, "Brigitte", channel: 1);
        second.WalkUntil(OtherChannel);

        // Her way out has to be complete before Celine enters, or the hint about another channel
        // would still have a reason.
        second.Game.Logout();
        server.Until(() => second.Game.State != GameState.InWorld, "the way out");
        new Reader(server, "Celine").WalkUntil(Menu);
        first.LogInAgain(); // before the hint could be shown
        first.WalkUntil(Menu);
        Assert.DoesNotContain(first.Lines, line => line.Contains(OtherChannel));
    }

    /// <summary>A player who reads the server's messages.</summary>
    private sealed class Reader
    {
        private const string Password = "secret99";

        private readonly TestServer server;
        private readonly string name;
        private COMPRESSEDPOS here, there;

        /// <summary>
        /// The order matters: LogIn sets Game, and World has a position to read only after the hero
        /// has entered.
        /// </summary>
        public Reader(TestServer server, string name, int channel = 0)
        {
            (this.server, this.name) = (server, name);
            server.Register(name, Password);
            var client = LogIn();
            server.MakeCharacter(client, name);
            server.EnterWorld(client, channel);
            here = Game.World!.Position;
            // The far end lies 2,000 units away along wx, with wz unchanged. The sum is an int,
            // hence the cast.
            there = new((ushort)(here.wx + 2_000), here.wz);
        }

        public GameClient Game { get; private set; } = null!;

        public List<string> Lines { get; } = [];

        public void LogInAgain()
        {
            Game.Logout();
            server.Until(() => Game.State != GameState.InWorld, "the way out");
            server.EnterWorld(LogIn());
        }

        /// <summary>Walks to and fro until a line contains the word: each walk brings one line.</summary>
        public void WalkUntil(string word)
        {
            // A word that is already among the lines ends the loop before the first step.
            while (!Lines.Exists(line => line.Contains(word)))
            {
                // Counted before the move, so that an answer that comes at once is still seen as
                // new.
                var told = Lines.Count;
                Game.MoveTo(here, there);
                (here, there) = (there, here);
                server.Until(() => Lines.Count > told, $"the word about {word}");
                Assert.Equal(told + 1, Lines.Count);
                TestServer.Skip(seconds: 8);
            }
        }

        private VqClient LogIn()
        {
            var client = server.Client();
            Game = client.Game;
            // Hooked up before the login, so that no early line is lost. Each login makes a new
            // client, which needs the handler again.
            Game.SystemMessage += Lines.Add;
            server.LogIn(client, name, Password);
            return client;
        }
    }
}
