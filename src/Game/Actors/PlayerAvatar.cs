using System.Collections;

namespace VQ.Game;

/// <summary>A player's figure in the world. There are no models yet, so everybody is a capsule.</summary>
public sealed partial class PlayerAvatar : ActorBase
{
    public bool Woman { get; private set; }

    public IEnumerator Load(bool woman)
    {
        Woman = woman;
        ShowPlaceholder();
        return LoadRoutine();
    }

    public override void PlayMotion(string name) => PendingMotion = name;

    private IEnumerator LoadRoutine()
    {
        yield return null;
        FinishLoad("players have no models yet");
    }
}
