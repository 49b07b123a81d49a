namespace VQ.UiKit;

/// <summary>What the player does on the HUD.</summary>
public interface IHudEvents
{
    void OnMenuBackToSelect();

    void OnMenuLogout();

    void OnToggleFps();

    /// <summary>Attacks the selected target, else the nearest enemy.</summary>
    void OnAttackPressed();

    void OnTalkPressed();

    void OnClearTarget();

    /// <param name="where">0 to 2, as the death panel offers the places.</param>
    void OnRevive(int where);
}
