/*
 * Stress-tests the client with forged messages, after BesideFloodScenario has played. The real
 * server's messages are recorded first, as samples for the forge; then HostileServer takes over
 * the dead line and Flood feeds batches until enough were heard in the world. A second stretch
 * runs with all capped collections counted as full and compares censuses for growth. The messages
 * that end the world come last, since they would interrupt the flood. Faults gather in the server
 * and surface only where CheckForFault is called.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// First, programs flood the local server beside a player. Then a hostile server takes its place, and sends a million random and
/// damaged messages while windows open and close. Nothing may throw, hang or grow without a bound. "-vqseed N" plays other messages.
/// </summary>
[Plays("flood", Limit = 600)]
internal sealed class FloodScenario : ItemScenario
{
    /// <summary>
    /// Messages counts those dispatched while the hero is in the world, not those sent. The last
    /// 300,000 of them are played with full collections, so the first stretch ends at 700,000.
    /// </summary>
    private const int Messages = 1_000_000, WhenFull = 300_000, Censuses = 8, LeastOfACategory = 500;
    private const int InAFrame = 2500, OpenedInAFrame = 5, ClosedInAFrame = 5, FramesToEscape = 100;
    private const long MostForAFrame = 200 << 20; // bytes

    // Orders to the real server, for the sake of its answers.
    private static readonly string[] happenings =
    [
        "gamemaster 1", "gather 3", "boss", "chatters", "say2", "shout", "whisper", "mega", "notice", "operator", "marker", "linkitem",
        "peer", "partymembers 3", "partyapplicant", "parties 5", "warchallenge", "duelask", "stalls 3", "merchant 600", "jackpot 1",
        "weather 2", "topup 300", "checkin 9", "playtime 1500", "eventnotice Lanterns Tonight", "reported", "present 8000",
        "finegear 11010", "loot 8000 3", "mallitem 55101 1", "skillexp", "spirit 100", "hungrypet", "titan ride", "titan off",
        "guildapplicant", "guildstudents 3", "rivalwar 100000", "gtourguilds", "siegeguilds", "badfame 100", "level 36", "hurt",
        "slay 1 2", "tradeinvite", "tradecancel", "traveller", "banditblow", "bossbox",
    ];

    /// <summary>
    /// Without the argument, or with one that is no integer, the seed is 1.
    /// </summary>
    private static readonly int seed = int.TryParse(Boot.ArgValue("-vqseed"), out var named) ? named : 1;

    private readonly HostileServer server = new(seed);
    private readonly Random random = new(seed);
    /// <summary>
    /// Filled in ListenToTheRealServer; Fidget picks from it by index, so it must not be empty when
    /// the flood starts.
    /// </summary>
    private List<GameWindow> windows = [];
    private int frames, mostOpen;

    protected override IEnumerator Play()
    {
        yield return Play<BesideFloodScenario>();
        yield return ListenToTheRealServer();

        Step("the flood");
        server.TakeOver();
        yield return Flood(Messages - WhenFull);
        yield return FloodWhenFull();
        CountCategories();
        windows.ForEach(window => window.Close());
        yield return Shot("flooded");

        yield return EndTheWorld();
        CheckForFault();
        Pass($"{server.Heard.Sum()} messages in the world");
    }

    private IEnumerator ListenToTheRealServer()
    {
        yield return ToLogin(shots: false);
        // Has to precede the login: only connections created afterwards are wrapped, and TakeOver
        // needs such a line.
        FaultyTransport.Install();
        yield return LoginAsRemembered();
        // Hooked in before the world is entered, so that the messages of the entry become samples
        // too.
        server.Overhear(Game);
        yield return EnterWorld(shots: false);
        yield return Wait(() => Flow.Systems is { Visible: true } && !Skin.Loading, 40, "the windows");

        Step("real messages are recorded");
        windows = AllWindows.List();
        foreach (var some in windows.Chunk(OpenedInAFrame))
        {
            foreach (var window in some) window.Open();
            yield return null;
            foreach (var window in some) window.Close();
        }
        foreach (var order in happenings)
        {
            Mock(order);
            yield return Pause(0.05f);
        }
        yield return MockSnapshot();
        Metric("recorded_kinds", server.Forge.RealKinds);
    }

    /// <summary>
    /// The target is a running total over the whole scenario, not a number of messages for this
    /// call.
    /// </summary>
    private IEnumerator Flood(int until)
    {
        while (server.Heard.Sum() < until)
        {
            // The measure spans the whole batch, with the window changes and every frame until the
            // line is drained, on this thread only.
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            server.Send(InAFrame);
            yield return Fidget();
            while (server.Busy) yield return null;
            allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
            Check(allocated < MostForAFrame, $"a frame has allocated {allocated >> 20} MB");
            CheckForFault();
            // A forged message may have thrown the hero out. The client then reconnects to the
            // real server, and TakeOver must be repeated for the new connection and the ids of the
            // world as it is now.
            if (HostileServer.HeroIsInWorld) continue;
            yield return DropAndResume();
            server.TakeOver();
        }
    }

    /// <summary>
    /// Turns the recorded fault into a failure, after saving the latest messages, so that the one
    /// that caused it can be found.
    /// </summary>
    private void CheckForFault()
    {
        if (server.Fault == null) return;
        if (Record.Folder is { } folder) File.WriteAllLines(Path.Combine(folder, "messages.txt"), server.Latest);
        throw new TestFailure(server.Fault);
    }

    private IEnumerator Fidget()
    {
        // Some windows open on an item of the bag, which the flood may have emptied.
        for (var i = 0; i < OpenedInAFrame && Game.World!.InventoryItems().Count > 0; i++) windows[random.Next(windows.Count)].Open();
        for (var i = 0; i < ClosedInAFrame; i++) windows[random.Next(windows.Count)].Close();
        mostOpen = Math.Max(mostOpen, AllWindows.Shown.Count());
        yield return Hand.Hover(new Vector2(random.Next(Screen.Width), random.Next(Screen.Height)));
        // Escape goes out on every 100th call, counted across both stretches of the flood.
        if (++frames % FramesToEscape == 0) yield return Hand.Press(Key.Escape);
    }

    // Filling every collection to its real cap would take a thousand million messages.
    private IEnumerator FloodWhenFull()
    {
        Step("every capped collection counts as full: nothing may grow any more");
        var cap = BoundedCollections.MaxEntries;
        // Taken before the cap changes, as the baseline; with the eight of the loop the series has
        // nine.
        List<Census> series = [Census.Take()];
        Metric("megabytes_before", ResourceMetrics.AllocatedMegabytes());
        BoundedCollections.MaxEntries = 0;
        for (var left = Censuses - 1; left >= 0; left--)
        {
            // Each round adds 37,500 messages: the first ends at 1,000,000 - 7 * 300,000 / 8 =
            // 737,500, the last at 1,000,000.
            yield return Flood(Messages - left * WhenFull / Censuses);
            series.Add(Census.Take());
        }
        BoundedCollections.MaxEntries = cap;
        Metric("megabytes_after", ResourceMetrics.AllocatedMegabytes());
        var grown = Census.Growing(series);
        Check(grown is [], $"these grow without a bound: {string.Join(", ", grown)}");
    }

    private void CountCategories()
    {
        var counts = server.Heard.Take(MP.MAX).Select((count, category) => (Name: ProtoNames.Category(category), Count: count)).ToArray();
        Metric("heard_in_world", string.Join(' ', counts.Select(heard => $"{heard.Name}={heard.Count}")));
        Metric("most_open_windows", mostOpen);
        Metric("kinds_taken", server.Forge.TakenKinds);
        // Judges the rarest category, so one that was hardly heard fails the test however large
        // the total is.
        var fewest = counts.MinBy(heard => heard.Count);
        Check(fewest.Count >= LeastOfACategory, $"only {fewest.Count} messages of {fewest.Name} were heard in the world");
    }

    private IEnumerator EndTheWorld()
    {
        const int Entries = 3, Frames = 40, Between = 300;

        Step("damaged entries into the world");
        for (var i = 0; i < Entries; i++)
        {
            server.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK);
            server.Send(Between);
            // The entry may start a loading screen, so both the line and the loading must be
            // finished before the next one is sent.
            yield return Wait(() => FaultyTransport.Newest.Drained && !Sync.Loading, 60, "the end of the damaged entry");
            yield return Pause(0.2f);
        }

        Step("the messages that end the world, among the others");
        for (var i = 0; i < Frames; i++)
        {
            // Walks the list from its end, so kinds noticed during the flood come first. With the
            // 17 listed at the start, 40 sends go round twice and 6 further.
            server.SendWorldEndingMessage();
            server.Send(Between);
            yield return null;
            yield return null;
        }

        Step("the hostile server goes: the client comes back, or says why not");
        // Both counters are read before the drop, so that only what follows it counts.
        var told = Flow.MessagesShown;
        var resumes = Flow.Resumes;
        Flow.TestDropConnection();
        // Landing at the login screen is accepted only with a new message; a silent return there
        // runs into the 90-second limit.
        yield return Wait(() => Flow.Resumes > resumes || Flow.State == FlowState.Login && Flow.MessagesShown > told, 90, "either");
    }
}
