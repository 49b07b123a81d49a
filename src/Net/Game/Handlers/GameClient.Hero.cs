/*
 * Handles the hero's character messages: the answers to leaving the world, and the values of life,
 * shield, mana and growth. OnChar takes the exit and stage messages itself, then offers the rest
 * to OnHeroValue and after that to the skill session. The handlers of single values only write to
 * the world; HeroChanged is raised once, in OnChar, after the value is stored.
 */
namespace VQ.Net;

// The hero's own values, and the answers to leaving the world.
public sealed partial class GameClient
{
    /// <summary>
    /// These two records are reused for every message, so a value has to be copied out before the
    /// next read.
    /// </summary>
    private readonly MSG_INT _int = new();
    private readonly MSG_DWORD _dword = new();

    /// <summary>Mana values and life synchronisations received.</summary>
    public int ManaAcks { get; private set; }
    public int LifeSyncs { get; private set; }

    private bool OnChar(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_CHAR_EXITSTART_ACK: ExitStartCompleted?.Invoke(true, ExitCode.Ok); return true;
            case P.MP_CHAR_EXITSTART_NACK: ExitStartCompleted?.Invoke(false, (ExitCode)p.Read(new MSG_BYTE()).bData); return true;
            case P.MP_CHAR_EXIT_ACK: ExitCompleted?.Invoke(true, ExitCode.Ok); return true;
            case P.MP_CHAR_EXIT_NACK: ExitCompleted?.Invoke(false, (ExitCode)p.Read(new MSG_BYTE()).bData); return true;
            // OnStage raises HeroChanged on its own, so it returns before the shared call below.
            case P.MP_CHAR_STAGE_NOTIFY: OnStage(p); return true;
            case P.MP_CHAR_CHANGESTAGE_NACK: return Dungeon.OnChar(p);
        }

        // Stays true when OnHeroValue takes the message, because the skill session, which would
        // set it, is then not asked. False from both means that nobody knew the message.
        bool changed = true;
        if (!OnHeroValue(p) && !Skills.OnChar(p, out changed)) return false;
        if (changed) HeroChanged?.Invoke();
        return true;
    }

    private bool OnHeroValue(Packet p)
    {
        switch (p.Protocol)
        {
            // Life and shield come as changes, everything else as values.
            case P.MP_CHAR_LIFE_ACK: World?.Life = Changed(World.Life, p); return true;
            case P.MP_CHAR_SHIELD_ACK: World?.Shield = Changed(World.Shield, p); return true;
            case P.MP_CHAR_MAXLIFE_NOTIFY: World?.MaxLife = p.Read(_dword).dwData; return true;
            case P.MP_CHAR_MAXSHIELD_NOTIFY: World?.MaxShield = p.Read(_dword).dwData; return true;
            // The count goes up even without a world, while the value is then neither read nor
            // stored.
            case P.MP_CHAR_NAERYUK_ACK: World?.Mana = p.Read(_dword).dwData; ManaAcks++; return true;
            case P.MP_CHAR_MAXNAERYUK_NOTIFY: World?.MaxMana = p.Read(_dword).dwData; return true;
            case P.MP_CHAR_LEVELUPPOINT_NOTIFY: World?.LevelUpPoint = (ushort)p.Read(_dword).dwData; return true;
            case P.MP_CHAR_EXPPOINT_ACK: OnExperience(p); return true;
            case P.MP_CHAR_LEVEL_NOTIFY: OnLevel(p); return true;
            case P.MP_CHAR_LIFESYNC_ACK: OnLifeSync(p.Read(new MSG_DWORD2())); return true;
            default: return false;
        }
    }

    /// <summary>
    /// Unlike the separate life and shield messages, this one carries absolute values that replace
    /// whatever the changes have added up to.
    /// </summary>
    private void OnLifeSync(MSG_DWORD2 m)
    {
        LifeSyncs++;
        World?.Life = m.dwData1;
        World?.Shield = (uint)m.dwData2;
    }

    /// <summary>
    /// The sum is made in 64 bits, so it can't wrap: 10 with a change of -30 becomes 0, not a huge
    /// unsigned number.
    /// </summary>
    private uint Changed(uint value, Packet p) => (uint)Math.Clamp(value + (long)p.Read(_int).nData, 0, uint.MaxValue);
}
