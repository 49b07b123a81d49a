namespace VQ.UiKit;

/// <summary>The lines and marks around a character's overhead name.</summary>
public sealed class NameTagLines
{
    /// <summary>Nickname; for people of the town, their trade.</summary>
    public string Nick = "";
    public string Custom = "";
    public string Spouse = "";
    public string Master = "";
    public string PetMaster = "";
    public uint GuildMark;
    public uint Union;
    public uint UnionMark;
    public int Vip;
    public int Flg;

    /// <summary>0 none, 1 and 2 the two kinds of wedding heart.</summary>
    public int Heart;
}
