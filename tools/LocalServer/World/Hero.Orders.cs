/*
 * Sets a hero's position, level, mana or life directly, then reports the change to clients.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

// What test runs order.
public sealed partial class Hero
{
    public void Teleport(Vector2 at)
    {
        // Replacing the walk also ends any way still under way.
        Walk = Walk.Standing(at);
        TellAll(MP.MOVE, P.MP_MOVE_CORRECTION, new MOVE_POS { dwObjectID = Id, dwMoverID = Id, cpos = at.ToWire() });
    }

    public void SetLevel(int level)
    {
        int before = character.Level;
        // Out of range levels are clamped: 0 becomes 1, and 150 becomes 99.
        character.Level = (ushort)Math.Clamp(level, 1, Growth.MaxLevel);
        character.Exp = 0;
        ApplyNewLevel(before);
    }

    public void SetMana(uint mana)
    {
        character.Mana = Math.Min(mana, MaxMana);
        TellMana();
    }

    /// <summary>Takes life from the hero, but leaves at least 1.</summary>
    public void Hurt(uint life)
    {
        // The inner Min keeps the unsigned subtraction from wrapping: with 30 life, a loss of 50
        // counts as 30, and Max then lifts 0 to 1.
        character.Life = Math.Max(1, character.Life - Math.Min(life, character.Life));
        DelayRegeneration();
        TellLife();
    }
}
