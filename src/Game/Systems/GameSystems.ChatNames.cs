/*
 * Forwards further names to AddLine and SystemLine, so the text takes the same path whichever name
 * a caller uses. The methods differ only in the chat class they choose.
 */
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Systems;

// What AddLine and SystemLine are also called. New code needs none of these.
public sealed partial class GameSystems
{
    public void ClassLine(int cls, string? text) => AddLine(cls, text);
    public void ItemNotice(string? text, int cls = ChatClass.SysMsg, bool compact = false) => AddLine(cls, text, compact: compact);
    public void LegacyNotice(string? text, int cls = ChatClass.SysMsg) => AddLine(cls, text);
    /// <summary>
    /// The number passed here is not yet a chat class; ChatClassOf translates it first.
    /// </summary>
    public void LegacyItemLine(string? text, int cls) => AddLine(LegacyItem.ChatClassOf(cls), text);
    public void ItemMoneyLine(string? text) => AddLine(ChatClass.GetMoney, text);
    public void StallNotice(string? text) => SystemLine(text);

    public void GuildChat(string? text, bool whole = false)
    {
        if (whole) AddLine(ChatClass.ToWhole, text);
        else SystemLine(text, keep: true);
    }
}
