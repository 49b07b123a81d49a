using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Net;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>What people do in the game, in no order: each of it is one row of <see cref="Habits"/>.</summary>
internal abstract class RoamingScenario : PeopleScenario
{
    protected const int Town = 17, Field = 19;

    private const string Quit = "ออกจากเกม", QuitButton = "EXT_BTN_EXITGAME";

    private static readonly Key[] windowKeys =
        [Key.I, Key.C, Key.S, Key.Q, Key.F, Key.N, Key.G, Key.W, Key.M, Key.H, Key.O, Key.T, Key.L, Key.B, Key.F8];

    private static readonly Key[] otherKeys =
    [
        Key.A, Key.P, Key.V, Key.E, Key.Tab, Key.Insert, Key.Delete, Key.LeftControl, Key.Space, Key.Return, Key.F1, Key.F2, Key.Alpha1,
        Key.Alpha2, Key.Alpha3, Key.Alpha4, Key.Alpha5, Key.Alpha6,
    ];

    private static readonly (int Width, int Height)[] sizes = [(1280, 720), (1600, 900), (1024, 768), (720, 1280)];

    // Orders to the server, whose stand-ins then do this to the hero.
    private static readonly string[] visits =
    [
        "tradeinvite", "tradecancel", "partyinvite", "partyapplicant", "duelask", "befriend 1", "offerrevival", "warchallenge", "whisper",
        "hungrypet", "note 0 Dusk", "entryshop", "stallclose", "eventnotice Lanterns Tonight", "eventover",
    ];

    /// <param name="Weight">How often it is chosen, relative to the others.</param>
    protected sealed record Habit(int Weight, string Name, Func<Random, IEnumerator> Do);

    /// <summary>What the last habit chose, for the log.</summary>
    protected string Chosen { get; set; } = "";

    protected static bool InWorld => Flow is { State: FlowState.InWorld, Resuming: false, World.Ready: true, Systems.Visible: true };

    protected Habit[] Habits =>
    [
        new(14, "presses a window's key", random => Press(Any(random, windowKeys))),
        new(10, "presses another key", random => Press(Any(random, otherKeys))),
        new(4, "presses Escape", _ => Press(Key.Escape)),
        new(18, "clicks a button", ClickButton),
        new(10, "clicks anywhere", random => Hand.Click(Choose(Anywhere(random)), times: random.Next(1, 3), button: random.Next(4) / 3)),
        new(6, "uses an item", random => OnItem(random, cell => Hand.Click(cell, times: 2))),
        new(6, "drags an item", random => OnItem(random, cell => Hand.Drag(Hand.ScreenOf(cell), Choose(Anywhere(random))))),
        new(8, "taps anywhere", random => Hand.Tap(Choose(Anywhere(random)))),
        new(2, "holds a finger anywhere", random => Hand.HoldThumb(Choose(Anywhere(random)), 0.7f)),
        new(8, "pushes the stick", PushStick),
        new(3, "drags anything", random => Hand.Drag(Choose(Anywhere(random)), Choose(Anywhere(random)))),
        new(6, "talks to somebody", _ => ClickActor(Sync.TestNearest(WorldObjectKind.Npc, showJob: false))),
        new(5, "attacks a monster", _ => ClickActor(Sync.NearestMonster(out var _))),
        new(2, "writes a line", Write),
        new(10, "is visited", random => Order(Any(random, visits))),
        new(3, "hears the server late", random => HearLate(1 + 3 * random.NextSingle())),
        new(2, "isn't heard by the server", random => Order($"unheard {random.Next(2, 6)}")),
        new(3, "resizes the window", Resize),
        new(2, "is killed", _ => Order("fall")),
        new(2, "travels", Travel),
        new(1, "loses the link", _ => LoseLink()),
        new(1, "leaves", _ => Leave()),
        new(6, "waits", random => Pause(1 + random.NextSingle())),
    ];

    private T Any<T>(Random random, T[] among)
    {
        var one = among[random.Next(among.Length)];
        Chosen = $"{one}";
        return one;
    }

    private Vector2 Choose(Vector2 point)
    {
        Chosen += FormattableString.Invariant($"{point.X:0}/{point.Y:0} on {Hand.TopAt(point)?.Name ?? "the world"} ");
        return point;
    }

    private static Vector2 Anywhere(Random random)
    {
        Vector2 point;
        do point = new(random.Next(Screen.Width), random.Next(Screen.Height));
        while (Quits(point));
        return point;
    }

    private static bool Quits(Vector2 point) => Quits(Hand.TopAt(point)?.Above<Button>());

    // Quitting the game would end the run.
    private static bool Quits(Button? button) => button != null
        && (button.Node.Name == QuitButton || NodePath.ButtonsSaying(Quit).Any(caption => caption.Above<Button>() == button));

    private IEnumerator Press(Key key) => Hand.Press(key);

    private IEnumerator Order(string order)
    {
        Chosen = order;
        Mock(order);
        yield return Pause(0.2f);
    }

    private IEnumerator ClickButton(Random random)
    {
        var buttons = NodePath.All<Button>().Where(button => button.Interactable).ToArray();
        random.Shuffle(buttons);
        var one = buttons.FirstOrDefault(button => Hand.Reaches(button.Node) && !Quits(button));
        if (one == null) yield break;
        Chosen = one.Node.Path;
        yield return Hand.Click(one.Node);
    }

    // Only the touch layouts have one. The other habits go on while it is pushed.
    private IEnumerator PushStick(Random random)
    {
        var stick = NodePath.All<MobileJoystick>().FirstOrDefault(stick => stick.Running);
        if (stick == null) yield break;
        var direction = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(MathF.Tau * random.NextSingle()));
        Hand.HoldThumb(Choose(Hand.PointOn(stick, direction)), 2 * random.NextSingle());
        yield return Pause(random.NextSingle());
    }

    private IEnumerator OnItem(Random random, Func<Node, IEnumerator> act)
    {
        if (!ItemUi.InventoryOpen) yield return Hand.Press(Key.I);
        yield return Pause(0.1f);
        var cells = NodePath.All<Windows.ItemCell>().Where(cell => Items.At(cell.Pos) != null && Hand.Reaches(cell.Node)).ToArray();
        if (cells is []) yield break;
        var one = cells[random.Next(cells.Length)];
        Chosen = $"item {Items.At(one.Pos)!.InfoIdx} at {one.Pos} ";
        yield return act(one.Node);
    }

    // The first click selects the actor, the second one acts on it.
    private IEnumerator ClickActor(uint id)
    {
        if (Sync.Current?.Talk.FindNpc(id)?.Actor is not { Alive: true } actor) yield break;
        var point = Hand.ScreenOf(actor.Root.WorldPosition + Vector3.UnitY);
        if (!WorldCamera.OnScreen(point) || Quits(point)) yield break;
        Chosen = $"{id} ";
        yield return Hand.Click(Choose(point), times: 2);
    }

    private IEnumerator Write(Random random)
    {
        yield return Hand.Press(Key.Return);
        yield return Hand.Type($"{random.Next()}");
        if (random.Next(3) > 0) yield return Hand.Press(Key.Return);
    }

    private static IEnumerator HearLate(float seconds)
    {
        FaultyTransport.Newest.Delay(seconds);
        yield return null;
    }

    private IEnumerator Resize(Random random)
    {
        var (width, height) = Any(random, sizes);
        ResizeWindow(width, height);
        yield return Pause(0.3f);
    }

    private static IEnumerator Travel(Random random)
    {
        AskForMap(random.Next(2) == 0 ? Town : Field);
        yield return Pause(0.5f);
    }

    private static IEnumerator LoseLink()
    {
        Flow.TestDropConnection();
        yield return Pause(0.5f);
    }

    private static IEnumerator Leave()
    {
        Flow.StartExit(toTitle: false, quitApplication: false);
        yield return Pause(0.5f);
    }
}
