using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Gives the <see cref="Veteran"/> a past: levels, friends, a guild, mall goods and a pet.</summary>
/// <param name="self">The stand-in who plays the veteran, already on a map.</param>
internal sealed class VeteranHistory(World world, StandIn self)
{
    private const int Level = 35, TopSung = 12;
    private const int Party = 403, Stall = 406, BuyStall = 413;
    private const int MerchantTicket = 8014, Fox = 55889, Wings = 62260;
    private const int Mentor = 1; // index among the friends

    // The test character's five skills, and as many more.
    private static readonly (int Kind, int Sung)[] moreSkills = [(102, 0), (103, TopSung), (104, 4), (702, 3), (902, 6)];

    // From the mall: both last an hour.
    private static readonly ushort[] charms = [55101, 55125];

    private Hero Hero => self.Hero!;

    public void PlayThrough()
    {
        Grow();
        MakeFriends();
        LeadGuild();
        new Exploits(world, self).PlayThrough();
        Order($"loot {MerchantTicket}");
        Order("titan give");
        UseCharms();
        KeepPet();
        Order("entryshop");
        Scatter();
    }

    /// <summary>
    /// An order that the server doesn't know throws, so a misspelt or renamed one stops the whole
    /// build instead of leaving a gap in the past. Veteran sends its further orders through here
    /// too.
    /// </summary>
    public void Order(string order)
    {
        if (!world.Orders.Run(Hero, order)) throw new InvalidDataException($"The server knows no order \"{order}\".");
    }

    private void Grow()
    {
        var character = Hero.Character;
        Hero.SetLevel(Level);
        foreach (var ability in new[] { Party, Stall, BuyStall }) Abilities.Of(character).Set(ability, 1);
        foreach (var (kind, sung) in moreSkills) Order($"teach {kind} {sung}");
        // Places in the list become quick slots: the first skill gets 0, the second 1. The loop
        // walks a copy, so Keep may change the character's skills meanwhile.
        foreach (var (slot, skill) in character.Skills.ToArray().Index()) character.Keep(skill with { Quick = QuickPos.Put(0, slot) });
    }

    // Two of them stay in town.
    private void MakeFriends()
    {
        for (var i = 0; i < FriendOrders.Count; i++)
        {
            Order($"befriend {i}");
            var friend = world.StandIns.Find(FriendOrders.FirstId + (uint)i)!;
            self.SendRequest(MP.FRIEND, P.MP_FRIEND_ADD_ACCEPT, new MSG_DWORD { dwData = friend.Character.Id });
            if (i == Mentor)
            {
                self.SendRequest(MP.SHITU, P.MP_SHITU_ADD_SYN, new MSG_NAME { Name = friend.Character.Name });
                friend.React();
            }
            // Friends 0 and 1 stay open; from 2 on they are closed, but only after the friendship
            // has been accepted.
            if (i > Mentor) friend.Close();
        }
        var her = world.Roster.Find(Hero.Id)!;
        NoteDesk.Deliver(her, "OldCrane", "Practise the third form at dawn, and mind your left foot.");
        NoteDesk.Deliver(her, "Meihua", "Tea at the market tonight? Bring the jade.");
        NoteDesk.Deliver(her, "TeaMaster", "A small present for the road.", MerchantTicket);
    }

    /// <summary>
    /// The orders come first because the rest looks up what they leave behind: the veteran's own
    /// guild, the rival IronPeak and the guest. A lookup that finds nothing fails at its first use.
    /// </summary>
    private void LeadGuild()
    {
        Order("guild JadeLotus 5");
        Order("guildmembers 11");
        Order("guildregistry 2");
        Order("rivalguild IronPeak 5");
        Order("guildguest");
        var book = GuildBook.Of(world);
        var guild = Hero.Guild()!;
        guild.Notice = "Siege drill on Saturday at eight.";
        guild.Mark = Emblems.For(guild, world);
        var allies = book.Guilds.Where(other => other.Recruits).Select(other => other.Id);
        // The union takes in the veteran's guild and the guilds whose Recruits is set.
        book.Unions.Add(new() { Id = book.NewId(), Name = "RiverPact", Guilds = [guild.Id, .. allies] });
        book.FieldWars.Add(new(guild.Id, book.Find("IronPeak")!.Id, Stake: GuildFieldWarSession.MinMoney));

        var mate = world.StandIns.Find(GuildOrders.Guest)!;
        var fellow = mate.Character.AsFellow(GuildSession.MemberRank);
        fellow.Nickname = "Swift";
        world.Enrol(guild, fellow);
        PutOnWings(mate);
        mate.Character.Sections.Of<Looks>().Title = "Cloud Walker";
        // The bride is the first friend, one of the two whom MakeFriends left open.
        Wed(mate, world.StandIns.Find(FriendOrders.FirstId)!);
    }

    private void UseCharms()
    {
        foreach (var kind in charms)
        {
            Order($"mallitem {kind}");
            // Looked up after the order has put it in the bag, because the request to use it must
            // name its position.
            var good = Hero.Character.Items.Find(item => item.Kind == kind)!;
            self.SendRequest(MP.ITEM, P.MP_ITEM_SHOPITEM_USE_SYN, new ShopUse { Pos = good.Position, Id = kind });
        }
    }

    // A logout seals the pet, so it is summoned again at each login.
    private void KeepPet()
    {
        Order($"mallitem {Fox}");
        var character = Hero.Character;
        // The event is raised for other heroes too, hence the test for this character. The fox is
        // searched for anew at each login, and nothing happens if it is gone.
        world.Events.LoggedIn += hero =>
        {
            if (hero.Character == character && character.Items.Find(item => item.Kind == Fox) is { } fox)
                SummonDesk.Toggle(hero, fox);
        };
    }

    /// <summary>
    /// The groom proposes by name and the bride accepts by his id, so the proposal must be sent
    /// first.
    /// </summary>
    private static void Wed(StandIn groom, StandIn bride)
    {
        groom.SendRequest(MP.MARRY, P.MP_MARRY_ADD_SYN, new MSG_NAME { Name = bride.Character.Name });
        bride.SendRequest(MP.MARRY, P.MP_MARRY_ADD_ACCEPT, new MSG_DWORD { dwData = groom.Character.Id });
    }

    private static void PutOnWings(StandIn who)
    {
        var wings = who.Receive(Wings);
        // The seal is taken off and committed before the request to wear the wings, which finds
        // them by their unchanged position.
        who.Hero!.Items.Exchange().Replace(wings with { Sealed = false }).Commit();
        who.SendRequest(MP.ITEM, P.MP_ITEM_SHOPITEM_AVATAR_USE_SYN, new MSG_WORD2 { wData1 = Wings, wData2 = wings.Position });
    }

    /// <summary>Spreads the other players out in front of the veteran, so that their names don't overlap.</summary>
    private void Scatter()
    {
        const float radius = 360; // cm
        var here = Hero.Walk.At(world.Now);
        Hero[] others = [.. Hero.Place!.Heroes.Where(other => other != Hero)];
        foreach (var (i, other) in others.Index())
        {
            // Shares out a half circle and puts each player in the middle of an equal part: one
            // player stands at 90 degrees, two at 45 and 135. At 45 degrees the offset is about
            // (255, 255). With nobody else there the loop doesn't run, so nothing is divided by
            // zero.
            var way = Vector2.Transform(new(radius, 0), Matrix3x2.CreateRotation(MathF.PI * (i + 0.5f) / others.Length));
            other.Teleport(Hero.Map.Obstacles.Free(here + way));
        }
    }
}
