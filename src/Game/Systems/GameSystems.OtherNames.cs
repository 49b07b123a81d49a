/*
 * Forwards further names to the hub's chat lines and to its question and OK boxes. Nothing is kept
 * here; the methods only choose a chat class or pass their callbacks on.
 */
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Systems;

// What AddLine, SystemLine, AskYesNo and ShowOk are also called. New code needs none of these.
public sealed partial class GameSystems
{
    public void ClassLine(int cls, string? text) => AddLine(cls, text);
    public void ItemNotice(string? text, int cls = ChatClass.SysMsg, bool compact = false) => AddLine(cls, text, compact: compact);
    public void LegacyNotice(string? text, int cls = ChatClass.SysMsg) => AddLine(cls, text);
    public void LegacyItemLine(string? text, int cls) => AddLine(LegacyItem.ChatClassOf(cls), text);
    public void ItemMoneyLine(string? text) => AddLine(ChatClass.GetMoney, text);
    public void StallNotice(string? text) => SystemLine(text);
    /// <summary>
    /// The text must not be null, unlike that of the chat lines, because AskYesNo and ShowOk call
    /// Replace on it to turn "^n" into line breaks.
    /// </summary>
    public void StallYesNo(string text, Action? yes, Action? no = null) => AskYesNo(text, yes, no);
    public void StallOkBox(string text, Action? ok = null, Action? closed = null) => ShowOk(text, ok, closed);

    public void GuildChat(string? text, bool whole = false)
    {
        if (whole) AddLine(ChatClass.ToWhole, text);
        else SystemLine(text, keep: true);
    }
}
