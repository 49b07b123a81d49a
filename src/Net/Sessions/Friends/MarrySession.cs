/*
 * Turns the hero's proposals, answers and divorces into messages to the server, and the server's
 * replies into queued events. Asking changes nothing here: the hero's record gets the spouse's
 * name, or Unmarried, only when the ACK arrives, and NameChanged follows. An invitation's event
 * carries the id of the inviter, which has to come back through Answer.
 */
namespace VQ.Net;

/// <summary>Marriage. The spouse's name stands in the hero's own record.</summary>
public sealed class MarrySession(GameClient game) : SocialSession<MarrySession.Event>(game, MP.MARRY)
{
    /// <summary>The spouse's name in the record of an unmarried player. Any other text, even an empty one, is a spouse's name.</summary>
    public const string Unmarried = "0";

    /// <summary>
    /// In bytes on the wire. AddOk lets names of up to 16 bytes through, one less than the field.
    /// </summary>
    private const int NameField = 17;
    private const int NameTooLongMsg = 1799, WeddedMsg = 1806, DivorcedMsg = 1808, ProposalMsg = 1817, NotMarriedMsg = 1826,
        MarriedMsg = 1848, GenderMsg = 1849, DeniedMsg = 1852;

    /// <summary>
    /// Each entry pairs a number, here 1 to 9, with a message; 1 and 9 share 1804. The numbers for
    /// a refused divorce start at 0 instead.
    /// </summary>
    private static readonly BondRefusals proposalRefusals = new(
        (1, 1804, false), (2, GenderMsg, false), (3, 1827, true), (4, 1828, true), (5, 1829, true),
        (6, 1801, false), (7, 1802, false), (8, 1803, true), (9, 1804, false));

    private static readonly BondRefusals divorceRefusals = new((0, 1807, false), (1, 2083, false), (2, 2085, true), (3, 2084, true));

    public enum EventKind { Chat, Invite, NameChanged, CloseWindow }

    public sealed record Event(EventKind Kind, int Msg = 0, params object[] Args)
    {
        /// <summary>Whom the answer to an invitation goes to.</summary>
        public uint InviterId { get; init; }
    }

    /// <summary>
    /// False without a hero too, since the pattern doesn't match null; Divorce then answers with
    /// NotMarriedMsg.
    /// </summary>
    public bool HeroMarried => Hero is { MarryName: not Unmarried };
    public string HeroMarryName => Hero?.MarryName ?? "";
    public byte HeroGender => Hero?.Gender ?? 0;

    /// <summary>Proposes from the marriage window, which closes whether the hero may or not.</summary>
    public void AddOk(string name)
    {
        // The first check that fails gives the only message, and nothing is sent. Length is
        // counted in encoded bytes: 16 pass, 17 are refused.
        if (HeroGender != 0) Say(GenderMsg);
        else if (HeroMarried) Say(MarriedMsg);
        else if (Tis620.ByteCount(name) >= NameField) Say(NameTooLongMsg);
        else Send(P.MP_MARRY_ADD_SYN, new MSG_NAME { Name = name });
        Enqueue(new(EventKind.CloseWindow));
    }

    /// <summary>False for a married hero: the caller offers the divorce instead.</summary>
    public bool ProposeOrAskDivorce(string playerName)
    {
        // True means that the hero was free and a proposal was tried. Whether it succeeds comes
        // later, as ADD_ACK or ADD_NACK.
        if (HeroMarried) return false;
        Send(P.MP_MARRY_ADD_SYN, new MSG_NAME { Name = playerName });
        return true;
    }

    public void Divorce()
    {
        // The name comes from the hero's record, which stays as it is until DEL_ACK.
        if (HeroMarried) Send(P.MP_MARRY_DEL_SYN, new MSG_NAME { Name = HeroMarryName });
        else Say(NotMarriedMsg);
    }

    public void Answer(bool yes, uint inviterId) =>
        Send(yes ? P.MP_MARRY_ADD_ACCEPT : P.MP_MARRY_ADD_DENY, new MSG_DWORD { dwData = inviterId });

    protected override bool Handle(int protocol, ByteReader body)
    {
        // The answers change or concern the hero's record, so without a hero no message is taken.
        if (Hero == null) return false;
        switch (protocol)
        {
            case P.MP_MARRY_ADD_ACK: OnWedded(body); break;
            case P.MP_MARRY_ADD_NACK: proposalRefusals.Tell(body, Say); break;
            case P.MP_MARRY_ADD_INVITE: OnProposal(body); break;
            case P.MP_MARRY_ADD_DENY_ACK: Say(DeniedMsg); break;
            case P.MP_MARRY_DEL_ACK: OnDivorced(body); break;
            case P.MP_MARRY_DEL_NACK: divorceRefusals.Tell(body, Say); break;
            default: return false;
        }
        return true;
    }

    private void OnProposal(ByteReader body)
    {
        var id = body.U32();
        var name = body.Str(NameField);
        // One check after both reads covers both fields. The id travels beside Args, which hold
        // just the name for the message's text.
        if (!body.Overrun) Enqueue(new(EventKind.Invite, ProposalMsg, name) { InviterId = id });
    }

    private void OnWedded(ByteReader body)
    {
        // The number ahead of the name isn't needed, but must be stepped over or the name would be
        // read from the wrong place.
        body.Skip(sizeof(uint));
        var name = body.Str(NameField);
        if (body.Overrun) return;
        SetHeroMarryName(name);
        Say(WeddedMsg);
    }

    private void OnDivorced(ByteReader body)
    {
        var spouse = body.U32();
        if (body.Overrun) return;
        Say(DivorcedMsg);
        SetHeroMarryName(Unmarried);
        // The spouse's own record is changed as well if that object is in the world; if any link
        // is null, the assignment is skipped.
        Game.World?.Find(spouse)?.Character?.TotalInfo.MarryName = Unmarried;
    }

    private void SetHeroMarryName(string name)
    {
        Hero?.MarryName = name;
        Enqueue(new(EventKind.NameChanged));
    }

    private void Say(int msg, params object[] args) => Enqueue(new(EventKind.Chat, msg, args));
}
