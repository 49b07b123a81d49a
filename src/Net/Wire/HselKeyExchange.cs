using System.Diagnostics.CodeAnalysis;

namespace VQ.Net;

/// <summary>
/// Makes the message cipher's streams from the first character list of a connection. The keys in the list are not the
/// ones that are used: both sides first mix in what they know of the characters and of the login.
/// </summary>
public static class HselKeyExchange
{
    /// <param name="userIdx">The account's number, from the login ticket.</param>
    /// <param name="distAuthKey">The login server's key, from the same ticket.</param>
    public static bool CreateClientStreams(SEND_CHARSELECT_INFO info, uint userIdx, uint distAuthKey,
        [NotNullWhen(true)] out HselStream? send, [NotNullWhen(true)] out HselStream? receive, [NotNullWhen(false)] out string? error)
    {
        CorrectKeys(info, userIdx, distAuthKey, out var eninit, out var deinit);

        // Named from the server's side: it deciphers with deinit what the client sends.
        receive = null;
        send = HselStream.Create(deinit, out error);
        if (send == null)
        {
            error = "deinit: " + error;
            return false;
        }
        receive = HselStream.Create(eninit, out error);
        if (receive == null)
        {
            send = null;
            error = "eninit: " + error;
            return false;
        }
        return true;
    }

    /// <summary>The keys as they are used. The list itself stays as it is.</summary>
    public static void CorrectKeys(SEND_CHARSELECT_INFO info, uint userIdx, uint distAuthKey,
        out HSEL_INITIAL eninit, out HSEL_INITIAL deinit)
    {
        var cipher = Deployment.Current.Cipher;
        ComputeMix(info, out var mix0, out var mix1, out var mix2, out var mix3);

        eninit = info.eninit.Clone();
        eninit.Keys.iRightMultiGab -= mix0;
        eninit.Keys.iLeftKey -= mix1;
        eninit.Keys.iMiddlePlusGab += (int)(userIdx & cipher.UserMask);

        deinit = info.deinit.Clone();
        deinit.Keys.iRightKey -= mix2;
        deinit.Keys.iMiddlePlusGab -= mix3;
        deinit.Keys.iMiddleKey += (int)(distAuthKey & cipher.KeyMask);
    }

    /// <summary>Four sums over the listed characters.</summary>
    public static void ComputeMix(SEND_CHARSELECT_INFO info, out int mix0, out int mix1, out int mix2, out int mix3)
    {
        var cipher = Deployment.Current.Cipher;
        mix0 = mix1 = mix2 = mix3 = 0;
        for (var i = 0; i < info.Count; i++)
        {
            var character = info.ChrTotalInfo[i];
            mix0 += character.Level + cipher.LevelAddend;
            mix1 += (int)(info.BaseObjectInfo[i].dwObjectID % cipher.IdModulus);
            mix2 += character.LoginMapNum / cipher.MapDivisor;
            mix3 += character.Gender;
        }
    }
}
