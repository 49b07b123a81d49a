namespace VQ.Net;

/// <summary>Classes of chat lines: the chat window colours and filters by them.</summary>
public static class ChatClass
{
    public const int Operator = 0;
    public const int General = 1;
    public const int Party = 2;
    public const int Guild = 3;
    public const int Alliance = 4;
    public const int Shout = 5;
    public const int Tips = 6;
    public const int Whisper = 7;
    public const int MonsterSpeech = 8;
    public const int GetItem = 17;
    public const int GetMoney = 18;
    public const int GetExp = 19;
    public const int SysMsg = 23;
    public const int ToWhole = 25;
    public const int Quest = 33;
    public const int GmChat = 34;
    public const int Jackpot = 38;
    public const int ItemLimit = 41;
    public const int AlertRed = 42;
    public const int PrintBoss = 44;
    public const int Dungeon = 47;
    public const int ShoutItem = 48;
    public const int Recall = 49;

    /// <summary>The lines of this class are typed by players.</summary>
    public static bool IsPlayers(int cls) => cls is General or Party or Guild or Alliance or Shout or Whisper or GmChat;
}
