/*
 * Numbers the messages of quests, subquests, quest items and quest events in one run from 0 to 41.
 * They share one category although their prefixes differ.
 */
namespace VQ.Net;

// Category QUEST (39).
public static partial class P
{
    public const int MP_QUEST_TOTALINFO = 0;
    public const int MP_QUEST_CHANGESTATE = 1;
    public const int MP_QUEST_REMOVE_NOTIFY = 2;
    public const int MP_QUEST_MAINDATA_LOAD = 3;
    public const int MP_QUEST_SUBDATA_LOAD = 4;
    public const int MP_QUEST_ITEM_LOAD = 5;
    public const int MP_QUEST_DELETE_SYN = 6;
    public const int MP_QUEST_DELETE_ACK = 7;
    public const int MP_QUEST_DELETE_NACK = 8;
    public const int MP_QUEST_START_SYN = 9;
    public const int MP_QUEST_START_ACK = 10;
    public const int MP_QUEST_START_NACK = 11;
    public const int MP_QUEST_END_SYN = 12;
    public const int MP_QUEST_END_ACK = 13;
    public const int MP_QUEST_END_NACK = 14;
    /// <summary>
    /// The prefix changes here but the numbering goes on. ProtoNames.Full keeps a name that already
    /// begins with MP_ and puts the category's prefix before any other, so this name has to be
    /// given to it in full.
    /// </summary>
    public const int MP_SUBQUEST_START_SYN = 15;
    public const int MP_SUBQUEST_START_ACK = 16;
    public const int MP_SUBQUEST_START_NACK = 17;
    public const int MP_SUBQUEST_END_SYN = 18;
    public const int MP_SUBQUEST_END_ACK = 19;
    public const int MP_SUBQUEST_END_NACK = 20;
    public const int MP_SUBQUEST_UPDATE = 21;
    public const int MP_QUESTITEM_GIVE = 22;
    public const int MP_QUESTITEM_TAKE = 23;
    public const int MP_QUESTITEM_UPDATE = 24;
    /// <summary>
    /// A message of its own, apart from the NPCTALK request and its answers at 37 to 39.
    /// </summary>
    public const int MP_QUESTEVENT_NPCTALK = 25;
    /// <summary>
    /// The six _ACKs from 26 to 31 have no _SYN or _NACK.
    /// </summary>
    public const int MP_QUEST_TAKEITEM_ACK = 26;
    public const int MP_QUEST_TAKEMONEY_ACK = 27;
    public const int MP_QUEST_TAKEEXP_ACK = 28;
    public const int MP_QUEST_TAKESEXP_ACK = 29;
    public const int MP_QUEST_GIVEITEM_ACK = 30;
    public const int MP_QUEST_GIVEMONEY_ACK = 31;
    /// <summary>
    /// Separate from DELETE at 6 to 8, and without a _NACK.
    /// </summary>
    public const int MP_QUEST_DELETE_CONFIRM_SYN = 32;
    public const int MP_QUEST_DELETE_CONFIRM_ACK = 33;
    public const int MP_QUEST_REGIST_CHECKTIME = 34;
    public const int MP_QUEST_UNREGIST_CHECKTIME = 35;
    public const int MP_QUEST_TIME_LIMIT = 36;
    public const int MP_QUESTEVENT_NPCTALK_SYN = 37;
    public const int MP_QUESTEVENT_NPCTALK_ACK = 38;
    public const int MP_QUESTEVENT_NPCTALK_NACK = 39;
    public const int MP_QUEST_EXECUTE_ERROR = 40;
    public const int MP_QUEST_FULL = 41;
}
