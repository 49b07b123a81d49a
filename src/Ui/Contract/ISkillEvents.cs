namespace VQ.UiKit;

/// <summary>What the player does with skills. Slots are those of the quick bar, 0 to 39 over its four pages.</summary>
public interface ISkillEvents
{
    void OnSkillActivate(int pos);

    /// <summary>Shows the area that the skill would hit, while its touch button is held.</summary>
    void OnTouchSkillPreview(int skillIdx);

    void OnSkillMove(int from, int to);

    void OnSkillForget(int pos);

    void OnAbilityToQuick(int id, int slot);

    void OnSkillToQuick(int pos, int slot);

    void OnItemToQuick(int itemPos, int slot);

    void OnQuickUse(int slot);

    void OnQuickMove(int from, int to);

    void OnQuickRemove(int slot);

    /// <param name="page">Wraps round at both ends.</param>
    void OnQuickPage(int page);

    List<TipLine>? SkillTip(int pos);

    List<TipLine>? QuickTip(int slot);

    List<TipLine> BuffTip(int icon);

    List<TipLine> BuffItemTip(int itemIdx);

    void OnBuffItemCancel(int itemIdx);

    void OnMussangButton();

    void OnSkillWindowButton();

    void OnAbilityUse(int id);

    void OnAbilityTrain(int id);
}
