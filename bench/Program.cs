// Prints the figures that the project promises, each as a ratio within one run: "what | measured | at most or at least".
// With names as arguments, only those benches run: dotnet run -c Release --project bench -- Ui Scene

if (Environment.GetEnvironmentVariable("SDL_VIDEO_DRIVER") is null) Environment.SetEnvironmentVariable("SDL_VIDEO_DRIVER", "offscreen");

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
    ("Hunt", HuntBench.Run), // last: it runs the whole client
];

Console.WriteLine("what | measured | limit");
foreach (var (name, run) in benches)
    if (args.Length == 0 || args.Contains(name, StringComparer.OrdinalIgnoreCase)) run();
if (Figure.Missed > 0) Console.WriteLine($"{Figure.Missed} figures miss their limits.");
return Figure.Missed > 0 ? 1 : 0;
