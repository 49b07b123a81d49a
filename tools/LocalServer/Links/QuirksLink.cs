using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Simulates other servers: describes each being twice, and lets the answers of one feature overtake those of another.</summary>
internal sealed class QuirksLink(ILink link) : ILink
{
    private const int HoldMs = 50;

    private readonly List<Held> held = [];

    public void Send(int category, int protocol, IWireStruct body, ushort parameter = 0)
    {
        if (category == MP.USERCONN)
        {
            Release(); // no answer of one map comes on the next
            link.Send(category, protocol, body, parameter);
            if (Describes(protocol)) link.Send(category, protocol, body, parameter);
        }
        else if (category is MP.MOVE or MP.SKILL or MP.CHAR) link.Send(category, protocol, body, parameter);
        else Hold(new(category, protocol, PacketBuilder.Build(category, protocol, body)[MsgHeader.Size..], parameter));
    }

    public void Close()
    {
        Release();
        link.Close();
    }

    public void Cut() => link.Cut();

    private static bool Describes(int protocol) => protocol is P.MP_USERCONN_CHARACTER_ADD or P.MP_USERCONN_PET_ADD
        or P.MP_USERCONN_MONSTER_ADD or P.MP_USERCONN_BOSSMONSTER_ADD or P.MP_USERCONN_NPC_ADD;

    private void Hold(Held message)
    {
        held.Add(message);
        if (held.Count == 1) _ = ReleaseLater();
    }

    private async Task ReleaseLater()
    {
        await Task.Delay(HoldMs);
        Release();
    }

    // The messages of one feature keep their order.
    private void Release()
    {
        Held[] all = [.. held.OrderByDescending(message => message.Category)];
        held.Clear();
        foreach (var (category, protocol, body, parameter) in all)
            link.Send(category, protocol, new RawBody(w => w.Bytes(body)), parameter);
    }

    private sealed record Held(int Category, int Protocol, byte[] Body, ushort Parameter);
}
