namespace VQ.Game;

// What the world asks of a player's figure, until the figure can do it. Whoever builds one of these takes its line away here.
public sealed partial class PlayerAvatar
{
    /// <summary>The lightfoot that it runs with, 0 for none.</summary>
    public int LightfootGrade { get; set; }

    /// <summary>Has it a living rider's hands free?</summary>
    public bool CanHoldReins => false;

    public void SetLookFromItems(IReadOnlyList<int> wearedItemIdx, int hairType, int faceType, IReadOnlyList<ushort>? avatar) { }

    public void SetBattle(bool battle) { }

    public void SetMounted(bool value) { }

    public void Attack(int motionIndex, float speed) { }

    public void Hit(int side) { }

    public void Die(bool fly) { }

    public void Revive() { }

    /// <summary>Begins, keeps up and ends a state such as sitting.</summary>
    public void PlayStateMotion(int start, int ing, int end, bool on) { }

    public bool InStateMotion(int ing) => false;

    public void PlaySociety(int start, int loop, int end) { }

    /// <summary>Stands at peace, with the weapon put away.</summary>
    public void StartExitState() { }
}
