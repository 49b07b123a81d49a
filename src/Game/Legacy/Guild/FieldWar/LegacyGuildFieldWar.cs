/*
 * Runs the field war's windows and turns the session's events into something the player sees. The
 * player's side enters through Begin, which checks the condition and opens either the declaring
 * window here or the choice window of LegacyGuildWar. The session's side enters through Tick,
 * which drains war.Events and hands them to Handle one at a time. Both windows belong to a single
 * instance, created on demand by Get and reached without creation through I.
 */
using VQ.Game.Systems;
using VQ.Net;
using Cond = VQ.Net.GuildFieldWarSession.Cond;
using Kind = VQ.Net.GuildFieldWarSession.EventKind;

namespace VQ.Game.Legacy;

/// <summary>Declaring a field war and answering a declaration; shows what the war's session reports.</summary>
public sealed class LegacyGuildFieldWar : LegacyKit
{
    private static LegacyGuildFieldWar? i;

    private readonly DeclareWindow declare;
    private readonly DeclarationWindow declaration;

    public LegacyGuildFieldWar() : base("Legacy guild field war", WindowOrder)
    {
        declare = new(this);
        declaration = new(this);
    }

    /// <summary>
    /// An instance that is no longer alive counts as none, so callers using I?. do nothing instead
    /// of touching a dead kit.
    /// </summary>
    public static LegacyGuildFieldWar? I => i is { Alive: true } ? i : null;

    /// <summary>
    /// The guild war windows are required too, since Begin and Handle pass work on to them.
    /// </summary>
    public static bool Available =>
        LegacyLayout.Load(DeclareWindow.Name) != null && LegacyLayout.Load(DeclarationWindow.Name) != null && LegacyGuildWar.Available;

    public static bool DeclareOpen => I is { declare.Open: true };

    public static bool ResultOpen => I is { declaration.Open: true };

    private static int Map => Game?.World?.MapNum ?? 0;

    public static LegacyGuildFieldWar Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    /// <summary>Opens the window for declaring a war, offering peace or surrendering, when the guild may.</summary>
    public static void Begin(Cond what)
    {
        // A missing game gives null, which also differs from true, so nothing opens before there
        // is a session to check.
        if (!Available || Game?.FieldWar.Check(what) != true) return;
        if (what == Cond.Declare) OpenDeclare();
        else LegacyGuildWar.Show(what == Cond.Suggest ? LegacyGuildWar.InfoMode.Suggest : LegacyGuildWar.InfoMode.Surrend);
    }

    public static void OpenDeclare()
    {
        Get().declare.Begin();
        Get().ToFront();
    }

    /// <summary>
    /// Without a game the answer is true: no war is known that could forbid it.
    /// </summary>
    public static bool CanBreakUp() => Game?.FieldWar.Check(Cond.BreakUp) ?? true;

    public static void TestOpenDeclare(bool check)
    {
        if (!Available) return;
        OpenDeclare();
        Get().declare.UseStake(check);
    }

    public static void TestOpenResult()
    {
        if (Available) Get().declaration.Begin(new() { Name = "?", MasterName = "?", MapNum = (ushort)Map });
    }

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        // Returning before the loop leaves war.Events undrained while there is no hero, and closes
        // both windows at each such tick.
        if (!InWorld() || Game is not { World.Hero: not null, FieldWar: var war })
        {
            HideAll();
            return;
        }
        while (war.Events.TryDequeue(out var e)) Handle(war, e);
    }

    private void Handle(GuildFieldWarSession war, GuildFieldWarSession.Event e)
    {
        switch (e.Kind)
        {
            case Kind.Chat: GuildText.Chat(e.Msg, e.Args); break;
            case Kind.ChatText: GameMessages.Line(e.Text, keep: true); break;
            case Kind.Box: GameMessages.News(GuildText.Format(e.Msg, e.Args)); break;
            case Kind.Declared:
                // A Declared event must carry Info; the other kinds do not read it.
                declaration.Begin(e.Info!);
                ToFront();
                break;
            case Kind.CloseDeclare: declare.Hide(); break;
            case Kind.CloseResult: declaration.Hide(); break;
            case Kind.CloseInfo: LegacyGuildWar.CloseInfo(); break;
            // The answer goes straight back to the session through SuggestAnswer, and the session
            // is passed along as the owner of the request.
            case Kind.SuggestAsk: GameMessages.Request(war, GuildText.Format(e.Msg, e.Args), war.SuggestAnswer); break;
            // Renews the enemy rows of the choice window and redraws the relation window, if that
            // kit is alive.
            case Kind.Enemies: LegacyGuildWar.EnemiesChanged(); break;
            case Kind.Init: LegacyGuildWar.CloseRelation(); break;
        }
    }
}
