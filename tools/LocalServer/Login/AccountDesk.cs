/*
 * Handles the two account forms of the login server, and answers each with a result code. Both
 * methods check the form, hash on a worker thread, change the account in memory and then save the
 * book. If saving fails they undo the change, so that the client isn't refused for something that
 * stays in effect. Other requests can run during each await, so what was checked before one may
 * have changed after it.
 */
using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Opens accounts and changes their passwords.</summary>
public sealed class AccountDesk(AccountBook book, int hashIterations)
{
    public void Open(Routes<LoginLink> routes)
    {
        routes.On<MSGREG>(MP.USERCONN, P.MP_USERCONN_REGUSER_SYN, async (link, form) =>
            Answer(link, P.MP_USERCONN_REGUSER_ACK, (uint)await Register(form)));
        routes.On<MSGREG>(MP.USERCONN, P.MP_USERCONN_RESTPWD_SYN, async (link, form) =>
            Answer(link, P.MP_USERCONN_RESTPWD_ACK, (uint)await ChangePassword(form)));
    }

    private static void Answer(LoginLink link, int protocol, uint result) =>
        link.Peer.Send(MP.USERCONN, protocol, new MSG_DWORD2 { dwData1 = result });

    private async Task<RegisterResult> Register(MSGREG form)
    {
        if (!IsWord(form.ID) || !IsWord(form.pwd)) return RegisterResult.IllegalIdOrPassword;
        if (book.Find(form.ID) != null) return RegisterResult.IdAlreadyExists;
        // Only digits are stored, which ChangePassword relies on when it compares numbers.
        if (form.tel.Length < 8 || !form.tel.All(char.IsAsciiDigit) || form.email.Any(char.IsControl))
            return RegisterResult.IllegalTelOrEmail;
        // Hashing is slow by design; on the server's thread it would hold up the world and all
        // connections.
        var hash = await Task.Run(() => PasswordHash.Of(form.pwd, hashIterations));
        // Another form may have taken the id during the hashing. No await lies between this check
        // and Add, so nothing can come between them.
        if (book.Find(form.ID) != null) return RegisterResult.IdAlreadyExists;

        var account = new Account { Index = book.NewId(), Name = form.ID, Password = hash, Tel = form.tel, Email = form.email };
        book.Add(account);
        if (!await book.Save())
        {
            book.Remove(account);
            return RegisterResult.DatabaseError;
        }
        Log.Info($"[server] {form.ID} has a new account");
        return RegisterResult.Success;
    }

    private async Task<PasswordChangeResult> ChangePassword(MSGREG form)
    {
        if (book.Find(form.ID) is not { } account) return PasswordChangeResult.NoSuchAccount;
        if (!await Task.Run(() => PasswordHash.Fits(form.pwd, account.Password))) return PasswordChangeResult.WrongOldPassword;
        if (!form.email.Equals(account.Email, StringComparison.OrdinalIgnoreCase)) return PasswordChangeResult.WrongEmail;
        // The form's number may have separators: 0812-345-678 matches a stored 0812345678.
        if (string.Concat(form.tel.Where(char.IsAsciiDigit)) != account.Tel) return PasswordChangeResult.WrongPhone;
        if (!IsWord(form.NewPwd)) return PasswordChangeResult.IllegalNewPassword;

        var hash = await Task.Run(() => PasswordHash.Of(form.NewPwd, hashIterations));
        // Read after the hashing, so that a failed save puts back the password that was in force
        // just before the change.
        var old = account.Password;
        account.Password = hash;
        if (await book.Save()) return PasswordChangeResult.Success;
        account.Password = old;
        return PasswordChangeResult.DatabaseError;
    }

    // A login carries 16 characters: a longer id or password could never be used.
    private static bool IsWord(string s) => s.Length is >= 6 and <= 16 && s.All(char.IsAsciiLetterOrDigit);
}
