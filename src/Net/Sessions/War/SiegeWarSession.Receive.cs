/*
 * Turns the server's siege messages into session state and into queued events for the windows.
 * Receive ends the wait for an answer, sends castle profit messages to Profit and gives the rest
 * to Handle, once Least has found enough bytes. Handle reads the fields in wire order, and a
 * protocol without a case of its own goes to OnRefusal, which looks its message up in
 * SiegeRefusals. Battle info also comes in through ReceiveBattleInfo, and both ways share
 * ReadBattle. Engraving and the engraving request are kept in step here, so a path that ends an
 * engraving has to settle both.
 */
namespace VQ.Net;

// What the server says of the siege.
public sealed partial class SiegeWarSession
{
    /// <summary>
    /// Sizes follow the reads: a gate is three U32 and one U8, 13 bytes; the head of the battle
    /// info is three U16, 6 bytes; a guild is a U32, a U8 and its name.
    /// </summary>
    private const int MostGates = 5, GateBytes = 13, GuildBytes = 22, BattleHead = 6;

    public bool Receive(Packet p)
    {
        // The handlers use World and Hero without a null check, so nothing may pass here before
        // the hero exists.
        if (Hero == null || p.Length < Framing.BaseSize) return false;
        // This happens before the message is judged, so even one that is then too short or unknown
        // ends the wait.
        CompletePending();
        var r = p.AfterObject();
        // The length check stands before Handle, so a message that is too short changes none of
        // the siege's state.
        var taken = p.Category == MP.SIEGEWAR_PROFIT ? Profit.Receive(p.Protocol, r) : r.Remaining >= Least(p.Protocol) && Handle(p, r);
        if (taken) Touch();
        return taken;
    }

    /// <summary>
    /// Takes the same body as MP_SIEGEWAR_BATTLEINFO under another protocol, but leaves a pending
    /// request and a running engraving alone.
    /// </summary>
    public bool ReceiveBattleInfo(Packet p)
    {
        if (p.Protocol != P.MP_BATTLE_SIEGEWAR_BATTLEINFO || Hero == null || p.Length < Framing.BaseSize + BattleHead) return false;
        ReadBattle(p.AfterObject());
        Touch();
        return true;
    }

    // Bytes without which a message would overwrite what is known with zeros.
    private static int Least(int protocol) => protocol switch
    {
        P.MP_SIEGEWAR_MOVEIN_ACK or P.MP_SIEGEWAR_RETURNTOMAP or P.MP_SIEGEWAR_CHANGESTATE or P.MP_SIEGEWAR_FLAGCHANGE => 4,
        P.MP_SIEGEWAR_BATTLEJOIN_ACK => 4 + NameSize + 1,
        P.MP_SIEGEWAR_TIMEINFO_ACK => 8,
        P.MP_SIEGEWAR_BATTLEINFO => BattleHead,
        P.MP_SIEGEWAR_SUCCESS_SIEGEWAR => NameSize,
        _ => 0,
    };

    private bool Handle(Packet p, ByteReader r)
    {
        switch (p.Protocol)
        {
            case P.MP_SIEGEWAR_MOVEIN_ACK:
                // The present map is noted before EnterSiegeWar, which gets it together with the
                // siege map that belongs to it.
                var map = Game.World!.MapNum;
                Push(EventKind.EndDeal);
                Push(EventKind.Moving);
                Push(EventKind.MoveBox, 1001);
                Game.EnterSiegeWar(observer: r.U32() == 0, HeroGuild, map, Game.Lookups.Maps.SiegeMap(map));
                break;
            case P.MP_SIEGEWAR_BATTLEJOIN_ACK: OnJoined(r); break;
            case P.MP_SIEGEWAR_DEFENCE_REGIST_ACK: Chat(1042); break;
            case P.MP_SIEGEWAR_ATTACK_REGIST_ACK: Chat(1034); break;
            case P.MP_SIEGEWAR_UPGRADE_GATE_ACK: Chat(1179); break;
            case P.MP_SIEGEWAR_REGISTTIME_ACK or P.MP_SIEGEWAR_TAXRATE_ACK: break;
            case P.MP_SIEGEWAR_PROPOSALLIST_ACK:
                Proposals.Clear();
                // The count is capped at 128 whatever the server sends, and AddRange runs the lazy
                // ReadGuilds to its end at once.
                Proposals.AddRange(ReadGuilds(r, Math.Min((int)r.U16(), MaxGuildsPerTeam)));
                Push(EventKind.ProtectList);
                break;
            case P.MP_SIEGEWAR_GUILDLIST_ACK: OnGuildList(r); break;
            case P.MP_SIEGEWAR_ENGRAVE_ACK: OnEngrave(r.U32(), r.U32()); break;
            case P.MP_SIEGEWAR_ENGRAVE_CANCEL: OnEngraveCancel(r.U32(), r.U32()); break;
            // The range works only while the four restraint protocols have adjoining numbers, with
            // ACK first and OFF last.
            case >= P.MP_SIEGEWAR_RESTRAINT_ACK and <= P.MP_SIEGEWAR_RESTRAINT_OFF: OnRestraint(p, r.U32()); break;
            case P.MP_SIEGEWAR_TIMEINFO_ACK:
                RegistTime = r.U32();
                SiegeTime = r.U32();
                Push(EventKind.StartTime);
                break;
            case P.MP_SIEGEWAR_BATTLEINFO:
                ReadBattle(r);
                // Engraving is tested before it is cleared, so the window is told to close only if
                // it was showing.
                if (Engraving) Push(EventKind.EngraveClose);
                Engraving = false;
                engraving.Complete();
                break;
            case P.MP_SIEGEWAR_RETURNTOMAP:
                Push(EventKind.Moving);
                Reset();
                Game.LeaveSiegeWar(r.I32());
                break;
            case P.MP_SIEGEWAR_SUCCESS_SIEGEWAR:
                MunpaName = r.Str(NameSize);
                ChatGT(1019, MunpaName);
                Push(EventKind.MunpaName);
                break;
            case P.MP_SIEGEWAR_CASTLEGATE_DELETE:
                var index = r.U32();
                // A gate without a known name gives no line, but it is still removed from Gates.
                if (Game.Lookups.Maps.GateName(index) is { } name) ChatGT(1148, name);
                Gates.RemoveAll(gate => gate.Index == index);
                break;
            case P.MP_SIEGEWAR_ENGRAVE_START:
                // The engraver comes first on the wire but second in the message, hence the local
                // variable.
                var engraver = r.Str(NameSize);
                ChatGT(1147, r.Str(NameSize), engraver);
                break;
            case P.MP_SIEGEWAR_CHANGESTATE: OnState(r.U32()); break;
            case P.MP_SIEGEWAR_FLAGCHANGE:
                Flag = r.U32();
                Enqueue(new(EventKind.Flag, 0, [], Data: Flag));
                break;
            // The number is read as a refusal code; a protocol that SiegeRefusals doesn't know
            // makes the message count as not taken.
            default: return OnRefusal(p.Protocol, r.U32());
        }
        return true;
    }

    /// <summary>
    /// A code without a line gives message 0: Chat stays silent, yet the window still closes and
    /// the message counts as taken.
    /// </summary>
    private bool OnRefusal(int protocol, uint code)
    {
        if (SiegeRefusals.Message(protocol, code) is not { } message) return false;
        if (protocol == P.MP_SIEGEWAR_PROPOSALLIST_NACK) Push(EventKind.ProtectClose);
        if (protocol == P.MP_SIEGEWAR_GUILDLIST_NACK) Push(EventKind.InfoClose);
        if (protocol == P.MP_SIEGEWAR_TIMEINFO_NACK) Push(EventKind.StartTimeClose);
        Chat(message);
        if (protocol != P.MP_SIEGEWAR_ENGRAVE_NACK) return true;
        Push(EventKind.EndDeal);
        engraving.Complete();
        return true;
    }

    private static IEnumerable<Guild> ReadGuilds(ByteReader r, int count)
    {
        // A body that is cut short gives fewer guilds than announced, never a half-read one.
        for (var i = 0; i < count && r.Remaining >= GuildBytes; i++) yield return new(r.U32(), r.U8(), r.Str(NameSize));
    }

    private void OnGuildList(ByteReader r)
    {
        DefenceNames.Clear();
        AttackNames.Clear();
        // The two counts only give the total, at most 256; the side of a guild comes from its
        // Type, and other types are dropped.
        foreach (var guild in ReadGuilds(r, Math.Min(r.U16() + r.U16(), 2 * MaxGuildsPerTeam)))
        {
            if (guild.Type is 1 or 2) DefenceNames.Add(guild.Name);
            if (guild.Type == 4) AttackNames.Add(guild.Name);
        }
        Push(EventKind.Info);
    }

    private void OnJoined(ByteReader r)
    {
        // Least has made sure of the time, the name and the gate count; the gates themselves are
        // checked one by one below.
        FightTime = r.U32();
        MunpaName = r.Str(NameSize);
        var count = Math.Min((int)r.U8(), MostGates);
        Gates.Clear();
        while (Gates.Count < count && r.Remaining >= GateBytes) Gates.Add(new(r.U32(), r.U32(), r.U32(), r.U8()));
        // From now on Tick counts FightTime down.
        TimeStarted = true;
        Push(EventKind.TimeStart);
    }

    private void ReadBattle(ByteReader r)
    {
        HeroTeam = r.U16();
        DefenceCount = r.U16();
        AttackCount = r.U16();
        Game.World!.Hero!.BaseObjectInfo.BattleTeam = (byte)HeroTeam;
        // The list may end up shorter than the two counts, which keep the values that were sent.
        var count = Math.Min(DefenceCount + AttackCount, 2 * MaxGuildsPerTeam);
        BattleGuilds.Clear();
        while (BattleGuilds.Count < count && r.Remaining >= sizeof(uint)) BattleGuilds.Add(r.U32());
    }

    private void OnEngrave(uint kind, uint id)
    {
        const uint started = 0, succeeded = 1;
        if (!InSight(id) || kind > succeeded) return;
        if (kind == succeeded)
        {
            // Ends the wait only if the hero succeeded, while the hero's progress window closes
            // when anybody in sight succeeds.
            EndEngraveState(id);
            if (Engraving) Push(EventKind.EngraveCancel);
            Engraving = false;
        }
        else if (id == HeroId)
        {
            Engraving = true;
            // The wait lasts the 60 seconds of the engraving plus the usual time for an answer. If
            // no end is reported by then, StopEngraving clears the state, so the hero can't stay
            // stuck in it.
            engraving.Begin(new(), EngraveTime * 1000 + PendingRequests.AnswerMs, _ => StopEngraving());
            Push(EventKind.EngraveStart);
            Push(EventKind.EndDeal);
        }
        Effect(id, kind == started ? FxEngrave : FxEngraveOk);
    }

    private void OnEngraveCancel(uint id, uint reason)
    {
        if (!InSight(id)) return;
        // Everybody in sight shows the failure; the message and the state below concern the hero
        // alone.
        Effect(id, FxEngraveFail);
        if (id != HeroId) return;
        Chat(reason switch { 1 => 1013, 3 => 1044, _ => 0 });
        StopEngraving();
    }

    /// <summary>
    /// Also runs when the wait times out, and pushes EngraveCancel even if the window was closed
    /// before.
    /// </summary>
    private void StopEngraving()
    {
        Engraving = false;
        engraving.Complete();
        Push(EventKind.EngraveCancel);
    }

    private void OnRestraint(Packet p, uint number)
    {
        var on = p.Protocol is P.MP_SIEGEWAR_RESTRAINT_ACK or P.MP_SIEGEWAR_RESTRAINT_ON;
        // Relies on ACK and NACK having lower numbers than ON and OFF. In an answer the number is
        // a refusal code and the hero is meant; otherwise it is the object id of the player.
        var answer = p.Protocol <= P.MP_SIEGEWAR_RESTRAINT_NACK;
        var id = answer ? HeroId : number;
        if (!InSight(id)) return;
        Game.Dungeon.OnRestraint(p);
        if (on) Restrained.TryAddBounded(id);
        else Restrained.Remove(id);
        if (answer)
        {
            // A refusal also takes the hero out of Restrained above. Code 3 gives 1055, for
            // example, and an unlisted code no line.
            if (!on) Chat(number switch { 1 or 2 => 1050, 3 => 1055, _ => 0 });
            return;
        }
        if (on) FxQueue.AddPk(id);
        else FxQueue.Remove(id, FxQueue.KeyPk);
        if (id == HeroId) Chat(on ? 1032 : 1033);
    }

    private void OnState(uint state)
    {
        // The state is stored even when it is outside 1 to 5; such a state, like 0, is just not
        // announced.
        State = (int)state;
        if (state is < StateProclamation or > StateEndSiegeWar) return;
        ChatGT(state switch
        {
            StateProclamation => 1002,
            StateAcceptance => 1003,
            StateBeforeSiegeWar => 1150,
            StateSiegeWar => 1004,
            _ => 1005,
        });
        if (state != StateEndSiegeWar) return;
        TimeStarted = false;
        FightTime = 0;
        // Asks for the wait and not for Engraving, because the player may have closed the window
        // while the engraving went on.
        if (HeroEngraveState) StopEngraving();
        Push(EventKind.TimeEnd);
    }
}
