namespace VQ.UiKit;

/// <summary>The bag, the equipment sheet, and the shop or warehouse beside them.</summary>
public interface IItemUi
{
    void SetEvents(IItemEvents events);

    void Show(bool on);

    /// <summary>Shows a new model; null empties the windows.</summary>
    void Refresh(ItemWindowModel? model);

    bool InventoryOpen { get; }

    bool EquipmentOpen { get; }

    void ToggleInventory();

    /// <summary>What the bag's key and button do: while the mall is open, they lead from there to the bag.</summary>
    void TogglePlayerBag();

    /// <summary>Doesn't open beside a shop or a warehouse.</summary>
    void ToggleEquipment();

    /// <summary>Closes the bag and the equipment sheet.</summary>
    void CloseWindows();

    /// <summary>Page of the bag, 0 to 3.</summary>
    int Tab { get; set; }

    /// <summary>The mall's bag is shown instead of the normal one.</summary>
    bool MallBag { get; set; }

    /// <summary>Item position, -1 for none.</summary>
    int Selected { get; set; }

    bool TooltipShown { get; }

    /// <summary>Asks for a text; the box closes when <paramref name="send"/> accepts it.</summary>
    void AskShout(int limit, Func<string, bool> send, string title, string hint, string submit);

    /// <summary>Lets the player choose from a list; select gets the index of the choice.</summary>
    void ChooseItemOption(string title, IReadOnlyList<string> choices, Action<int> select);

    /// <summary>Asks for a number of items.</summary>
    void AskCount(string title, int max, int initial, Action<int> ok, Action? cancel);

    bool CountOpen { get; }

    /// <summary>Answers the open question for a number, as a player would.</summary>
    void SubmitCount(int n);

    /// <summary>Asks for an amount of money.</summary>
    void AskAmount(string title, long max, long initial, Action<long> ok, Action? cancel);

    void SubmitAmount(long n);

    /// <summary>A shop or a warehouse is open.</summary>
    bool SideOpen { get; }

    void AskConfirm(string text, string yes, string? no, Action? onYes, Action? onNo, float panelScale = 1);

    bool ConfirmOpen { get; }

    /// <summary>Closes the questions; one for a number counts as cancelled.</summary>
    void CloseDialogs();

    /// <summary>One of its text fields has the keyboard.</summary>
    bool Typing { get; }

    /// <summary>Called when the player presses the chat's button. Set by the game.</summary>
    Action? ChatPressed { get; set; }

    /// <summary>One of the windows has opened or closed.</summary>
    Action? WindowsChanged { get; set; }

    void Destroy();
}
