/*
 * Numbers the guild field war messages from 0 to 27, covering declaration, start, end, suggested
 * end, surrender and money. Several events have a second number ending in TOMAP, usually right
 * after the first. The category has a general NACK at 0 beside those of single steps.
 */
namespace VQ.Net;

// Category GUILD_FIELDWAR (57).
public static partial class P
{
    public const int MP_GUILD_FIELDWAR_NACK = 0;
    public const int MP_GUILD_FIELDWAR_WAIT = 1;
    public const int MP_GUILD_FIELDWAR_DECLARE = 2;
    public const int MP_GUILD_FIELDWAR_DECLARE_NACK = 3;
    public const int MP_GUILD_FIELDWAR_DECLARE_ACCEPT = 4;
    public const int MP_GUILD_FIELDWAR_DECLARE_DENY = 5;
    /// <summary>
    /// The TOMAP form is the event plus 1, as for START (7 and 8) and END (10 and 11).
    /// </summary>
    public const int MP_GUILD_FIELDWAR_DECLARE_DENY_NOTIFY_TOMAP = 6;
    public const int MP_GUILD_FIELDWAR_START = 7;
    public const int MP_GUILD_FIELDWAR_START_NOTIFY_TOMAP = 8;
    public const int MP_GUILD_FIELDWAR_PROC = 9;
    public const int MP_GUILD_FIELDWAR_END = 10;
    public const int MP_GUILD_FIELDWAR_END_NOTIFY_TOMAP = 11;
    public const int MP_GUILD_FIELDWAR_SUGGESTEND = 12;
    public const int MP_GUILD_FIELDWAR_SUGGESTEND_NOTIFY_TOMAP = 13;
    public const int MP_GUILD_FIELDWAR_SUGGESTEND_NACK = 14;
    public const int MP_GUILD_FIELDWAR_SUGGESTEND_ACCEPT = 15;
    public const int MP_GUILD_FIELDWAR_SUGGESTEND_ACCEPT_NOTIFY_TOMAP = 16;
    public const int MP_GUILD_FIELDWAR_SUGGESTEND_DENY = 17;
    public const int MP_GUILD_FIELDWAR_SUGGESTEND_DENY_NOTIFY_TOMAP = 18;
    public const int MP_GUILD_FIELDWAR_SURRENDER = 19;
    public const int MP_GUILD_FIELDWAR_SURRENDER_NACK = 20;
    /// <summary>
    /// Here the NACK comes between, so the TOMAP form is SURRENDER plus 2, 21 instead of 20.
    /// </summary>
    public const int MP_GUILD_FIELDWAR_SURRENDER_NOTIFY_TOMAP = 21;
    public const int MP_GUILD_FIELDWAR_LEVELDOWN = 22;
    public const int MP_GUILD_FIELDWAR_RECORD = 23;
    public const int MP_GUILD_FIELDWAR_ADDMONEY = 24;
    public const int MP_GUILD_FIELDWAR_REMOVEMONEY = 25;
    /// <summary>
    /// Belongs to ADDMONEY at 24, not to REMOVEMONEY just above, which has no TOMAP form.
    /// </summary>
    public const int MP_GUILD_FIELDWAR_ADDMONEY_TOMAP = 26;
    public const int MP_GUILD_FIELDWAR_RESULT_TOALLUSER = 27;
}
