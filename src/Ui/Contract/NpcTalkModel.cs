namespace VQ.UiKit;

/// <summary>One page of a talk.</summary>
public sealed class NpcTalkModel
{
    public string Title = "";
    public List<List<NpcSpan>> Lines = [];
    public List<NpcLinkView> Links = [];
}

/// <summary>An answer that the player can choose.</summary>
public sealed class NpcLinkView
{
    public int Index;
    public string Text = "";
}
