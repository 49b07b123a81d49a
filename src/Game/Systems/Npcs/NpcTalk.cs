using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Fills the talk window, either with a page of an NPC's script or with a page that code has made.</summary>
public sealed class NpcTalk(GameSystems hub) : INpcEvents
{
    private const int DefaultTitle = 232;
    private const int Elder = 31, EldersFirstPage = 1;
    private const string EldersHint = "เลื่อนขั้นเทพหรือมารได้ที่ผู้อาวุโสในเมืองนันจู";

    private readonly NpcLinks actions = new(hub);
    private readonly List<NpcLink> links = [];
    private NpcPage? page;
    private IReadOnlyList<Action>? customLinks;

    /// <summary>The talk is over, or another begins: subscribers clear what they have stored about it.</summary>
    public event Action? Forgotten;

    /// <summary>The NPC who is talked to. Kept when the talk closes because the NPC's shop opens.</summary>
    public NpcTalkTarget? Target { get; private set; }

    public bool TalkOpen => hub.NpcUi.TalkOpen;

    public bool CustomPageOpen => customLinks != null && TalkOpen;

    public IReadOnlyList<string> CustomLabels { get; private set; } = [];

    /// <summary>The links of the script's page, as they are shown.</summary>
    public IReadOnlyList<NpcLink> TalkLinks => links;

    public int TalkPageId => page?.Id ?? -1;

    /// <summary>Whether an NPC has a part in a step of the hero's key quests. Only then does the talk offer the list of quests.</summary>
    public Func<int, bool>? KeyQuestRelation { get; set; }

    /// <summary>Which of a page's dialogues is shown; a negative number leaves it to chance.</summary>
    public int NpcDialoguePick { get; set; } = -1;

    public string TalkTitle { get; private set; } = "";
    public string TalkText { get; private set; } = "";
    public int TalkStressRuns { get; private set; }
    public string? LastNpcNotice { get; private set; }
    public int NpcNotices { get; private set; }
    public int NpcPagesShown { get; private set; }
    public int NpcLinksClicked { get; private set; }
    public int NpcNotAvailable { get; private set; }

    public string TalkName() => Target is { Name.Length: > 0 } npc ? npc.Name : GameText.Msg(DefaultTitle, Txt.NpcTitle);

    public string TalkLinkText(int index) => (uint)index < links.Count ? NpcDb.HyperText(links[index].TextId) ?? "" : "";

    /// <returns>False when the NPC has no pages, or the tables are not loaded yet.</returns>
    public bool StartNpcScript(NpcTalkTarget? target)
    {
        if (target == null || !NpcDb.Ready || NpcDb.Pages(target.Unique) is not [var first, ..]) return false;
        Begin(target);
        ShowPage(first);
        return true;
    }

    /// <summary>Closes any earlier talk, shop or warehouse. The caller shows the first page.</summary>
    public void Begin(NpcTalkTarget target)
    {
        hub.ResetNpc();
        Target = target;
    }

    public bool OpenTalkPage(int pageId)
    {
        if (Target == null || !TalkOpen) return false;
        ShowPage(NpcDb.Page(Target.Unique, pageId));
        return page != null;
    }

    /// <param name="shown">Null shows an empty talk.</param>
    public void ShowPage(NpcPage? shown)
    {
        ForgetPage();
        page = shown;
        links.AddRange(shown?.Links.Where(IsOffered) ?? []);
        var lines = Parse(shown == null ? [] : NpcDb.Dialogue(DialogueOf(shown)));
        if (Target?.Unique == Elder && shown?.Id == EldersFirstPage) lines.Add([new NpcSpan(EldersHint, Stress: true)]);
        Show(TalkName(), lines, Enumerable.Range(0, links.Count).Select(TalkLinkText));
    }

    /// <param name="chosen">Called when a link is chosen; one for each label.</param>
    public void ShowCustom(string title, IEnumerable<string> lines, IReadOnlyList<string> labels, IReadOnlyList<Action> chosen)
    {
        ForgetPage();
        customLinks = chosen;
        CustomLabels = labels;
        Show(title, Parse(lines), labels);
    }

    public void OnNpcLink(int index)
    {
        if (hub.Game == null || (uint)index >= (customLinks?.Count ?? links.Count)) return;
        NpcLinksClicked++;
        if (customLinks != null) customLinks[index]();
        else if (Target != null) actions.Follow(Target, links[index], TalkLinkText(index));
    }

    /// <summary>Chooses the first link of a custom page whose label holds this text.</summary>
    public bool ClickCustom(string part)
    {
        var index = CustomLabels.ToList().FindIndex(label => label.Contains(part, StringComparison.Ordinal));
        if (index >= 0) OnNpcLink(index);
        return index >= 0;
    }

    public void OnNpcClose()
    {
        if (TalkOpen) hub.Deals.End();
        else hub.ResetNpc();
    }

    /// <summary>Closes the window. The deal goes on, as the talk may have led to a shop or a question that is not shown yet.</summary>
    public void Close()
    {
        if (TalkOpen) hub.Deals.Watchdog.AwaitAnswer();
        hub.NpcUi.CloseTalk();
        ForgetPage();
    }

    public void Notice(string? text, int cls = ChatClass.SysMsg)
    {
        if (string.IsNullOrEmpty(text)) return;
        LastNpcNotice = text;
        NpcNotices++;
        hub.AddLine(cls, text);
    }

    /// <summary>A notice that an open talk shows as well.</summary>
    public void Refuse(string text)
    {
        Notice(text);
        hub.NpcUi.SetNotice(text);
    }

    public void NotAvailable(string label)
    {
        NpcNotAvailable++;
        Refuse(GameLanguage.Fill(Txt.NpcNotYet, label));
    }

    /// <summary>A shop has opened without a talk before it.</summary>
    internal void AssumeDealer(int dealer) => Target ??= new(0, dealer, 0, 0, Txt.ShopTitle, default);

    internal void Forget()
    {
        Target = null;
        Close();
        Forgotten?.Invoke();
    }

    private void ForgetPage()
    {
        page = null;
        links.Clear();
        customLinks = null;
        CustomLabels = [];
    }

    private bool IsOffered(NpcLink link) => NpcDb.HyperText(link.TextId) != null
        && (link.Type != NpcLinkType.Quest || Target != null && KeyQuestRelation?.Invoke(Target.Unique) == true);

    private int DialogueOf(NpcPage shown)
    {
        var count = shown.Dialogues.Length;
        return count == 0 ? 0 : shown.Dialogues[NpcDialoguePick < 0 ? Random.Shared.Next(count) : NpcDialoguePick % count];
    }

    private static List<List<NpcSpan>> Parse(IEnumerable<string> lines) => [.. lines.Select(NpcDb.ParseLine).Where(line => line.Count > 0)];

    private void Show(string title, List<List<NpcSpan>> lines, IEnumerable<string> labels)
    {
        TalkTitle = title;
        TalkText = string.Concat(lines.Select(line => string.Concat(line.Select(span => span.Text)) + "\n"));
        TalkStressRuns = lines.Sum(line => line.Count(span => span.Stress));
        NpcPagesShown++;
        var views = labels.Select((label, index) => new NpcLinkView { Index = index, Text = label });
        hub.NpcUi.ShowTalk(new NpcTalkModel { Title = title, Lines = lines, Links = [.. views] });
    }
}
