/*
 * Applies the server's messages about the hero to Game.World and raises Changed for each one it
 * takes, unless the stage or skill handler reports no change. Receive sends stage messages to
 * HeroGrowth and tries the rest on OnValue, then on the skills; false means that nobody took the
 * message. OnPlatinum is a separate entry with its own test.
 */
namespace VQ.Net;

/// <summary>The hero's own values: life, shield, mana, growth and platinum.</summary>
internal sealed class HeroSession : GameSession
{
    private readonly HeroGrowth growth;
    private readonly MSG_INT change = new();
    private readonly MSG_DWORD value = new();

    public HeroSession(GameClient game) : base(game) => growth = new(game);

    public event Action? Changed;

    /// <summary>Mana values and life synchronisations received.</summary>
    public int ManaAcks { get; private set; }
    public int LifeSyncs { get; private set; }

    /// <summary>
    /// ObjectSession calls this too, after it has set the hero's life to 0 itself.
    /// </summary>
    public void Touch() => Changed?.Invoke();

    public bool Receive(Packet p)
    {
        if (p.Protocol == P.MP_CHAR_CHANGESTAGE_NACK) return Game.Dungeon.OnChar(p);
        // Stays true when OnValue takes the message, because the && below then skips
        // Skills.OnChar.
        var changed = true;
        // growth.OnStage calls Skills.OnChar itself, after noting the old stage, so a stage
        // message must not reach the branch below.
        if (p.Protocol == P.MP_CHAR_STAGE_NOTIFY) changed = growth.OnStage(p);
        else if (!OnValue(p) && !Game.Skills.OnChar(p, out changed)) return false;
        if (changed) Touch();
        return true;
    }

    private bool OnValue(Packet p)
    {
        var world = Game.World;
        switch (p.Protocol)
        {
            // Life and shield come as changes, everything else as values.
            case P.MP_CHAR_LIFE_ACK: world?.Life = Step(world.Life, p); return true;
            case P.MP_CHAR_SHIELD_ACK: world?.Shield = Step(world.Shield, p); return true;
            case P.MP_CHAR_MAXLIFE_NOTIFY: world?.MaxLife = p.Read(value).dwData; return true;
            case P.MP_CHAR_MAXSHIELD_NOTIFY: world?.MaxShield = p.Read(value).dwData; return true;
            // Counted even when there is no world to store the value in.
            case P.MP_CHAR_NAERYUK_ACK: world?.Mana = p.Read(value).dwData; ManaAcks++; return true;
            case P.MP_CHAR_MAXNAERYUK_NOTIFY: world?.MaxMana = p.Read(value).dwData; return true;
            case P.MP_CHAR_LEVELUPPOINT_NOTIFY: world?.LevelUpPoint = (ushort)p.Read(value).dwData; return true;
            case P.MP_CHAR_EXPPOINT_ACK: growth.OnExperience(p); return true;
            case P.MP_CHAR_LEVEL_NOTIFY: growth.OnLevel(p); return true;
            case P.MP_CHAR_LIFESYNC_ACK: OnLifeSync(p.Read(new MSG_DWORD2())); return true;
            default: return false;
        }
    }

    private void OnLifeSync(MSG_DWORD2 m)
    {
        LifeSyncs++;
        Game.World?.Life = m.dwData1;
        Game.World?.Shield = (uint)m.dwData2;
    }

    /// <summary>
    /// Added up as long, then held to the range of uint: life 100 with a change of -150 gives 0 and
    /// does not wrap around.
    /// </summary>
    private uint Step(uint value, Packet p) => (uint)Math.Clamp(value + (long)p.Read(change).nData, 0, uint.MaxValue);

    /// <summary>Two item messages share this number; only the platinum one is a whole money record.</summary>
    public bool OnPlatinum(Packet p)
    {
        if (p.Protocol != P.MP_ITEM_PLATINUM_MONEY || p.Length < 122 || Game.World == null) return false;
        Game.World.Platinum = p.Read(new MSG_MONEY()).dwRealMoney;
        Touch();
        return true;
    }
}
