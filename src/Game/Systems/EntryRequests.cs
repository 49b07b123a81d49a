using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What the server is told and asked each time the world appears: the player's options, and the rankings.</summary>
internal sealed class EntryRequests(GameSystems hub) : Feature(hub)
{
    protected internal override void Show(bool on)
    {
        if (!on || Game is not { } game) return;
        GameOptions.Send(game, GameOptions.Load());
        AskRanking(game, P.MP_USERCONN_HERO_TOPLIST_SYN);
        AskRanking(game, P.MP_USERCONN_MUNP_TOPLIST_SYN);
        AskRanking(game, P.MP_USERCONN_DUNGEON_TOPLIST_SYN);
    }

    private static void AskRanking(GameClient game, int protocol) =>
        game.Send(MP.USERCONN, protocol, new MSG_DWORD { dwObjectID = game.HeroId, dwData = 1 });
}
