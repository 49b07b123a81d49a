namespace VQ.UiKit;

/// <summary>What the player does with skills. Slots are those of the quick bar, 0 to 39 over its four pages.</summary>
public interface ISkillEvents
{
    /// <summary>Uses the skill at a position of the skill book.</summary>
    void OnSkillActivate(int pos);

    /// <summary>Shows the area that the skill would hit, while its touch button is held.</summary>
    void OnTouchSkillPreview(int skillIdx);

    /// <summary>Moves a skill within the skill book.</summary>
    void OnSkillMove(int from, int to);

    /// <summary>Unlearns the skill at a position of the skill book; the game asks twice.</summary>
    void OnSkillForget(int pos);

    /// <summary>Puts an ability, by its id in the training list, into a slot.</summary>
    void OnAbilityToQuick(int id, int slot);

    /// <summary>Puts a skill, by its position in the book, into a slot.</summary>
    void OnSkillToQuick(int pos, int slot);

    /// <summary>Puts an item, by its position in the bag, into a slot.</summary>
    void OnItemToQuick(int itemPos, int slot);

    void OnQuickUse(int slot);

    void OnQuickMove(int from, int to);

    void OnQuickRemove(int slot);

    /// <param name="page">Wraps round at both ends.</param>
    void OnQuickPage(int page);

    /// <summary>Lines of the tooltip for a position of the skill book.</summary>
    List<TipLine>? SkillTip(int pos);

    List<TipLine>? QuickTip(int slot);

    /// <summary>Lines of the tooltip for a buff, by the number of its icon.</summary>
    List<TipLine> BuffTip(int icon);

    /// <summary>Lines of the tooltip for a mall item whose effect is active, by item number.</summary>
    List<TipLine> BuffItemTip(int itemIdx);

    /// <summary>The player wants to end the effect of a mall item early; the game asks first.</summary>
    void OnBuffItemCancel(int itemIdx);

    /// <summary>Starts the spirit mode, if its gauge is full.</summary>
    void OnMussangButton();

    void OnSkillWindowButton();

    /// <summary>Uses an ability, by its id in the training list.</summary>
    void OnAbilityUse(int id);

    /// <summary>Trains an ability by one level.</summary>
    void OnAbilityTrain(int id);
}
