using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// When and where the travelling merchant appears: for twenty minutes of each half hour in the first town, unless a game master
/// changes it. In test runs the merchant appears only by order.
/// </summary>
public sealed class MerchantRounds(World world)
{
    private const int Kind = 47; // of person
    private const int Lists = 7;
    private const string Name = "พ่อค้าเร่", Goods = "BobusangGoods";

    private static readonly TimeSpan stay = TimeSpan.FromMinutes(20), pause = TimeSpan.FromMinutes(10);
    private static readonly Vector2[] spots = [new(500, 300), new(-500, 300), new(500, -400), new(-500, -400)]; // cm

    private readonly Dictionary<int, Visitor> present = []; // by channel

    /// <summary>Raised just before the merchant leaves the map.</summary>
    public event Action<Place>? Leaves;

    private bool ComesByHimself => !world.TestRuns && world.GameData.Rows(Goods).Count > 0;

    private MerchantPlans Plans => world.Book.Sections.Of<MerchantPlans>();

    public void Open()
    {
        world.Events.Ticked += _ => Tick(DateTime.Now);
        world.Orders.On("merchant", (hero, seconds) =>
            Plan(hero.Map.Number, hero.Place!.Channel, DateTime.Now, TimeSpan.FromSeconds(seconds.Int(0))));
        world.GameMasters.OnBody(P.MP_CHEAT_BOBUSANGINFO_REQUEST_SYN, 4, (hero, word) => Report(hero, word.I32()));
        world.GameMasters.OnBody(P.MP_CHEAT_BOBUSANGINFO_CHANGE_SYN, 24, Change);
        world.GameMasters.OnBody(P.MP_CHEAT_BOBUSANG_ONOFF_SYN, 4, (_, word) => Plans.Off = word.U32() != 0);
        world.GameMasters.OnBody(P.MP_CHEAT_BOBUSANG_LEAVE_SYN, 4, (hero, word) => Dismiss(hero, word.I32()));
    }

    /// <summary>The merchant's current visit on a channel, or the next one.</summary>
    public MerchantVisit? VisitOn(int channel) => Plans.Visits.Find(visit => visit.Channel == channel);

    // The console sends only the low four bits of the year.
    private static DateTime Unpack(uint bits)
    {
        var date = new PackedDate(bits);
        var year = DateTime.Now.Year + (date.YearCode - DateTime.Now.Year & 15);
        return new DateTime(year, 1, 1).AddMonths(date.Month - 1).Add(new TimeSpan(date.Day - 1, date.Hour, date.Minute, 0));
    }

    private void Tick(DateTime now)
    {
        for (var channel = 0; channel < world.Channels; channel++)
        {
            var visit = VisitOn(channel);
            // The system clock was once ahead, so the next visit was planned too late.
            if (visit is { Ordered: false } && visit.From > now + pause + stay) visit = null;
            if (ComesByHimself && (visit == null || visit.Until <= now))
                Plan(world.Atlas.First.Number, channel, visit != null && visit.Until + pause > now ? visit.Until + pause : now, stay);
            else if (visit != null && visit.From <= now && now < visit.Until && !Plans.Off) Arrive(visit);
            else Depart(channel);
        }
    }

    private void Plan(ushort map, int channel, DateTime from, TimeSpan time) =>
        Keep(new(map, channel, from, from + time, world.Chance.Between(0, spots.Length - 1), world.Chance.Between(0, Lists - 1)));

    private void Keep(MerchantVisit visit)
    {
        Depart(visit.Channel);
        foreach (var row in world.GameData.Rows(Goods))
            if (row.Int(0) == visit.List) visit.Stock.Add(new((ushort)row.Int(1), row.Int(2)));
        Plans.Visits.RemoveAll(old => old.Channel == visit.Channel);
        Plans.Visits.Add(visit);
    }

    // The merchant appears only once a hero is on that map, so that no map is created for the merchant alone.
    private void Arrive(MerchantVisit visit)
    {
        if (present.ContainsKey(visit.Channel)) return;
        var place = world.Heroes.Select(hero => hero.Place!)
            .FirstOrDefault(place => place.Map.Number == visit.Map && place.Channel == visit.Channel && !place.IsInstance);
        if (place == null) return;
        var at = place.Map.Obstacles.Free(place.Map.Start + spots[visit.Spot]);
        present[visit.Channel] = Visitor.Bring(place, Name, new(BobusangSession.NpcUniqueIdx, Kind, at, Job.Travels));
    }

    private void Depart(int channel)
    {
        if (!present.Remove(channel, out var merchant)) return;
        Leaves?.Invoke(merchant.Place!);
        merchant.Place!.Leave(merchant);
    }

    private void Change(Hero master, ByteReader word)
    {
        var visit = new MerchantVisit((ushort)word.U32(), word.I32(), Unpack(word.U32()), Unpack(word.U32()), word.I32(), word.I32())
        {
            Ordered = true,
        };
        var valid = world.Atlas.Find(visit.Map) != null && visit.From < visit.Until
            && (uint)visit.Channel < world.Channels && (uint)visit.Spot < spots.Length && (uint)visit.List < Lists;
        if (valid) Keep(visit);
        master.Send(MP.CHEAT, valid ? P.MP_CHEAT_BOBUSANGINFO_CHANGE_ACK : P.MP_CHEAT_BOBUSANGINFO_CHANGE_NACK, new MSGBASE(master.Id));
    }

    private void Dismiss(Hero master, int channel)
    {
        var there = present.ContainsKey(channel);
        if (there) Keep(VisitOn(channel)! with { Until = DateTime.Now, Stock = [] });
        master.Send(MP.CHEAT, there ? P.MP_CHEAT_BOBUSANG_LEAVE_ACK : P.MP_CHEAT_BOBUSANG_LEAVE_NACK, new MSGBASE(master.Id));
    }

    // Clients print a current visit and a next one. Only one is ever planned: the other stays empty.
    private void Report(Hero master, int channel)
    {
        const int Unread = 24, Waiting = 0, Here = 2, Values = 6;
        if (VisitOn(channel) is not { } visit)
        {
            master.Send(MP.CHEAT, P.MP_CHEAT_BOBUSANGINFO_REQUEST_NACK, new MSGBASE(master.Id));
            return;
        }
        master.Send(MP.CHEAT, P.MP_CHEAT_BOBUSANGINFO_REQUEST_ACK, new RawBody(body =>
        {
            body.U32(master.Id);
            body.Zero(Unread);
            body.I32(present.ContainsKey(channel) ? Here : Waiting);
            uint from = PackedDate.Pack(visit.From), until = PackedDate.Pack(visit.Until);
            body.U32Array([visit.Map, (uint)channel, from, until, (uint)visit.Spot, (uint)visit.List], 2 * Values);
        }));
    }

    private sealed class MerchantPlans
    {
        public bool Off { get; set; }
        public List<MerchantVisit> Visits { get; init; } = [];
    }
}
