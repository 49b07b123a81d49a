using VQ.Data;

namespace VQ.SampleContent;

/// <summary>What a person says, page by page. A word between asterisks is stressed.</summary>
internal sealed record Talk(int Person, params Page[] Pages);

internal sealed record Page(int Number, string Text, params Link[] Links);

/// <param name="Type">One of <see cref="NpcLinkType"/>.</param>
internal sealed record Link(string Text, int Type, int Data = 0)
{
    /// <summary>The number of its caption, where that is fixed; 0 takes the next one.</summary>
    public int Caption { get; init; }

    public static readonly Link Bye = new("ลาก่อน", NpcLinkType.End);

    public static Link To(int page, string text) => new(text, NpcLinkType.Page, page);

    /// <summary>Opens what the person's trade offers under this number.</summary>
    public static Link Opens(int what, string text) => new(text, NpcLinkType.Open, what);
}
