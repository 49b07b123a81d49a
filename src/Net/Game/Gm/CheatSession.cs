/*
 * Turns packets that answer cheat commands into console lines, raised through the Line event.
 * Receive reads the first number of the body and tries the answers that need code of their own;
 * what is left goes to the CheatReplies table. The private methods continue with the same reader,
 * so they start behind that first number and must read fields in packet order. A false result
 * leaves the packet to the caller's next handler.
 */
namespace VQ.Net;

/// <summary>Answers to the cheat console of the chat window, line by line.</summary>
internal sealed class CheatSession(GameClient game, MapSession maps) : GameSession(game)
{
    /// <summary>
    /// Carries the chat class, the message number, the text and the message's arguments. A null
    /// text means that the number selects the message; a line with a text has number 0.
    /// </summary>
    public event Action<int, int, string?, object[]>? Line;

    public void Cheat(int cls, int msg, params object[] args) => Line?.Invoke(cls, msg, null, args);

    public void CheatText(int cls, string text) => Line?.Invoke(cls, 0, text, []);

    public bool Receive(Packet p)
    {
        var body = p.Body();
        // Its meaning depends on the protocol: the object id for HeroOnly answers, the result code
        // for the event map.
        var lead = body.U32();
        switch (p.Protocol)
        {
            case P.MP_CHEAT_CHANGEMAP_ACK when p.Length > 110: maps.EnterGrantedMap(body.U16()); return true;
            case P.MP_CHEAT_PARTYINFO_ACK when p.Length >= 352: SayParty(body); return true;
            case P.MP_CHEAT_EVENTMAP_RESULT when p.Length >= 128: SayEventResult(lead, body); return true;
            case P.MP_CHEAT_PET_SELECTED_FRIENDSHIP_ACK when p.Length >= 117: SayFriendship(body); return true;
            case P.MP_CHEAT_BOBUSANGINFO_REQUEST_ACK when p.Length >= 185: SayMerchant(body); return true;
        }

        if (CheatReplies.Of(p.Protocol) is not { } reply || p.Length < reply.MinLength) return false;
        if (reply.HeroOnly && lead != HeroId) return false;
        if (reply.Choose(body) is { } line) Line?.Invoke(line.Class, line.Msg, line.Text, []);
        return true;
    }

    private void SayParty(ByteReader body)
    {
        // Seven slots of 34 bytes follow (4 + 4 + 1 + 2 + 17 + 2 + 4). An empty slot has id 0 and
        // is printed as "!!!", but its fields are still read to keep the next slot aligned.
        body.Skip(5);
        for (var i = 0; i < 7; i++)
        {
            var id = body.U32();
            var a = body.I32();
            var b = body.U8();
            body.Skip(2);
            var name = body.Str(17);
            var c = body.U16();
            body.Skip(4);
            CheatText(CheatReplies.Plain, $"{(id == 0 ? "!!!" : name)}, {c}, {a}, {b}");
        }
    }

    private void SayEventResult(uint lead, ByteReader body)
    {
        var name = body.Str(17);
        int number = body.U16();
        // The body holds the name before the number, while message 716 takes the number first. A
        // lead above 2 prints nothing, yet the event map is still reset.
        if (lead is 0 or 1) Cheat(CheatReplies.Plain, 716, number, name);
        if (lead == 2) Cheat(CheatReplies.Plain, 717, number);
        Game.EventMap.Reset();
    }

    private void SayFriendship(ByteReader body) => CheatText(CheatReplies.Plain, "TargetPet'sFriendship has changed from "
        + $"{body.U32() / PetSession.FriendshipPerPoint} to {body.U32() / PetSession.FriendshipPerPoint}");

    // Where the travelling merchant is now, and where it comes next.
    private void SayMerchant(ByteReader body)
    {
        body.Skip(24);
        var state = body.I32();
        SayVisit("CUR", body, state);
        SayVisit("NEXT", body, BobusangReport.NotYet);
    }

    /// <summary>
    /// C# evaluates named arguments in the order they are written, so this order is the packet's
    /// field order and must not be rearranged.
    /// </summary>
    private void SayVisit(string title, ByteReader body, int state) =>
        BobusangPrint(title, map: body.U32(), channel: body.U32(), apr: body.U32(), dsapr: body.U32(),
            pos: body.U32(), sell: body.U32(), state);

    /// <inheritdoc cref="BobusangReport.Lines"/>
    public void BobusangPrint(string title, uint map, uint channel, uint apr, uint dsapr, uint pos, uint sell, int state)
    {
        foreach (var line in BobusangReport.Lines(title, map, channel, apr, dsapr, pos, sell, state))
            CheatText(CheatReplies.Merchant, line);
    }
}
