/*
 * Plays the agent server against a GameClient inside one thread, without a network. The
 * constructor connects the client, and Accept, SendList and EnterWorld take it through the login
 * in that order. Messages to the client pass through Queue, which enciphers them once the keys are
 * agreed, and are handled at the next Poll. Messages from the client pass through Listen, which
 * undoes cipher and mask, checks the counter and stores them in heard for the Expect methods. Both
 * ciphers start with the first character list, so what was sent before must be read before.
 */
using Xunit;

namespace VQ.Net.Tests;

/// <summary>A game client and the agent server it talks to, which speaks the servers' side of the codec.</summary>
public abstract class GameTest : LinkTest
{
    protected const uint UserIdx = 77, LoginKey = 0xBEEF01, HeroId = 5001;
    protected const int Map = 17;

    private protected readonly FakeLookups Lookups = new();
    private protected readonly GameClient Client;
    /// <summary>What went wrong, as the client tells it.</summary>
    private protected readonly List<string> Failures = [];

    private readonly Queue<Packet> heard = new();
    /// <summary>
    /// The server's two ciphers, one for each direction. They are null while messages are still
    /// plain, and SendList uses that to recognise the first list.
    /// </summary>
    private HselStream? send, receive;
    /// <summary>
    /// The number that the client's next message must carry in its CheckSum byte. It runs on from
    /// plain to enciphered messages and starts again at 0 after 255.
    /// </summary>
    private byte counter;

    protected GameTest()
    {
        Client = new(Lookups);
        // The effect queue is static and may hold entries from another test.
        FxQueue.Clear();
        Client.Failed += text => Failures.Add("failed: " + text);
        Client.Disconnected += reason => Failures.Add("disconnected: " + reason);
        // Comes last, so that the handlers above already listen when the connection fails.
        Client.Connect(new LoginTicket { AgentHost = "agent", AgentPort = 1, UserIdx = UserIdx, UserLevel = 1, DistAuthKey = LoginKey });
    }

    private protected void Accept()
    {
        Server.State = TransportState.Connected;
        // Lets the client notice the connection before the server speaks. The message that follows
        // makes it ask for the character list.
        Client.Poll();
        Tell(MP.USERCONN, P.MP_USERCONN_AGENT_CONNECTSUCCESS, new MSGBASE());
    }

    /// <summary>The character list. After the first one everything is enciphered, both ways.</summary>
    private protected void SendList()
    {
        var list = new SEND_CHARSELECT_INFO { CharNum = 1, eninit = Keys(3), deinit = Keys(7) };
        list.BaseObjectInfo[0].dwObjectID = HeroId;
        list.ChrTotalInfo[0].Level = 20;
        list.ChrTotalInfo[0].LoginMapNum = Map;
        // Queued without a Poll, because the client may answer at once in cipher and the server's
        // ciphers must be ready by then. The first list itself still goes out plain.
        Queue(MP.USERCONN, P.MP_USERCONN_CHARACTERLIST_ACK, list);
        if (send == null)
        {
            Listen(); // what was sent so far is plain
            // Both sides need the same keys, so the server derives them from the list with the
            // user id and login key of the ticket. Keys from eninit serve messages to the client,
            // those from deinit messages from it.
            HselKeyExchange.CorrectKeys(list, UserIdx, LoginKey, out var eninit, out var deinit);
            send = HselStream.Create(eninit, out _);
            receive = HselStream.Create(deinit, out _);
        }
        Client.Poll();
    }

    /// <summary>
    /// Different seeds give the two directions different keys. The products stay within an int: 7 *
    /// 0x2345671 is 258,891,031.
    /// </summary>
    private static HSEL_INITIAL Keys(int seed) => new()
    {
        iDesCount = 1,
        iEncryptType = HselStream.ENCRYPTTYPE_2,
        Keys = new()
        {
            iLeftKey = seed * 0x1234567,
            iRightKey = seed * 0x2345671,
            iLeftMultiGab = seed,
            iRightMultiGab = seed,
            iLeftPlusGab = 11,
        },
    };

    /// <summary>From the connection to a hero in the world.</summary>
    private protected void EnterWorld()
    {
        Accept();
        SendList();
        Client.SelectCharacter(HeroId, 2);
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_ACK, new MSG_BYTE { bData = Map });
        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, Hero());
        // The messages are read before they are thrown away, because skipping them would put the
        // cipher and the counter out of step with the client.
        Listen();
        heard.Clear();
        Assert.Equal(GameState.InWorld, Client.State);
    }

    private protected static SEND_HERO_TOTALINFO Hero() => new()
    {
        BaseObjectInfo = new() { dwObjectID = HeroId, ObjectName = "พยัคฆ์" },
        ChrTotalInfo = new() { Life = 300, MaxLife = 300, Level = 20 },
        HeroTotalInfo = new() { ExpPoint = 1000 },
        SendMoveInfo = new() { CurPos = new COMPRESSEDPOS(100, 250) },
    };

    /// <summary>Sends a message and lets the client handle it.</summary>
    private protected void Tell(int category, int protocol, IWireStruct body)
    {
        Queue(category, protocol, body);
        Client.Poll();
        Assert.Empty(Log); // no handler threw
    }

    /// <summary>A message of so many bytes, header included: these values, then zeros.</summary>
    private protected void Tell(int category, int protocol, int length, params object[] values) =>
        Tell(category, protocol, new RawBody(length - MsgHeader.Size, values));

    private void Queue(int category, int protocol, IWireStruct body)
    {
        var m = PacketBuilder.Build(category, protocol, body);
        if (send != null)
        {
            // Only the body is enciphered; the header stays readable. The code that the cipher
            // returns goes into the header for the receiver to compare.
            Assert.True(send.Encrypt(m, MsgHeader.Size, m.Length - MsgHeader.Size, out var code));
            m[MsgHeader.Code] = code;
        }
        Server.Deliver(Framing.Wrap(m, m.Length));
    }

    /// <summary>The client's next message, which must be this one.</summary>
    private protected T ExpectMessage<T>(int category, int protocol, T record) where T : IWireStruct
    {
        var p = Next();
        // Messages must come in order: an unexpected one in front, or none at all, fails here with
        // its name.
        Assert.Equal(ProtoNames.Protocol(category, protocol), p?.Name);
        return p!.Read(record);
    }

    private protected void ExpectNoMessage() => Assert.Null(Next()?.Name);

    private protected Packet? Next()
    {
        Listen();
        return heard.TryDequeue(out var p) ? p : null;
    }

    private void Listen()
    {
        while (Server.Next() is { } m)
        {
            if (receive != null)
            {
                // Deciphering yields a code that must match the one in the header, which shows
                // that both sides are still in step.
                Assert.True(receive.Decrypt(m, MsgHeader.Size, m.Length - MsgHeader.Size, out var code));
                Assert.Equal(code, m[MsgHeader.Code]);
            }
            // The mask depends on the length of the message: one of 113 bytes uses entry 3, as 113
            // % 11 is 3. Applying the same XOR again brings back category and protocol.
            var mask = Deployment.Current.MaskKey[m.Length % 11];
            m[MsgHeader.Category] ^= mask;
            m[MsgHeader.Protocol] ^= mask;
            Assert.Equal(counter++, m[MsgHeader.CheckSum]);
            heard.Enqueue(new Packet(m));
        }
    }

    private sealed class RawBody(int length, object[] values) : IWireStruct
    {
        public void Write(ByteWriter w)
        {
            // The length counts from where this body begins, which need not be the start of the
            // writer.
            var start = w.Position;
            foreach (var v in values)
            {
                // The type of a value decides how many bytes it takes, so callers must write 2u,
                // (ushort)2 or (byte)2 on purpose. A string fills 17 bytes, and an unlisted type
                // throws.
                switch (v)
                {
                    case byte b: w.U8(b); break;
                    case ushort s: w.U16(s); break;
                    case uint u: w.U32(u); break;
                    case int i: w.I32(i); break;
                    case string text: w.Str(text, 17); break;
                    default: throw new ArgumentException(v.GetType().Name);
                }
            }
            w.Zero(length - (w.Position - start));
        }

        public void Read(ByteReader r) => throw new NotSupportedException();
    }
}
