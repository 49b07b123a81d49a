/*
 * Carries the hero's request for a master, the answer to another player's request, and the
 * parting. The hero's record changes only on the server's word: SHIFU_ACK stores the master's id
 * and name, and DEL_ACK clears them when it is the hero who left. Disciples aren't stored here;
 * their coming and going is just told in chat.
 */
namespace VQ.Net;

/// <summary>Masters and disciples. The name of the hero's master is in the hero's record.</summary>
public sealed class ShiTuSession(GameClient game) : SocialSession<ShiTuSession.Event>(game, MP.SHITU)
{
    // Who has left, as the server's message tells it.
    public const uint HeroLeft = 1, DiscipleLeft = 2;

    private const int NameField = 17, TextField = 128;
    private const int RequestMsg = 1838, AskedMsg = 2010, HasMasterMsg = 2086, JoinedMsg = 2088, HeroLeftMsg = 2092, DiscipleLeftMsg = 2093;

    private static readonly BondRefusals requestRefusals = new((1, HasMasterMsg, false), (2, 2087, true), (3, 2009, true));
    private static readonly BondRefusals leaveRefusals = new((1, 2090, true), (2, 2091, false));

    public enum EventKind { Chat, Invite, MasterChanged, CloseWindow }

    public sealed record Event(EventKind Kind, int Msg = 0, params object[] Args)
    {
        /// <summary>Id of the player who gets the answer to an invitation.</summary>
        public uint InviterId { get; init; }
    }

    /// <summary>
    /// The id decides, not the name. Without a hero it is false.
    /// </summary>
    public bool HeroHasMaster => Hero is { ShiTuId: not 0 };
    public string HeroMasterName => Hero?.ShiTuName ?? "";

    /// <summary>Asks another player to be the hero's master.</summary>
    public void AddOk(string name)
    {
        // With a master already, the window stays open: CloseWindow is queued only on the path
        // that sends the request.
        if (HeroHasMaster)
        {
            Say(HasMasterMsg);
            return;
        }
        // Tells only that the question goes out. The outcome comes later, as SHIFU_ACK or
        // ADD_NACK.
        Say(AskedMsg);
        Send(P.MP_SHITU_ADD_SYN, new MSG_NAME { Name = Tis620.Clip(name, NameField - 1) });
        Enqueue(new(EventKind.CloseWindow));
    }

    public void Leave() => Send(P.MP_SHITU_DEL_SYN, new MSG_DWORD());

    public void Answer(bool yes, uint inviterId) =>
        Send(yes ? P.MP_SHITU_ADD_ACCEPT : P.MP_SHITU_ADD_DENY, new MSG_DWORD { dwData = inviterId });

    protected override bool Handle(int protocol, ByteReader body)
    {
        if (Hero == null) return false;
        switch (protocol)
        {
            // These three share one layout, an id and then a name, so one method reads them.
            case P.MP_SHITU_ADD_SHIFU_ACK or P.MP_SHITU_ADD_TUDI_ACK or P.MP_SHITU_ADD_INVITE: OnNamed(protocol, body); break;
            case P.MP_SHITU_ADD_NACK: requestRefusals.Tell(body, Say); break;
            case P.MP_SHITU_DEL_ACK: OnLeft(body); break;
            case P.MP_SHITU_DEL_NACK: leaveRefusals.Tell(body, Say); break;
            default: return false;
        }
        return true;
    }

    private void OnNamed(int protocol, ByteReader body)
    {
        var id = body.U32();
        var name = body.Str(NameField);
        if (body.Overrun) return;
        // SHIFU_ACK gives the hero a master, TUDI_ACK a disciple. The last branch takes whatever
        // remains as an invitation, so a protocol added to the case in Handle needs its own branch
        // here.
        if (protocol == P.MP_SHITU_ADD_SHIFU_ACK) SetMaster(id, name);
        else if (protocol == P.MP_SHITU_ADD_TUDI_ACK) Say(JoinedMsg, name);
        else Enqueue(new(EventKind.Invite, RequestMsg, name) { InviterId = id });
    }

    private void OnLeft(ByteReader body)
    {
        var who = body.U32();
        // The name is read only for a disciple, up to 128 bytes or to the message's end, whichever
        // comes first.
        if (who == DiscipleLeft) Say(DiscipleLeftMsg, body.Str(Math.Min(TextField, body.Remaining)));
        if (who != HeroLeft) return;
        Say(HeroLeftMsg);
        SetMaster(0, "");
    }

    private void SetMaster(uint id, string name)
    {
        // Id and name change together, since HeroHasMaster looks at one and HeroMasterName at the
        // other.
        Hero?.ShiTuId = id;
        Hero?.ShiTuName = name;
        Enqueue(new(EventKind.MasterChanged));
    }

    private void Say(int msg, params object[] args) => Enqueue(new(EventKind.Chat, msg, args));
}
