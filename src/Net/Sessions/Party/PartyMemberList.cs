/*
 * Mirrors the server's view of the hero's party: its number, master, slots, options and the state
 * of each member. Receive takes the party packets and passes each to a method that updates these
 * fields, then mostly raises a notice and touches the session. Slots gives the order, with 0 for
 * an empty place, while Names and Roster are looked up by member id and filled through Keep.
 * Manage and Leave only send requests; the fields change when the answers arrive.
 */
namespace VQ.Net;

/// <summary>Who is in the hero's party, and how each of them is doing.</summary>
internal sealed class PartyMemberList(DungeonSession session) : DungeonFeature(session)
{
    private const int LoggedIn = 64, LoggedOut = 65, Disbanded = 66, HeroJoined = 69, Joined = 70, HeroLeft = 71, HeroBanned = 72,
        Banned = 73, NewMaster = 74, Left = 163; // messages
    private const int PathLength = 121;

    public uint Idx { get; private set; }
    public uint Master { get; private set; }
    public uint[] Slots { get; } = new uint[PartyMember.Slots];
    public Dictionary<uint, string> Names { get; } = [];
    public Dictionary<uint, PartyMember> Roster { get; } = [];
    public PARTY_ADDOPTION? Options { get; private set; }

    /// <summary>Changes of a member's gauges, level or spot.</summary>
    public int Updates { get; private set; }

    /// <summary>
    /// Without options, or with a limit below 2, the full number of slots applies: a wLimitCount of
    /// 1 gives PartyMember.Slots, while 4 gives 4.
    /// </summary>
    public int Limit => Options is { wLimitCount: >= 2 } ? Options.wLimitCount : PartyMember.Slots;
    public bool HeroLeads => Idx != 0 && Master == HeroId;

    public string NameOf(uint id) => Names.GetValueOrDefault(id) ?? Roster.GetValueOrDefault(id)?.Name ?? "";

    public bool IsOnline(uint id) => Roster.TryGetValue(id, out var member) && member.Online;

    /// <param name="idx">Number of a party whose members the server has not sent yet; 0 for no party.</param>
    public void Clear(uint idx = 0)
    {
        Idx = idx;
        Master = 0;
        Options = null;
        Array.Clear(Slots);
        Names.Clear();
        Roster.Clear();
    }

    public void StartNewParty(PARTY_ADDOPTION options)
    {
        Options = options;
        Idx = options.dwPartyIndex;
        Master = HeroId;
        Slots[0] = HeroId;
        Keep(new PartyMember { Id = HeroId, Name = Game.World?.HeroName ?? "", Online = true, Level = (ushort)(Game.World?.Level ?? 0) });
    }

    public bool Manage(uint id, bool transfer) =>
        HeroLeads && id != Master && Names.ContainsKey(id)
        && Session.SendMember(transfer ? P.MP_PARTY_CHANGEMASTER_SYN : P.MP_PARTY_BAN_SYN, id);

    /// <summary>
    /// After Clear with a party number, Master is 0 until the member list arrives, so leaving is
    /// refused in between. A leader breaks up the whole party; another member only takes himself
    /// out.
    /// </summary>
    public bool Leave() =>
        Idx != 0 && Master != 0
        && Send(MP.PARTY, HeroLeads ? P.MP_PARTY_BREAKUP_SYN : P.MP_PARTY_DEL_SYN, new MSG_DWORD { dwData = Idx });

    /// <summary>
    /// False means that the protocol isn't one of these. A packet that is too short still gives
    /// true, but changes nothing.
    /// </summary>
    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_PARTY_INFO:
                if (AtLeast(p, PARTY_INFO.Length)) Fill(p.Read(new PARTY_INFO()));
                break;
            case P.MP_PARTY_ADD_ACK or P.MP_PARTY_MEMBER_LOGIN:
                if (AtLeast(p, PARTY_MEMBER_NOTICE.Length)) Add(p.Read(new PARTY_MEMBER_NOTICE()), p.Protocol == P.MP_PARTY_ADD_ACK);
                break;
            case P.MP_PARTY_DEL_ACK:
                if (AtLeast(p, MSG_DWORD.Length)) Remove(p.AfterObject().U32(), HeroLeft, Left);
                break;
            case P.MP_PARTY_BAN_ACK:
                if (AtLeast(p, MSG_DWORD.Length)) Remove(p.AfterObject().U32(), HeroBanned, Banned);
                break;
            case P.MP_PARTY_CHANGEMASTER_ACK:
                if (AtLeast(p, MSG_DWORD.Length)) HandOver(p.AfterObject().U32());
                break;
            case P.MP_PARTY_BREAKUP_ACK:
                Session.ResetParty();
                Session.RaisePartyNotify(Disbanded, "");
                break;
            case P.MP_PARTY_MEMBER_LOGOUT or P.MP_PARTY_MEMBER_LOGINMSG:
                if (AtLeast(p, MSG_DWORD.Length)) TellPresence(p.AfterObject().U32(), p.Protocol == P.MP_PARTY_MEMBER_LOGINMSG);
                break;
            // A range over neighbouring protocol numbers; TakeValue names three of them and reads
            // the others as a level.
            case >= P.MP_PARTY_MEMBERLIFE and <= P.MP_PARTY_MEMBERLEVEL:
                if (AtLeast(p, TwoNumbersLength)) TakeValue(p);
                break;
            case P.MP_PARTY_SENDPOS or P.MP_PARTY_REVIVEPOS:
                TakePosition(p);
                break;
            case P.MP_PARTY_MONSTER_OBTAIN_NOTIFY:
                var r = p.AfterObject();
                if (AtLeast(p, TwoNumbersLength)) Session.RaisePartyLoot(r.U32(), r.U16(), r.U16());
                break;
            default: return false;
        }
        return true;
    }

    private void Fill(PARTY_INFO info)
    {
        // Must come first: it drops the former members, so that nobody who is missing from the new
        // list lingers in Names or Roster.
        Clear(info.PartyIdx);
        for (var slot = 0; slot < Slots.Length; slot++)
        {
            Slots[slot] = info.Members[slot].Id;
            Keep(info.Members[slot]);
        }
        // The first slot belongs to the master. HandOver keeps this true by swapping.
        Master = Slots[0];
        Options = info.Options;
        Session.Joining.ClearRequests(Master == HeroId);
        Session.Touch();
    }

    private void Add(PARTY_MEMBER_NOTICE notice, bool joins)
    {
        var id = notice.Member.Id;
        Keep(notice.Member);
        // A newcomer takes the first hole: with slots 5, 0, 7, id 9 goes to the second. An id that
        // already has a slot keeps it, and in a full party the slots stay as they are.
        var free = Array.IndexOf(Slots, 0u);
        if (free >= 0 && !Slots.Contains(id)) Slots[free] = id;
        if (id == HeroId)
        {
            Idx = notice.PartyIdx;
            Session.Joining.EndApplication();
        }
        if (joins) Session.RaisePartyNotify(id == HeroId ? HeroJoined : Joined, NameOf(id));
        Session.Touch();
    }

    private void Remove(uint id, int heroMessage, int otherMessage)
    {
        // Read before the entries go, because the notice below still needs the name.
        var name = NameOf(id);
        if (id == HeroId) Session.ResetParty();
        // Zeroes the slot in place, so the others keep their positions and Add can reuse the hole.
        Slots.AsSpan().Replace(id, 0u);
        Names.Remove(id);
        Roster.Remove(id);
        Session.RaisePartyNotify(id == HeroId ? heroMessage : otherMessage, name);
        Session.Touch();
    }

    private void HandOver(uint id)
    {
        var slot = Array.IndexOf(Slots, id);
        // Slots 1, 2, 3 with 3 as the new master become 3, 2, 1. An id without a slot leaves the
        // order alone, but still becomes Master.
        if (slot >= 0) (Slots[0], Slots[slot]) = (Slots[slot], Slots[0]);
        Master = id;
        Session.Joining.DropApplicant();
        Session.RaisePartyNotify(NewMaster, NameOf(id));
        Session.Touch();
    }

    private void TellPresence(uint id, bool comes)
    {
        // Only a logout changes Online here. The hero's own login raises no notice, while his
        // logout does.
        if (!comes) Roster.GetValueOrDefault(id)?.Online = false;
        if (!comes || id != HeroId) Session.RaisePartyNotify(comes ? LoggedIn : LoggedOut, NameOf(id));
        Session.Touch();
    }

    private void TakeValue(Packet p)
    {
        var r = p.AfterObject();
        // For an unknown id this is null; the assignments below then do nothing and don't read the
        // value either, but Updates still rises.
        var member = Roster.GetValueOrDefault(r.U32());
        switch (p.Protocol)
        {
            case P.MP_PARTY_MEMBERLIFE: member?.Life = r.F32(); break;
            case P.MP_PARTY_MEMBERSHIELD: member?.Shield = r.F32(); break;
            case P.MP_PARTY_MEMBERNAERYUK: member?.Mana = r.F32(); break;
            default: member?.Level = r.U16(); break;
        }
        Updates++;
        Session.Touch();
    }

    // Of a path only the first point counts.
    private void TakePosition(Packet p)
    {
        var r = p.AfterObject();
        var member = Roster.GetValueOrDefault(r.U32());
        var length = TwoNumbersLength;
        if (p.Protocol == P.MP_PARTY_SENDPOS)
        {
            // The length depends on the count byte: 3 points need 121 + 12 = 133 bytes. After the
            // skip the reader stands at the first point, where a revival packet has its X at once.
            length = PathLength + 4 * r.U8();
            r.Skip(3);
        }
        if (!AtLeast(p, length)) return;
        member?.X = r.U16();
        member?.Z = r.U16();
        Updates++;
        Session.Touch();
    }

    private void Keep(PartyMember member)
    {
        // Empty slots arrive as members with id 0 and must not become entries.
        if (member.Id == 0) return;
        Names.TryAddBounded(member.Id, member.Name);
        Roster.TryAddBounded(member.Id, member);
    }
}
