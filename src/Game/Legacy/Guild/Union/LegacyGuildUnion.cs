/*
 * Owns the two union windows and turns the events of the union's session into chat lines, requests
 * and window changes. The static methods are the way in: they check that the documents exist,
 * create the single instance when needed and open a window. Tick empties the session's event
 * queue, and Handle passes each event to the window or the other guild class it concerns.
 */
using VQ.Game.Systems;
using VQ.Net;
using Kind = VQ.Net.GuildUnionSession.EventKind;

namespace VQ.Game.Legacy;

/// <summary>Founding a union and writing to it; shows what the union's session reports.</summary>
public sealed class LegacyGuildUnion : LegacyKit
{
    private static LegacyGuildUnion? i;

    private readonly UnionCreateWindow create;
    private readonly UnionNoteWindow note;

    public LegacyGuildUnion() : base("Legacy guild union", WindowOrder)
    {
        create = new(this);
        note = new(this);
    }

    /// <summary>
    /// An instance that is no longer alive counts as none, so callers needn't check for it
    /// themselves.
    /// </summary>
    public static LegacyGuildUnion? I => i is { Alive: true } ? i : null;

    /// <summary>
    /// Needs both documents, so a missing one turns off both windows.
    /// </summary>
    public static bool Available => LegacyLayout.Load(UnionCreateWindow.Name) != null && LegacyLayout.Load(UnionNoteWindow.Name) != null;

    public static bool CreateOpen => I is { create.Open: true };

    public static bool NoteOpen => I is { note.Open: true };

    public static bool HoldsDeal => I is { AnyHoldsDeal: true };

    public static LegacyGuildUnion Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        // Creates the instance ahead of any window, because session events are handled only by an
        // instance that ticks.
        if (Available) Get();
    }

    /// <summary>Invites the guild of the player who is selected in the world.</summary>
    public static void InviteSelected()
    {
        if (GuildWindow.TargetPlayer == null) GameMessages.Line(Txt.ChoosePlayerFirst, keep: true);
        else Game?.Union.InviteSyn(GuildWindow.TargetId);
    }

    /// <summary>False when the hero may not found a union; the session says why.</summary>
    public static bool NpcCreate() => Available && Game?.Union.Check(GuildUnionSession.Cond.Create) == true && Get().create.Begin();

    /// <param name="item">The note paper. It is used up when the note has been delivered.</param>
    public static void ShowNote(ITEMBASE? item)
    {
        if (Available && Game?.Union.Hero is { } hero) Get().note.Begin(hero, item);
    }

    public static void TestOpenCreate() => Get().create.Begin();

    /// <summary>
    /// Goes straight to Show and so skips the checks of guild, rank, union and paper that Begin
    /// makes.
    /// </summary>
    public static void TestOpenNote() => Get().note.Show();

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        // Without a hero in the world the windows are hidden and the queue is left untouched.
        if (!InWorld() || Game is not { World.Hero: not null, Union: var union })
        {
            HideAll();
            return;
        }
        while (union.Events.TryDequeue(out var e)) Handle(union, e);
    }

    private void Handle(GuildUnionSession union, GuildUnionSession.Event e)
    {
        switch (e.Kind)
        {
            case Kind.Chat: GuildText.Chat(e.Msg, e.Args); break;
            case Kind.ChatWhole: GameMessages.Line(ChatClass.ToWhole, GuildText.Format(e.Msg, e.Args)); break;
            // The answer goes back to the session through InviteAnswer once the player has
            // decided.
            case Kind.Invite: GameMessages.Request(union, GuildText.Format(e.Msg, e.Args), union.InviteAnswer); break;
            case Kind.Lists:
                LegacyGuild.UnionChanged();
                LegacyGuildWar.ListsChanged();
                break;
            case Kind.CloseCreate: create.Close(); break;
            case Kind.CloseInfo: LegacyGuildWar.CloseInfo(); break;
            // Confirms the oldest waiting note, which may differ from the one now being typed.
            case Kind.NoteSent: note.OnDelivered(); break;
        }
    }
}
