/*
 * Applies the server's messages about a fort war to the session's state and turns them into events
 * for display. Receive settles a pending service request first, then handles the message itself or
 * passes it to Warehouse, and calls Touch only if it was handled. OnWar takes the messages that
 * carry a FortWarStart, and Begin sets up the clock, symbols and names that the end message takes
 * down or refreshes. The engraving methods share one wait, begun in OnEngraveStart and ended in
 * StopEngraving.
 */
namespace VQ.Net;

// What the server says of the war for a fort.
public sealed partial class FortWarSession
{
    public bool Receive(Packet p)
    {
        if (!CanReceive(p)) return false;
        // Runs before the body is looked at, so even a refusal frees the pending request.
        if (AnswersService(p.Protocol)) CompletePending();
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_FORTWAR_INFO when r.Remaining >= 2 * sizeof(uint):
                RelationFortIdx = r.U32();
                TaxRate = r.U32();
                Chat(1745, TaxRate / 100);
                break;
            // The length guard covers all five messages; a shorter body goes on to the default
            // case.
            case P.MP_FORTWAR_START_BEFORE10MIN or P.MP_FORTWAR_START or P.MP_FORTWAR_ING or P.MP_FORTWAR_NEWRANDOM
                or P.MP_FORTWAR_CUSTOMPLAYERNICK when r.Remaining >= FortWarStart.BodyBytes:
                OnWar(p.Protocol, p.Read(new FortWarStart()));
                break;
            case P.MP_FORTWAR_END:
                MoveMapNum = 0;
                Push(EventKind.TimeHide);
                StopEngraving();
                RemoveSymbols();
                Push(EventKind.Names);
                Push(EventKind.ChatMap, 1751, r.U16());
                break;
            case P.MP_FORTWAR_ENGRAVE_START_ACK: OnEngraveStart(r.U32(), r.U32()); break;
            case P.MP_FORTWAR_ENGRAVE_START_NACK: OnEngraveRefused(r); break;
            case P.MP_FORTWAR_ENGRAVE_CANCEL_ACK or P.MP_FORTWAR_ENGRAVE_FAIL: EndEngraving(r.U32(), FxEngraveFail); break;
            case P.MP_FORTWAR_ENGRAVE_SUCESS when r.Remaining >= NameSize:
                MasterName = TimeName = r.Str(NameSize);
                // The guild comes in the packet's CyptKey field, not in the body.
                GuildIdx = p.CyptKey;
                // The id follows the name, so this read must come after the one for MasterName.
                EndEngraving(r.U32(), FxEngraveOk);
                Push(EventKind.TimeName);
                Push(EventKind.Symbols);
                Push(EventKind.HeroStop);
                break;
            case P.MP_FORTWAR_DROPITEM_TO_FORTWAREHOUSE: Push(EventKind.Chat, ItemDropped, r.U32()); break;
            // Nothing to do, but the case keeps the message from reaching Warehouse, and Receive
            // still returns true.
            case P.MP_FORTWAR_ENGRAVE_CANCEL_NACK: break;
            default:
                if (!Warehouse.Receive(p.Protocol, r)) return false;
                break;
        }
        Touch();
        return true;
    }

    /// <summary>
    /// Engraving's cancel, failure and success messages aren't listed, so they leave a pending
    /// service request open.
    /// </summary>
    private static bool AnswersService(int protocol) => protocol is P.MP_FORTWAR_ENGRAVE_START_ACK or P.MP_FORTWAR_ENGRAVE_START_NACK
        or P.MP_FORTWAR_WAREHOUSE_INFO_ACK or P.MP_FORTWAR_WAREHOUSE_INFO_NACK
        or P.MP_FORTWAR_SIEGEWAREHOUSE_INFO_ACK or P.MP_FORTWAR_SIEGEWAREHOUSE_INFO_NACK;

    private void OnWar(int protocol, FortWarStart war)
    {
        switch (protocol)
        {
            case P.MP_FORTWAR_START_BEFORE10MIN: Push(EventKind.ChatMap, 1747, war.Map); break;
            case P.MP_FORTWAR_START:
                MoveMapNum = war.Map;
                MoveMapChannel = war.Channel;
                // A war on another map only offers the move. On the same map it begins only in the
                // matching channel; the message counts channels from 1, so the world's channel 0
                // matches 1.
                if (war.Map != Game.World!.MapNum)
                {
                    Push(EventKind.JoinBox, 1749, war.Map);
                    Push(EventKind.ChatMap, 1749, war.Map);
                }
                else if (war.Channel == Game.World.Channel + 1) Begin(war);
                break;
            case P.MP_FORTWAR_ING:
                Begin(war);
                Chat(1750);
                break;
            case P.MP_FORTWAR_NEWRANDOM:
                // The old symbols go first, so none is left at its former place.
                RemoveSymbols();
                AddSymbols(war);
                break;
            default:
                TakeNick(war);
                Enqueue(new(EventKind.Chat, 0, [], $"Mp_Fortwar_Customplayernick {war.Nick} {(CustomNick ? 1 : 0)}"));
                break;
        }
    }

    private void Begin(FortWarStart war)
    {
        // Time comes in seconds: 1800 becomes 1,800,000 ms from now.
        WarEndsMs = Now() + war.Time * 1000;
        MasterName = TimeName = war.Master;
        Push(EventKind.TimeShow);
        AddSymbols(war);
        TakeNick(war);
        Push(EventKind.Names);
    }

    private void TakeNick(FortWarStart war)
    {
        CharacterName = war.Nick;
        CustomNick = war.Custom != 0;
    }

    private void AddSymbols(FortWarStart war)
    {
        GuildIdx = war.Guild;
        // Pos holds two numbers for each symbol in turn, so symbol 1 takes Pos[2] and Pos[3], and
        // Npc[1].
        for (var i = 0; i < Symbols.Length; i++) AddSymbol(i, war.Pos[2 * i], war.Pos[2 * i + 1], war.Npc[i]);
    }

    private void RemoveSymbols()
    {
        for (var i = 0; i < Symbols.Length; i++) RemoveSymbol(i);
    }

    private void OnEngraveStart(uint id, uint seconds)
    {
        if (!InSight(id)) return;
        if (id == HeroId)
        {
            EngraveEndsMs = Now() + seconds * 1000;
            EngraveBasic = seconds;
            // The count is capped before it is cast and multiplied. AnswerMs is added so that the
            // server's result has time to arrive before the timeout hides the display.
            var longest = (int)Math.Min(seconds, LongestEngraving) * 1000 + PendingRequests.AnswerMs;
            engraving.Begin(new(), longest, _ => Push(EventKind.EngraveHide));
            Push(EventKind.EngraveShow, data: seconds);
            Push(EventKind.EndDeal);
        }
        // Other characters in sight get the effect only; the clock and the wait belong to the
        // hero.
        Effect(id, FxEngrave);
    }

    private void OnEngraveRefused(ByteReader r)
    {
        var code = r.U32();
        // With the four-byte code already read, the rest of the name field and the id that follows
        // come to exactly NameSize bytes.
        if (r.Remaining >= NameSize)
        {
            r.Skip(NameSize - sizeof(uint)); // the code stands where a success names the new master
            EndEngraving(r.U32(), FxEngraveFail);
        }
        // Runs with or without an id in the message, so the hero's display is closed either way.
        StopEngraving();
        Push(EventKind.EndDeal);
        // Codes 0 to 5 map to messages in a row, so code 3 gives 2651.
        Chat(code switch { <= 5 => 2648 + (int)code, 6 => 2685, _ => 0 });
    }

    private void EndEngraving(uint id, string effect)
    {
        // For a character out of sight nothing happens, not even the effect.
        if (!InSight(id)) return;
        if (id == HeroId) StopEngraving();
        Effect(id, effect);
    }

    private void StopEngraving()
    {
        // Ends the wait so that its timeout doesn't hide a later engraving's display.
        engraving.Complete();
        Push(EventKind.EngraveHide);
    }
}
