namespace VQ.UiKit;

/// <summary>The talk with a person of the town.</summary>
public interface INpcUi
{
    void SetEvents(INpcEvents events);

    /// <summary>Lets the window show itself while there is a talk; hiding ends the talk.</summary>
    void Show(bool on);

    void ShowTalk(NpcTalkModel model);

    void CloseTalk();

    /// <summary>A line under the talk page, for as long as that page stays.</summary>
    void SetNotice(string text);

    string Notice { get; }

    bool TalkOpen { get; }

    int LinkCount { get; }

    void Destroy();
}

/// <summary>What the player does in the talk window.</summary>
public interface INpcEvents
{
    /// <param name="index">The link's own <see cref="NpcLinkView.Index"/>.</param>
    void OnNpcLink(int index);

    void OnNpcClose();
}
