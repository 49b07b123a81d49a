using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The only reader of the server's live notices: it hands each one to the chat, a message box or the world.</summary>
public sealed class LegacyLiveMisc() : LegacyKit("Legacy live misc", 7)
{
    private static LegacyLiveMisc? i;

    public static LegacyLiveMisc I => The(ref i);

    public static void Attach() => _ = I;

    protected override void Tick()
    {
        // The notices wait while a map loads: until then, the texts may be missing and the chat is hidden.
        if (GameSystems.I is not { Visible: true, Game: { State: GameState.InWorld, World.Hero: not null } game } hub) return;
        var live = game.LiveMisc;
        live.ItemName ??= ItemDb.Name;
        live.MonsterKind ??= static id => GameSystems.I?.WorldView?.MonsterKindOf(id) ?? 0;
        while (live.Events.TryDequeue(out var e)) Handle(hub, e);
    }

    private static void Handle(GameSystems hub, LiveMiscSession.Event e)
    {
        switch (e.Kind)
        {
            case LiveMiscSession.Kind.Chat: hub.Lines.SessionLine(e.Class, e.Msg < 0 ? e.Text : GameText.Format(e.Msg, e.Args)); break;
            case LiveMiscSession.Kind.Box or LiveMiscSession.Kind.OtherLogin: hub.StallOkBox(ItemDb.Msg(e.Msg)); break;
            case LiveMiscSession.Kind.CloseNpc:
                hub.Talk.Close();
                hub.Game?.Npc.EndDeal();
                break;
            case LiveMiscSession.Kind.Effect: hub.WorldView?.PlayObjectEffect(e.Id, e.Text); break;
            case LiveMiscSession.Kind.Visible: hub.WorldView?.SetPlayerVisible(e.Id, e.On); break;
        }
    }
}
