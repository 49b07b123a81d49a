/*
 * Models a castle gate as a fighter whose life starts at its row's value for the given level and
 * falls with blows or drops to zero at once.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A gate that attackers break. Clients show it by themselves, from the siege's list.</summary>
public sealed class CastleGate(CastleGateRow row, int level) : Fighter
{
    private uint life = row.Life(level);

    public override uint Id => row.Index;
    public override int Level => level;
    public override uint Life => life;
    public override float Radius => row.Radius;
    public override int Defence => row.Defence;
    public override bool Unlisted => true;

    public void Break() => life = 0;

    /// <summary>
    /// Damage is capped at the remaining life: 50 against 30 leaves 0, where plain unsigned
    /// subtraction would wrap.
    /// </summary>
    public override void TakeDamage(TargetEntry blow, Fighter from, long now) => life -= Math.Min(life, blow.RealDamage);

    public override (int, IWireStruct) AppearanceMessage(long now, bool arriving) =>
        throw new InvalidOperationException("A gate is unlisted.");
}
