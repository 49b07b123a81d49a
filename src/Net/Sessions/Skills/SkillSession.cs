namespace VQ.Net;

/// <summary>The hero's martial arts, quick slots and points.</summary>
public sealed class SkillSession(GameClient game) : GameSession(game)
{
    /// <summary>A player starts a skill: the player and the skill.</summary>
    public event Action<uint, uint>? StartEffectSeen;

    public void Load(SEND_HERO_TOTALINFO h) { }
    public void Poll() { }
    public void OnItemDeleted(ITEMBASE item) { }

    /// <param name="changed">A value of the hero that the player sees.</param>
    public bool OnChar(Packet p, out bool changed)
    {
        changed = false;
        if (p.Protocol != P.MP_CHAR_STAGE_NOTIFY || Game.World is not { } world) return false;
        byte stage = p.Read(new MSG_BYTE()).bData;
        if (p.ObjectId == world.HeroId && world.Hero != null)
        {
            world.Hero.ChrTotalInfo.Stage = stage;
            changed = true;
        }
        else if (world.Find(p.ObjectId)?.Character is { } other)
        {
            other.TotalInfo.Stage = stage;
        }
        return true;
    }

    public bool OnMugong(Packet p) => false;
    public bool OnQuick(Packet p) => false;

    public bool OnSkill(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_SKILL_STARTEFFECT:
                var m = p.Read(new MSG_DWORD2());
                StartEffectSeen?.Invoke(m.dwData1, (uint)m.dwData2);
                return true;
            case P.MP_SKILL_DELAY_NOTIFY:
                return true;
            default:
                return false;
        }
    }
}
