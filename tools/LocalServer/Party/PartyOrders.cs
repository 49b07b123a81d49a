using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Scripted players for test runs: a peer who joins, invites, duels and makes war, an applicant, and companions.</summary>
public sealed class PartyOrders(World world, PartyWarDesk wars)
{
    private const uint ApplicantId = 30_001, PeerId = 30_002, FirstCompanion = 30_201;
    private static readonly string[] companions = ["Meilin", "BaoShan", "IronCrane", "Xiaoyu", "TigerOfTheNorth", "Lanhua"];

    public void Open()
    {
        var orders = world.Orders;
        orders.On("peer", (hero, _) => Peer(hero));
        orders.On("peerwalk", (hero, to) => Walk(Peer(hero), new(to.Float(0), to.Float(1))));
        // The peer has to lead a party before it may invite. If it is already in one, the request
        // to found another is refused and the invitation goes out from its present party, provided
        // it leads that.
        orders.On("partyinvite", (hero, _) =>
            Lead(Peer(hero)).SendRequest(MP.PARTY, P.MP_PARTY_ADD_SYN, new MSG_DWORD2 { dwData1 = hero.Id }));
        orders.On("partyapplicant", (hero, _) => Apply(Bring(ApplicantId, "Applicant", hero), hero));
        orders.On("partymembers", (hero, count) => Recruit(hero, count.Int(0)));
        orders.On("parties", (hero, count) => Advertise(hero, count.Int(0)));
        orders.On("duelpeer", (hero, _) => Meet(hero));
        orders.On("duelask", (hero, _) =>
            Peer(hero).SendRequest(MP.BATTLE, P.MP_BATTLE_VIMU_APPLY_SYN, new MSG_DWORD { dwData = hero.Id }));
        orders.On("peerhurt", (hero, life) => Peer(hero).Hero!.Hurt(life.Number<uint>(0)));
        orders.On("warchallenge", (hero, _) => Challenge(hero));
        orders.On("warfight", (hero, _) => Hurry(hero, WarPhase.Ready));
        // The peer's hero falls by the hand of the one who gave the order.
        orders.On("warresult", (hero, _) => Fell(Peer(hero).Hero!, hero));
        orders.On("warend", (hero, _) => Hurry(hero, WarPhase.Result));
    }

    private StandIn Peer(Hero hero) => Bring(PeerId, "Peer", hero);

    private void Walk(StandIn standIn, Vector2 to) => standIn.SendRequest(MP.MOVE, P.MP_MOVE_ONETARGET,
        new MOVE_ONETARGETPOS { sPos = standIn.Hero!.Walk.At(world.Now).ToWire(), tPos = to.ToWire() });

    /// <summary>Brings a stand-in that accepts every invitation into a party, and every application to its own party.</summary>
    private StandIn Bring(uint id, string name, Hero hero)
    {
        var standIn = world.StandIns.Bring(id, name, hero);
        standIn.On<MSG_NAME_DWORD2>(MP.PARTY, P.MP_PARTY_ADD_INVITE, invitation =>
            standIn.SendRequest(MP.PARTY, P.MP_PARTY_INVITE_ACCEPT_SYN, new MSG_DWORD { dwData = invitation.dwData1 }));
        standIn.On<MSG_NAME_DWORD>(MP.PARTY, P.MP_PARTY_MASTERTOREQUEST_ACK, application =>
            standIn.SendRequest(MP.PARTY, P.MP_PARTY_REQUEST_CONSENT_SYN, new MSG_DWORD2 { dwObjectID = application.dwData }));
        standIn.On<MSG_CHAT_WITH_SENDERID>(MP.CHAT, P.MP_CHAT_PARTY, line => TellMap(standIn, line));
        return standIn;
    }

    // As a client does: it answers the map of another member with its own.
    private static void TellMap(StandIn standIn, MSG_CHAT_WITH_SENDERID line)
    {
        if (!line.Msg.StartsWith(ChatMarks.PartyMap, StringComparison.Ordinal) || standIn.Hero?.Place is not { } place) return;
        if (standIn.Hero.World.StandIns.Find(line.dwSenderID) != null) return;
        var marker = $"{ChatMarks.PartyMap}{place.Map.Number}|0|{place.Channel + 1}";
        standIn.SendRequest(MP.CHAT, P.MP_CHAT_PARTY, new SEND_PARTY_CHAT { Msg = marker });
    }

    /// <summary>
    /// The level range spans 98 levels above the minimum: 1 gives 1 to 99, and 10 gives 10 to 108.
    /// LootRule is left at 0, which is Party.ToFinder.
    /// </summary>
    private static StandIn Lead(StandIn master, string theme = "", int minLevel = 1, bool open = true)
    {
        var request = new PARTY_ADDOPTION
        {
            szTheme = theme,
            wMinLevel = (ushort)minLevel,
            wMaxLevel = (ushort)(minLevel + 98),
            bPublic = open ? (byte)1 : (byte)0,
            wLimitCount = PartyMember.Slots,
        };
        master.SendRequest(MP.PARTY, P.MP_PARTY_CREATE_SYN, request);
        return master;
    }

    /// <summary>
    /// Sends party 0, which no party has, when the hero is in none.
    /// </summary>
    private static void Apply(StandIn applicant, Hero to) =>
        applicant.SendRequest(MP.PARTY, P.MP_PARTY_MASTERTOREQUEST_SYN, new MSG_NAME_DWORD2 { dwData1 = to.Party()?.Id ?? 0 });

    /// <summary>Lets the hero invite this many companions.</summary>
    private void Recruit(Hero hero, int count)
    {
        // Take caps the count at the number of names, and zero or less brings no one.
        foreach (var (i, name) in companions.Take(count).Index())
        {
            var request = new MSG_DWORD2 { dwData1 = Bring(FirstCompanion + (uint)i, name, hero).Character.Id };
            _ = world.Routes.Handle(hero, new(PacketBuilder.Build(MP.PARTY, P.MP_PARTY_ADD_SYN, request)));
        }
    }

    /// <summary>Founds this many parties for the matching list; every fourth is private.</summary>
    private void Advertise(Hero hero, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Ids go on after those of the companions, so the two orders don't share characters:
            // with six names, the first master gets 30,207. The name is cut to five letters and
            // numbered, as in "Meili0", which needs names of at least five letters.
            var master = Bring(FirstCompanion + (uint)(companions.Length + i), companions[i % companions.Length][..5] + i, hero);
            // The fourth party, for example, has i = 3: it asks for level 10 and is private.
            Lead(master, $"Tiger hunt {i + 1}", minLevel: 1 + 3 * i, open: i % 4 != 3);
        }
    }

    /// <summary>Moves the hero next to the other real player on the map, and brings the peer to watch.</summary>
    private void Meet(Hero hero)
    {
        Peer(hero);
        if (hero.Place!.Heroes.FirstOrDefault(other => other != hero && other.Player.Peer is not StandIn) is { } other)
            hero.Teleport(hero.Map.Obstacles.Free(other.Walk.End - new Vector2(150, 0)));
    }

    /// <summary>The peer challenges the hero to a party war, and chooses a fighter and locks when the hero does.</summary>
    private void Challenge(Hero hero)
    {
        var peer = Lead(Peer(hero));
        // Read once, when the order is given: a hero without a party leaves it null, which equals
        // no id, so the peer would then answer neither choice nor lock.
        var theirs = hero.Party()?.Id;
        // Both handlers are set before the suggestion is sent, so they are ready when the war's
        // messages arrive. They react to the hero's party alone, which keeps the peer from
        // answering its own choice or lock.
        peer.On<MSG_DWORD3>(MP.PARTYWAR, P.MP_PARTYWAR_ADDMEMBER_ACK, choice =>
        {
            if (choice.dwData1 == theirs) peer.SendRequest(MP.PARTYWAR, P.MP_PARTYWAR_ADDMEMBER_SYN, new MSG_DWORD2 { dwData1 = PeerId });
        });
        peer.On<MSG_DWORD>(MP.PARTYWAR, P.MP_PARTYWAR_LOCK, locked =>
        {
            if (locked.dwData == theirs) peer.SendRequest(MP.PARTYWAR, P.MP_PARTYWAR_LOCK, new MSG_DWORD());
        });
        peer.SendRequest(MP.PARTYWAR, P.MP_PARTYWAR_SUGGEST, new MSG_DWORD { dwData = hero.Id });
    }

    private void Hurry(Hero hero, WarPhase phase)
    {
        // Advances the war only from the expected phase, so an order that comes too early, too
        // late or twice doesn't skip another phase.
        if (wars.WarOf(hero) is { } war && war.Phase == phase) war.Advance();
    }

    /// <summary>
    /// Deals exactly the life that is left, through the usual damage path and with the hero as its
    /// source.
    /// </summary>
    private void Fell(Hero enemy, Hero by) => enemy.TakeDamage(new() { RealDamage = enemy.Life }, by, world.Now);
}
