/*
 * Holds the event notice that the server switches on and off, and announces each change to the
 * live session. Show reads title, text and flags in wire order, so Receive can replace the whole
 * notice at once.
 */
namespace VQ.Net;

/// <summary>The game master's notice of a running event.</summary>
internal sealed class EventNotice(LiveMiscSession live, GameClient game)
{
    public bool On { get; private set; }
    public bool Changed { get; set; }
    public string Title { get; private set; } = "";
    public string Context { get; private set; } = "";
    public bool[] Apply { get; } = new bool[19];

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_CHEAT_EVENTNOTIFY_ON:
                Show(p.AfterObject());
                return true;
            case P.MP_CHEAT_EVENTNOTIFY_OFF:
                // Title, text and flags stay as they were; On alone tells whether they apply.
                On = false;
                Changed = false;
                live.Push(LiveMiscSession.Kind.NotifyOff);
                return true;
            default:
                return false;
        }
    }

    private void Show(ByteReader r)
    {
        Title = r.Str(32);
        Context = r.Str(128);
        for (var i = 0; i < Apply.Length; i++) Apply[i] = r.Bool();
        On = true;
        // Without a hero in the world, the notice is only marked as changed and no event is
        // pushed. The setter is public, so other code can clear the mark.
        Changed = game is not { State: GameState.InWorld, World.Hero: not null };
        if (!Changed) live.Push(LiveMiscSession.Kind.NotifyOn);
    }
}
