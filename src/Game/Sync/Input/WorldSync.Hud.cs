/*
 * Passes HUD button presses on: session choices leave through events, while target buttons act on
 * the selected actor.
 */
using VQ.Net;

namespace VQ.Game.Sync;

// The HUD's buttons.
public sealed partial class WorldSync
{
    public void OnMenuBackToSelect() => BackToSelectRequested?.Invoke();

    public void OnMenuLogout() => LogoutRequested?.Invoke();

    public void OnToggleFps() => ShowFps = !ShowFps;

    public void OnClearTarget() => Select(null);

    public void OnTalkPressed()
    {
        if (selected is { Kind: WorldObjectKind.Npc }) StartTalk(selected);
    }

    public void OnAttackPressed()
    {
        // When neither test passes, AttackNearest replaces the selection, provided it finds a
        // monster that can be attacked.
        if (selected is { IsMonster: true, Living: true }) StartAttack(selected);
        else if (selected != null && CanAttackPlayer(selected)) AttackPlayer(selected);
        else AttackNearest();
    }
}
