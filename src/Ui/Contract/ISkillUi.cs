namespace VQ.UiKit;

/// <summary>The skill book, the quick bar and the icons of lasting effects.</summary>
public interface ISkillUi
{
    void SetEvents(ISkillEvents events);

    void Show(bool on);

    void Refresh(SkillWindowModel? model);

    /// <summary>The skill book is open.</summary>
    bool WindowOpen { get; }

    void ToggleWindow();

    void CloseWindow();

    /// <summary>Page of the book, 0 to 3. Turning it clears the selection.</summary>
    int Tab { get; set; }

    /// <summary>Position in the book, -1 for none.</summary>
    int Selected { get; set; }

    bool TooltipShown { get; }

    /// <summary>A tap on a quick cell empties it.</summary>
    bool EditMode { get; set; }

    /// <param name="open">How many item windows are open, 0 to 3.</param>
    void SetItemWindows(int open);

    bool Portrait { get; }

    /// <summary>How many item windows may stay open beside the book.</summary>
    int RoomBeside { get; }

    void Destroy();
}
