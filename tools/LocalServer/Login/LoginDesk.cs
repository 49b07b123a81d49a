/*
 * Decides on logins at the login server. LogIn goes through the reasons for refusal in order, and
 * Admit issues a ticket and tells the client where the agent server is. If the account is already
 * playing, the link remembers it, and a second message from the same link may take over: the other
 * player is kicked and this one admitted without a new password check.
 */
using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Checks logins, and sends players on to the agent server with a ticket.</summary>
public sealed class LoginDesk(AccountBook book, Tickets tickets, Players players, Faults faults, string clientVersion, int agentPort)
{
    /// <inheritdoc cref="ServerOptions.UserLevels"/>
    public IReadOnlyList<(string Account, byte Level)> UserLevels { get; init; } = [];

    public void Open(Routes<LoginLink> routes)
    {
        routes.On<MSG_LOGIN_SYN>(MP.USERCONN, P.MP_USERCONN_LOGIN_SYN, LogIn);
        routes.On<MSGBASE>(MP.USERCONN, P.MP_USERCONN_FORCE_DISCONNECT_OVERLAPLOGIN, (link, _) => TakeOver(link));
        routes.On<MSGBASE>(MP.USERCONN, P.MP_USERCONN_REQUEST_DISTOUT, (link, _) => link.Peer.Close());
    }

    /// <summary>
    /// The first reason that applies is the only one sent. A suspension or another login is
    /// reported only after the password fits, so a wrong password doesn't reveal them.
    /// </summary>
    private async Task LogIn(LoginLink link, MSG_LOGIN_SYN request)
    {
        // Each new attempt withdraws the right to take over that an earlier one gave.
        link.Overlapping = null;
        // A refusal ordered through Faults comes before all real checks.
        if (faults.TakeRefusal() is { } ordered) Refuse(link, ordered.Why, ordered.Parameter);
        else if (request.AuthKey != link.Key) Refuse(link, LoginError.InvalidDistAuthKey);
        else if (request.Version != clientVersion) Refuse(link, LoginError.InvalidVersion);
        else if (book.Find(request.id) is not { } account || !await Task.Run(() => PasswordHash.Fits(request.pw, account.Password)))
            Refuse(link, LoginError.WrongIdPw);
        else if (Suspension.Holds(account)) Refuse(link, LoginError.BlockUserLevel, Suspension.MinutesLeft(account));
        else if (players.Find(account) != null)
        {
            link.Overlapping = account;
            Refuse(link, LoginError.OverlappedLogin);
        }
        else Admit(link, account);
    }

    // Only a client that has just sent the right password may end the other login.
    private void TakeOver(LoginLink link)
    {
        if (faults.TakeRefusal() is { } ordered)
        {
            Refuse(link, ordered.Why, ordered.Parameter);
            return;
        }
        // Without a preceding overlap on this link the message is ignored, with no answer.
        if (link.Overlapping is not { } account) return;
        // The right to take over is good for one use.
        link.Overlapping = null;
        players.Kick(account);
        Admit(link, account);
    }

    private void Admit(LoginLink link, Account account)
    {
        // Sets the level before the answer below carries it. A name without an account matches
        // nobody.
        foreach (var (name, level) in UserLevels)
            if (book.Find(name) == account) account.UserLevel = level;
        // The ticket must exist before the answer goes out, because the client may turn to the
        // agent server as soon as it has it. It ties the account to this link's key.
        tickets.Issue(account.Index, link.Key);
        Log.Info($"[server] {account.Name} logged in");
        link.Peer.Send(MP.USERCONN, P.MP_USERCONN_LOGIN_ACK, new MSG_LOGIN_ACK
        {
            agentip = "127.0.0.1",
            agentport = (ushort)agentPort,
            userIdx = account.Index,
            cbUserLevel = account.UserLevel,
        });
    }

    /// <summary>
    /// The parameter goes with the reason; for a suspension it is the minutes left.
    /// </summary>
    private static void Refuse(LoginLink link, LoginError why, long parameter = 0)
    {
        ClientLog.Info($"[server] a login was refused: {why}");
        link.Peer.Send(MP.USERCONN, P.MP_USERCONN_LOGIN_NACK, new MSG_DWORD2 { dwData1 = (uint)why, dwData2 = parameter });
    }
}
