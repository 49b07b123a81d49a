using VQ.Engine;

namespace VQ.LocalServer;

/// <summary>How the server runs. The command line sets the same values.</summary>
public sealed record ServerOptions
{
    public const string Usage = """
        A game server for this machine only.
          --serve          run until it is stopped; so it does without options
          --seconds N      stop after N seconds
          --port N         login server on port N, or on any free one for 0; the others go to free ports
                           too, and the first line of output names them all
          --data FOLDER    keep accounts in FOLDER
          --channels N     offer 1 to 20 channels
          --mob-damage N   let every monster's blow take N life
          --gm ACCOUNT[:N] give that account user level N from its next login on: 1 (without N) to 3
                           are game masters, 6 is an ordinary player
          --test-runs      obey the test runs of clients: lines that begin with ".mock ", and
                           item travel to any map
        """;

    /// <summary>Port of the login server. Here and below, 0 means any free port.</summary>
    public int Port { get; init; } = 14401;

    public int GatewayPort { get; init; } = 14490;

    /// <summary>Null runs until the server is stopped.</summary>
    public int? Seconds { get; init; }

    public string DataFolder { get; init; } = Path.Combine(AppFolders.Persistent, "server");

    public int Channels { get; init; } = 3;

    /// <summary>Null leaves it to the monster tables.</summary>
    public int? MobDamage { get; init; }

    /// <summary>The server runs in a player's window, and ends with it.</summary>
    public bool InWindow { get; init; }

    /// <summary>Players may control the server with test orders, as the test runs of clients do.</summary>
    public bool TestRuns { get; init; }

    /// <summary>
    /// For tests: the server simulates the quirks of other servers; see <see cref="QuirksLink"/> and the desks that read this
    /// option.
    /// </summary>
    public bool QuirksMode { get; init; }

    /// <summary>
    /// How slowly new passwords are hashed, which protects them if the accounts are stolen. A stored hash names its own number. Tests,
    /// which make hundreds of accounts, take a small one.
    /// </summary>
    public int HashIterations { get; init; } = 600_000;

    /// <summary>Each of these accounts takes its level when it logs in, and keeps it.</summary>
    public IReadOnlyList<(string Account, byte Level)> UserLevels { get; init; } = [];

    /// <summary>The game's tables.</summary>
    public TableFolder Tables { get; init; } = new(AppFolders.Packaged);

    /// <summary>The maps, their NPCs and monsters, and the portals. Null reads them from the tables, and so it is below.</summary>
    public Atlas? Atlas { get; init; }

    /// <summary>Data of monsters, skills and items.</summary>
    public GameData? GameData { get; init; }

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static ServerOptions Parse(IReadOnlyList<string> arguments)
    {
        var options = new ServerOptions();
        for (var i = 0; i < arguments.Count; i++)
        {
            var name = arguments[i];
            options = name switch
            {
                "--serve" => options,
                "--seconds" => options with { Seconds = Number(1, int.MaxValue / 1000) },
                "--port" => options with { Port = Number(0, ushort.MaxValue), GatewayPort = 0 },
                "--data" => options with { DataFolder = Path.GetFullPath(Text()) },
                "--channels" => options with { Channels = Number(1, 20) },
                "--gm" => options with { UserLevels = [.. options.UserLevels, UserLevel(Text())] },
                "--test-runs" => options with { TestRuns = true },
                "--mob-damage" => options with { MobDamage = Number(0, 1_000_000) },
                _ => throw new FormatException($"There is no option {name}."),
            };

            string Text() => ++i < arguments.Count ? arguments[i] : throw new FormatException($"{name} needs a value.");

            int Number(int min, int max) =>
                int.TryParse(Text(), out var value) && value >= min && value <= max
                    ? value
                    : throw new FormatException($"{name} takes a number from {min} to {max}.");
        }
        return options;
    }

    private static (string Account, byte Level) UserLevel(string text) => text.Split(':') switch
    {
        [var account] => (account, 1),
        [var account, [>= '1' and <= '6' and var digit]] => (account, (byte)(digit - '0')),
        _ => throw new FormatException("--gm takes an account's name, perhaps with a level from 1 to 6: name:2."),
    };
}
