/*
 * Takes the packets about the hero's base values, stage and rage, and the levels and stages of
 * other characters. OnChar picks the handler by protocol; its result says whether the packet is
 * taken, and changed whether the player's own display is affected. What it doesn't know goes to
 * Training. The rage has its own wait: AskMussang begins it, and MussangAnswered or ResetMussang
 * ends it.
 */
namespace VQ.Net;

// The hero's base values, stage and rage.
public sealed partial class SkillSession
{
    private const byte RageFull = 2, RageMaximum = 8; // bits of its notice

    /// <summary>
    /// It is separate from the waits for a move or a removal, so rage can be asked for while an art
    /// is being moved.
    /// </summary>
    private readonly PendingRequest<MSGBASE> rage = new(game.PendingRequests, "the outbreak of rage");

    /// <summary>The hero's rage; null until the server has sent it.</summary>
    public uint? CurrentMussangCharge { get; private set; }

    /// <summary>The rage can break out.</summary>
    public bool MussangReady { get; set; }

    /// <summary>False while a request to let it out waits for its answer.</summary>
    public bool MussangSendOk => !rage.Waiting;

    /// <param name="changed">A value of the hero that the player sees.</param>
    public bool OnChar(Packet p, out bool changed)
    {
        changed = false;
        if (Game.World is not { } world) return false;
        switch (p.Protocol)
        {
            case P.MP_CHAR_GENGOL_NOTIFY or P.MP_CHAR_MINCHUB_NOTIFY or P.MP_CHAR_SIMMEK_NOTIFY or P.MP_CHAR_CHERYUK_NOTIFY:
                changed = true;
                // The four notices share one form, so the value is read once and SetBase picks the
                // field by protocol. Before the hero exists the packet is still taken, but nothing
                // is stored.
                if (world.Hero != null) SetBase(world.Hero.HeroTotalInfo, p.Protocol, (ushort)p.Read(new MSG_DWORD()).dwData);
                return true;
            case P.MP_CHAR_PLAYERLEVELUP_NOTIFY:
                // A shorter packet is taken without effect.
                if (p.Length >= MSG_DWORD.Length) OnOtherGrown(world, p.Read(new MSG_DWORD()).dwData);
                return true;
            case P.MP_CHAR_POINTADD_SYN: return true;
            case P.MP_CHAR_STAGE_NOTIFY:
                changed = SetStage(world, p.ObjectId, p.Read(new MSG_BYTE()).bData);
                return true;
            case P.MP_CHAR_MUSSANG_INFO:
                // The tests run from left to right: the body is read only if the length fits and
                // the notice is about the hero. Otherwise changed stays false.
                changed = p.Length == 114 && p.ObjectId == world.HeroId && SetMussang(world, p.Read(new MSG_DWORDBYTE()));
                return true;
            case P.MP_CHAR_SINGLE_SPECIAL_STATE_NOTIFY or P.MP_CHAR_SINGLE_SPECIAL_STATE_ACK: return OnSpecialState(p);
            case P.MP_CHAR_SINGLE_SPECIAL_STATE_NACK: return OnSpecialStateRefused(p);
            case P.MP_CHAR_POINTADD_ACK:
                OnPointAdded(world);
                return true;
            // Training needs the hero's record; without one the packet isn't taken.
            default: return world.Hero != null && Training.Receive(p, world.Hero, out changed);
        }
    }

    /// <summary>Asks to let the rage out.</summary>
    public void AskMussang()
    {
        var request = new MSGBASE(HeroId);
        // If the send fails no wait begins, and MussangSendOk stays true. No callback is given, so
        // a timeout isn't reported from here.
        if (Game.Send(MP.CHAR, P.MP_CHAR_MUSSANG_SYN, request)) rage.Begin(request, AnswerTimeoutMs);
    }

    /// <summary>For tests of the rage's window.</summary>
    public void TestMussangCharge(uint charge) => CurrentMussangCharge = charge;

    internal void MussangAnswered() => rage.Complete();

    /// <summary>
    /// 0 is a known, empty charge, unlike null, which means that none has been received.
    /// MussangReady isn't touched.
    /// </summary>
    internal void EmptyMussang() => CurrentMussangCharge = 0;

    // The message doesn't tell the new level: it is nearly always the next one.
    private static void OnOtherGrown(WorldSession world, uint id)
    {
        FxQueue.Play(id, SungEffect, SungTitanEffect);
        // The effect above plays for the hero too, but only another character's level is raised
        // here. The limit keeps 65535 from wrapping to 0.
        if (id != world.HeroId && world.CharacterOf(id) is { Level: < ushort.MaxValue } other) other.Level++;
    }

    private static void SetBase(HERO_TOTALINFO hero, int protocol, ushort value)
    {
        switch (protocol)
        {
            case P.MP_CHAR_GENGOL_NOTIFY: hero.wGenGol = value; break;
            case P.MP_CHAR_MINCHUB_NOTIFY: hero.wMinChub = value; break;
            case P.MP_CHAR_SIMMEK_NOTIFY: hero.wSimMek = value; break;
            case P.MP_CHAR_CHERYUK_NOTIFY: hero.wCheRyuk = value; break;
        }
    }

    /// <summary>
    /// True only for the hero. Another character's stage is stored too, but the result is false, so
    /// OnChar reports no change.
    /// </summary>
    private static bool SetStage(WorldSession world, uint id, byte stage)
    {
        if (id == world.HeroId && world.Hero != null)
        {
            world.Hero.ChrTotalInfo.Stage = stage;
            return true;
        }
        if (world.Find(id)?.Character is { } other) other.TotalInfo.Stage = stage;
        return false;
    }

    private bool SetMussang(WorldSession world, MSG_DWORDBYTE m)
    {
        // One field carries either the maximum or the charge, and this bit decides. With bData 8
        // or 10 only the maximum is set; with 2 the charge is stored and the rage becomes ready;
        // with 0 only the charge is stored.
        if ((m.bData & RageMaximum) != 0)
        {
            world.Hero?.HeroTotalInfo.MaxMussangPoint = m.dwData;
            return true;
        }
        CurrentMussangCharge = m.dwData;
        // A notice without the bit doesn't take readiness back; ResetMussang does.
        if ((m.bData & RageFull) != 0 && !MussangReady) MussangReady = true;
        return true;
    }

    /// <summary>
    /// Load calls this first, so that nothing of an earlier game-in remains before the server sends
    /// new values.
    /// </summary>
    private void ResetMussang()
    {
        CurrentMussangCharge = null;
        MussangReady = false;
        rage.Complete();
        Game.LiveMisc.HeroMussang = false;
    }
}
