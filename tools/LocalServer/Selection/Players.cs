using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The players at the agent server, at most one for each account.</summary>
public sealed class Players(World world)
{
    private readonly Dictionary<Account, Player> online = [];

    /// <summary>May be read from any thread.</summary>
    public int Count => online.Count;

    public Player? Find(Account account) => online.GetValueOrDefault(account);

    public void Join(Player player)
    {
        Kick(player.Account);
        online.Add(player.Account, player);
    }

    /// <summary>Ends the account's login because another one takes its place.</summary>
    public void Kick(Account account)
    {
        if (Find(account) is not { } player) return;
        player.Peer.Send(MP.USERCONN, P.MP_USERCONN_DISCONNECTED_BY_OVERLAPLOGIN, new MSGBASE());
        player.Peer.Close();
        Leave(player);
    }

    public void Leave(Player player)
    {
        if (Find(player.Account) != player) return;
        online.Remove(player.Account);
        if (player.Hero is { MayExit: false } hero) hero.Place?.RememberLostPlayer(hero);
        player.LogOut();
        _ = world.Book.Save();
        Log.Info($"[server] {player.Account.Name} is gone");
    }

    /// <summary>Breaks every connection without a message.</summary>
    public void CutAll()
    {
        foreach (var player in online.Values.ToArray()) player.Peer.Cut();
    }
}
