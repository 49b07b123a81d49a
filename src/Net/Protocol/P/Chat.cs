/*
 * Numbers the chat messages from 0 to 23. Most are single messages; only WHISPER and SHOUT have
 * the full SYN, ACK and NACK set.
 */
namespace VQ.Net;

// Category CHAT (6).
public static partial class P
{
    public const int MP_CHAT_ALL = 0;
    public const int MP_CHAT_PARTY = 1;
    public const int MP_CHAT_GUILD = 2;
    public const int MP_CHAT_WHISPER = 3;
    /// <summary>
    /// WHISPER itself is 3, so its SYN, ACK and NACK are 4, 5 and 6.
    /// </summary>
    public const int MP_CHAT_WHISPER_SYN = 4;
    public const int MP_CHAT_WHISPER_ACK = 5;
    public const int MP_CHAT_WHISPER_NACK = 6;
    public const int MP_CHAT_FROMMONSTER_ALL = 7;
    public const int MP_CHAT_MONSTERSPEECH = 8;
    public const int MP_CHAT_FORBIDCHAT = 9;
    public const int MP_CHAT_PERMITCHAT = 10;
    public const int MP_CHAT_FASTCHAT = 11;
    public const int MP_CHAT_GM = 12;
    public const int MP_CHAT_WHISPER_GM = 13;
    /// <summary>
    /// Has no ACK or NACK of its own; 15 already belongs to SMALLSHOUT.
    /// </summary>
    public const int MP_CHAT_WHISPER_GM_SYN = 14;
    public const int MP_CHAT_SMALLSHOUT = 15;
    public const int MP_CHAT_GM_SMALLSHOUT = 16;
    public const int MP_CHAT_SHOUT_SYN = 17;
    public const int MP_CHAT_SHOUT_ACK = 18;
    public const int MP_CHAT_SHOUT_NACK = 19;
    /// <summary>
    /// Two further SHOUT forms follow the triple 17 to 19.
    /// </summary>
    public const int MP_CHAT_SHOUT_SENDALL = 20;
    public const int MP_CHAT_SHOUT_SENDSERVER = 21;
    public const int MP_CHAT_GUILDUNION = 22;
    public const int MP_CHAT_RECALL = 23;
}
