namespace VQ.Data;

/// <summary>One page of what an NPC says, with the links that lead on.</summary>
public sealed class NpcPage
{
    /// <summary>Its number within the NPC's script.</summary>
    public int Id;
    public int[] Dialogues = [];
    public NpcLink[] Links = [];
}

public sealed class NpcLink
{
    /// <summary>Number of its caption among the hypertexts.</summary>
    public int TextId;
    /// <summary>One of <see cref="NpcLinkType"/>.</summary>
    public int Type;
    /// <summary>What the type asks for: a page, a quest, a map.</summary>
    public int Data;
}

/// <summary>Kinds of links. The script files count from one less.</summary>
public static class NpcLinkType
{
    public const int Null = 0;
    public const int Page = 1;
    public const int End = 2;
    public const int Open = 3;
    public const int Quest = 4;
    public const int QuestLink = 5;
    public const int QuestStart = 6;
    public const int QuestContinue = 7;
    public const int QuestEnd = 8;
    public const int MapChange = 9;
    public const int EventQuestStart = 10;
    public const int Image = 11;
    public const int MaryDlg = 12;
    public const int MaryDelDlg = 13;
    public const int ChangeState1 = 16;
    public const int ChangeState2 = 17;
    public const int ChangeState3 = 18;
    public const int ChangeState4 = 19;
    public const int ChangeLive = 20;
    public const int Baishi = 21;
    public const int JiechuBaishi = 22;
    public const int NpcCode = 23;
}

/// <summary>A piece of a dialogue line; a stressed one is shown emphasised.</summary>
public sealed record NpcSpan(string Text, bool Stress);
