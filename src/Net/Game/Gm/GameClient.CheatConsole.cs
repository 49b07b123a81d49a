/*
 * Handles cheat answers inside GameClient and raises the resulting console lines through
 * CheatLine. OnWebGm calls OnCheatReply while the hero is in the world; answers with their own
 * layout go to a private method, the others to the CheatReplies table. Those methods share one
 * reader that already stands behind the first number.
 */
namespace VQ.Net;

// Answers to the cheat console of the chat window.
public sealed partial class GameClient
{
    public void Cheat(int cls, int msg, params object[] args) => CheatLine?.Invoke(cls, msg, null, args);

    public void CheatText(int cls, string text) => CheatLine?.Invoke(cls, 0, text, []);

    private bool OnCheatReply(Packet p)
    {
        var body = p.Body();
        uint lead = body.U32();
        switch (p.Protocol)
        {
            case P.MP_CHEAT_CHANGEMAP_ACK when p.Length > 110: EnterCheatMap(body); return true;
            case P.MP_CHEAT_PARTYINFO_ACK when p.Length >= 352: SayParty(body); return true;
            case P.MP_CHEAT_EVENTMAP_RESULT when p.Length >= 128: SayEventResult(lead, body); return true;
            case P.MP_CHEAT_PET_SELECTED_FRIENDSHIP_ACK when p.Length >= 117: SayFriendship(body); return true;
            case P.MP_CHEAT_BOBUSANGINFO_REQUEST_ACK when p.Length >= 185: SayBobusang(body); return true;
        }

        // A special answer that is too short for its case above also arrives here; it has no table
        // entry, so the result is false.
        if (CheatReplies.Of(p.Protocol) is not { } reply || p.Length < reply.MinLength) return false;
        if (reply.HeroOnly && lead != HeroId) return false;
        if (reply.Choose(body) is { } line) CheatLine?.Invoke(line.Class, line.Msg, line.Text, []);
        return true;
    }

    private void EnterCheatMap(ByteReader body)
    {
        // Only the map number is taken from the answer. RequestGameIn then asks for entry with
        // _mapNum and _channel and awaits EnteringWorld.
        LeaveForMap(body.U16());
        RequestGameIn();
    }

    private void SayParty(ByteReader body)
    {
        body.Skip(5);
        for (int i = 0; i < 7; i++)
        {
            uint id = body.U32();
            int a = body.I32();
            byte b = body.U8();
            body.Skip(2);
            string name = body.Str(17);
            ushort c = body.U16();
            body.Skip(4);
            CheatText(CheatReplies.Plain, $"{(id == 0 ? "!!!" : name)}, {c}, {a}, {b}");
        }
    }

    private void SayEventResult(uint lead, ByteReader body)
    {
        string name = body.Str(17);
        int number = body.U16();
        if (lead is 0 or 1) Cheat(CheatReplies.Plain, 716, number, name);
        if (lead == 2) Cheat(CheatReplies.Plain, 717, number);
        EventMap.Reset();
    }

    /// <summary>
    /// The reads run from left to right, old value first. Integer division drops the rest: 250000
    /// is shown as 2.
    /// </summary>
    private void SayFriendship(ByteReader body) =>
        CheatText(CheatReplies.Plain, $"TargetPet'sFriendship has changed from {body.U32() / 100000} to {body.U32() / 100000}");
}
