using System.Diagnostics;

// Prints the figures that the project promises, each as a ratio within one run: "what | measured | at most or at least".
// With names as arguments, only those benches run: dotnet run -c Release --project bench -- Ui Scene
// Each bench runs in a separate process, so none finds what another has loaded, compiled or left behind.

const string Alone = "--alone";

// A first visit can be measured only once in a process. Other programs disturb single processes only; a slow frame of the client
// itself appears in every one.
const string FirstTime = "Entry";
const int FirstTimes = 3;

(string Name, Action Run)[] benches =
[
    ("Ui", UiBench.Run),
    ("Text", TextBench.Run),
    ("Window", WindowBench.Run),
    ("Bag", BagBench.Run),
    ("QuickBar", QuickBarBench.Run),
    ("Chat", ChatBench.Run),
    ("Scene", SceneBench.Run),
    ("Map", MapBench.Run),
    ("Actor", ActorBench.Run),
    ("Effect", EffectBench.Run),
    ("World", WorldBench.Run),
    ("Hud", HudBench.Run),
    ("Video", VideoBench.Run),
    ("Stall", StallBench.Run),
    ("Roster", RosterBench.Run),
    ("Net", NetBench.Run),
    ("Dispatch", DispatchBench.Run),
    ("Cipher", CipherBench.Run),
    ("Table", TableBench.Run),
    ("Sample", SampleBench.Run),
    ("Start", StartBench.Run),
    ("Entry", EntryBench.Run),
    ("Client", ClientBench.Run),
    ("Hunt", HuntBench.Run),
    ("Fight", FightBench.Run),
];

if (args is [Alone, var name])
{
    Sample.Use();
    benches.Single(bench => bench.Name == name).Run();
    return Figure.Missed > 0 ? 1 : 0;
}

var names = benches.Select(bench => bench.Name).ToArray();
if (args.Except(names, StringComparer.OrdinalIgnoreCase).FirstOrDefault() is { } unknown)
{
    Console.Error.WriteLine($"There is no bench \"{unknown}\", only {string.Join(", ", names)}.");
    return 2;
}

Sample.Make();
Console.WriteLine("what | measured | limit");
var chosen = args.Length == 0 ? names : names.Intersect(args, StringComparer.OrdinalIgnoreCase);
var failed = chosen.Where(bench => !Passes(bench)).ToList();
if (failed.Count > 0) Console.WriteLine($"These benches miss a limit or broke off: {string.Join(", ", failed)}.");
return failed.Count > 0 ? 1 : 0;

static bool Passes(string bench)
{
    var tries = bench == FirstTime ? FirstTimes : 1;
    for (var number = 1; number <= tries; number++)
    {
        if (number > 1) Console.WriteLine($"The figures of {bench} above don't count. Try {number} of {tries}: | |");
        if (PassesOnce(bench)) return true;
    }
    return false;
}

static bool PassesOnce(string bench)
{
    var program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "VQ.bench.exe" : "VQ.bench");
    var start = new ProcessStartInfo(program, [Alone, bench]);
    start.Environment.TryAdd("SDL_VIDEO_DRIVER", "offscreen");
    start.Environment.TryAdd("SDL_AUDIO_DRIVER", "dummy");
    using var process = Process.Start(start)!;
    process.WaitForExit();
    if (process.ExitCode is not (0 or 1)) Console.WriteLine($"The bench {bench} broke off with the code {process.ExitCode}.");
    return process.ExitCode == 0;
}
