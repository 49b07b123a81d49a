/*
 * Plays both ends of the exchanges around mall items: charms, tickets, skins, offers of revival,
 * travel points and revival stones. A test usually places an item, lets the client ask, and feeds
 * in the server's answer. It then checks that the item is used up, kept or released as that answer
 * demands. Several tests answer late, unasked or with the wrong message, because the client must
 * match an answer to its own request before it gives up an item.
 */
using Xunit;

namespace VQ.Net.Tests;

public sealed class MallItemTests : ItemTest
{
    private const int Charm = 55101, NameTicket = 55352;

    [Fact]
    public void A_charm_is_taken_only_when_this_client_used_it_and_ends_with_its_time()
    {
        Lookups.IsSingleUseShopItem = _ => true;
        var charm = Own(MallBag, Charm);
        var used = new ShopUseAck { Used = new() { ItemBase = charm, Param = 1, Remaintime = 60 }, Pos = MallBag, Id = Charm };
        // Nothing was asked for yet, so this answer starts the effect but leaves the charm in its
        // slot. While the effect lasts, a further use is refused.
        Answer(P.MP_ITEM_SHOPITEM_USE_ACK, used);
        Assert.Equal((1, true), (Items.Count, Items.BuffActive(Charm)));
        Assert.False(Items.UseShopBuff(charm));

        AnswerCode(P.MP_ITEM_SHOPITEM_USEEND, Charm);
        Assert.False(Items.IsShopItemUsed(Charm));
        Assert.True(Items.UseShopBuff(charm));
        // The same answer now follows a use by this client, so the charm is taken and the count
        // falls from 1 to 0.
        Answer(P.MP_ITEM_SHOPITEM_USE_ACK, used);
        Assert.Equal((0, (60u, true)), (Items.Count, Items.ShopStatus[Charm]));
    }

    [Fact]
    public void Each_use_takes_its_own_piece_and_no_refused_craft_takes_what_lies_in_its_stones_slot_next()
    {
        Lookups.IsStackable = id => id is Charm or Potion;
        Lookups.IsSingleUseShopItem = id => id == Charm;
        var stack = Own(MallBag, Charm, 3);
        // Two uses may be under way on one stack. Each answer takes one piece, so 3 becomes 1
        // after both.
        Assert.True(Items.UseShopBuff(stack));
        Assert.True(Items.UseShopBuff(stack));
        Used(stack);
        Used(stack);
        Assert.Equal(1u, stack.Durability);

        var stone = Own(MallBag + 1, 55633);
        Assert.True(Client.Craft.Recipe(Own(0, Sword), [new(Own(1, Potion, 5), 5)], 0, 0, stone));
        // The refusal must also forget the stone's slot. Otherwise the next item placed there
        // would be taken when its own use is answered, although it is not a single-use item.
        AnswerCode(P.MP_ITEM_REINFORCE_WITHSHOPITEM_NACK, 11);
        Items.Remove(MallBag + 1);
        var lasting = Own(MallBag + 1, Charm + 1);
        Assert.True(Items.UseShopBuff(lasting));
        Used(lasting);
        Assert.Same(lasting, Items.At(MallBag + 1));

        void Used(ITEMBASE item) =>
            Answer(P.MP_ITEM_SHOPITEM_USE_ACK, new ShopUseAck { Used = new() { ItemBase = item }, Pos = item.Position, Id = item.wIconIdx });
    }

    /// <summary>
    /// A blank name, one with a zero character inside and one of 17 letters are refused before
    /// anything is sent; 16 letters still fit.
    /// </summary>
    [Theory]
    [InlineData(" ", false)]
    [InlineData("a\0b", false)]
    [InlineData("abcdefghijklmnopq", false)]
    [InlineData("abcdefghijklmnop", true)]
    public void A_name_must_fit_its_field(string name, bool sent) => Assert.Equal(sent, Items.ChangeName(Own(MallBag, NameTicket), name));

    [Fact]
    public void A_ticket_is_kept_until_it_is_granted()
    {
        var ticket = Own(MallBag, NameTicket);
        Items.ChangeName(ticket, "Crane");
        Assert.True(Items.Busy);
        // Silence ends the wait without costing the ticket, so the same ticket can be used again
        // at once.
        TimeOut();
        Items.ChangeName(ticket, "Crane");
        AnswerCode(P.MP_ITEM_SHOPITEM_NCHANGE_NACK, 4);
        Assert.Equal(1, Items.Count);

        Items.ChangeName(ticket, "Heron");
        AnswerCode(P.MP_ITEM_SHOPITEM_NCHANGE_ACK, 0);
        // The timeout and the refusal both read -1, although the server's refusal carried 4. Only
        // the grant deletes the ticket, and the hero then bears the name of the last request,
        // Heron.
        Assert.Equal(["use refused -1", "use refused -1", "deleted 390"], Events);
        Assert.Equal(("Heron", "Chat 913, Box 917"), (Client.World!.HeroName, Notices()));
    }

    [Fact]
    public void What_the_server_has_done_counts_also_when_it_says_so_late()
    {
        Character.Stage = 64;
        Assert.True(Items.ChangeStage(Own(MallBag, ItemIds.StageScroll)));
        TimeOut();
        // The client has stopped waiting by now, but the server has used the scroll, so the late
        // answer must still empty the slot.
        AnswerCode(P.MP_ITEM_SHOPITEM_JOBCHANGE_ACK, 0);
        Assert.Equal("", Slots());

        // The pet is tied to its summoning item by that item's database id, so the item has to be
        // made first.
        var pet = new PET_TOTALINFO { PetMasterUserID = HeroId, PetSummonItemDBIdx = Own(0, 16400).dwDBIdx, PetGrade = 1 };
        Client.Pets.AddOwned(pet);
        Assert.True(Client.Pets.Improve(pet.PetSummonItemDBIdx, 1, Own(1, ItemIds.FirstRevivalStone).dwDBIdx));
        TimeOut();
        Assert.Equal(0, pet.bAlive);
        Answer(P.MP_PET_REVIVAL_ACK, new MSGBASE(), MP.PET);
        Assert.Equal(1, pet.bAlive);
    }

    [Fact]
    public void A_curse_is_lifted_in_two_steps_and_a_refusal_releases_the_gear()
    {
        var ticket = Own(MallBag, ItemIds.CurseTicket);
        var gear = Own(6, Sword);
        Items.TransformGear(ticket, gear);
        Next();
        // A refusal of the first step makes the client send a release that names the gear's slot,
        // 6.
        Answer(P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_NACK, new MSGBASE(), MP.ITEMEXT);
        Assert.Equal(6, ExpectMessage(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_RELEASE, new MSG_WORD()).wData);

        Items.TransformGear(ticket, gear);
        var reserved = ExpectMessage(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_SYN, new ReserveGear());
        // Granting the reservation makes the client send the second step by itself. The old gear
        // then goes with the delete message, and the final answer brings the new item into slot 0
        // and uses up the ticket.
        Answer(P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_ACK, reserved, MP.ITEMEXT);
        ExpectMessage(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_SYN, new CancelCurse());
        Answer(P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_DELETEITEM, new MSG_ITEM_DISCARD_SYN { TargetPos = 6, wItemIdx = Sword },
            MP.ITEMEXT);
        Answer(P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ACK, new ITEMOBTAINARRAY { ItemInfo = [Make(0, 11001)] }, MP.ITEMEXT);
        Assert.Equal(("0:11001", false), (Slots(), Items.Busy));
    }

    [Fact]
    public void A_second_skin_from_a_catalogue_must_wait_but_a_single_slot_need_not()
    {
        var catalogue = Own(MallBag, 55701);
        Assert.True(Items.SelectSkin(catalogue, 265, 1));
        Answer(P.MP_ITEMEXT_SKINITEM_SELECT_ACK, new SkinsChanged { Items = [0, 0, 0, Sword, 0, 0, 0] }, MP.ITEMEXT);
        Assert.False(Items.SelectSkin(catalogue, 265, 2));
        Next();
        Assert.True(Items.ChangeAppearanceSlot(0, catalogue));
        // The request carries all seven slots: slot 0 takes the catalogue's id, and the sword that
        // the earlier answer put in slot 3 is sent along unchanged.
        Assert.Equal([55701u, 0, 0, Sword, 0, 0, 0], ExpectMessage(MP.ITEMEXT, P.MP_ITEMEXT_SKINITEM_SELECT_SYN, new SkinSlots()).Items);
    }

    [Theory]
    [InlineData(60_000, true)]
    [InlineData(60_001, false)]
    public void Each_offer_of_revival_holds_for_a_minute(int ms, bool answered)
    {
        Answer(P.MP_ITEM_SHOPITEM_REVIVEOTHER_SYN, new RevivalOffer { Sender = 7 });
        Answer(P.MP_ITEM_SHOPITEM_REVIVEOTHER_SYN, new RevivalOffer { Sender = 9 });
        Now += ms;
        // Nobody with id 8 made an offer. The offers of 7 and 9 are held side by side, so
        // answering one leaves the other open, and both still count at exactly 60,000 ms.
        Assert.False(Items.AnswerRevival(8, true, true));
        Assert.Equal(answered, Items.AnswerRevival(7, true, true));
        Assert.Equal(answered, Items.AnswerRevival(9, false, true));
    }

    [Fact]
    public void Travel_points_are_listed_and_their_names_stay_apart()
    {
        var stone = Own(MallBag, ItemIds.MemoryStone);
        List<TravelPoint> shown = [];
        Assert.True(Items.RequestTravelPoints(points => shown = points));
        // A second request is refused while the first is open, so its callback cannot replace the
        // one that is waiting.
        Assert.False(Items.RequestTravelPoints(_ => { }));
        Next();
        Answer(P.MP_ITEM_SHOPITEM_MPINFO, new TravelPointList { Show = true, Points = Wire.NewArray(21, () => new TravelPoint()) });
        Assert.Empty(shown); // more than there can be
        // The oversized list did not use up the request, so this one still reaches the callback.
        Answer(P.MP_ITEM_SHOPITEM_MPINFO, new TravelPointList { Show = true, Points = [new() { Id = 3, Name = "well" }] });

        // A name already listed is refused, and so is one of 21 letters. "Well" passes beside
        // "well" because names are compared by case.
        Assert.False(Items.SaveTravelPoint(stone, Assert.Single(shown).Name, Map, 0));
        Assert.False(Items.SaveTravelPoint(stone, new string('a', 21), Map, 0));
        Assert.True(Items.SaveTravelPoint(stone, "Well", Map, 77));
        var asked = ExpectMessage(MP.ITEM, P.MP_ITEM_SHOPITEM_SAVEPOINT_ADD_SYN, new TravelPoint());
        Assert.Equal(("Well", 77u, MallBag), (asked.Name, asked.Point, asked.Stone!.Position));
    }

    [Fact]
    public void A_dead_pet_is_revived_with_the_stone_of_its_grade()
    {
        var pets = Client.Pets;
        var pet = new PET_TOTALINFO { PetMasterUserID = HeroId, PetSummonItemDBIdx = Own(0, 16400).dwDBIdx, PetGrade = 2 };
        pets.AddOwned(pet);
        Lookups.PetRule = key => key == "#REVIVAL_FRIENDSHIP" ? 40u : 0;
        // For a pet of grade 2 the stone 36003 is refused and 36004 accepted; the grade also goes
        // out in dwData4.
        Assert.False(pets.CanImprove(pet, Own(1, 36003)));
        Assert.True(pets.Improve(pet.PetSummonItemDBIdx, 2, Own(2, 36004).dwDBIdx));
        Assert.Equal(2u, ExpectMessage(MP.PET, P.MP_PET_REVIVAL_SYN, new MSG_DWORD4()).dwData4);

        Answer(P.MP_PET_UPGRADE_ACK, new MSGBASE(), MP.PET); // not what was asked for
        Answer(P.MP_PET_REVIVAL_ACK, new MSGBASE(), MP.PET);
        // Had the upgrade answer been taken, the grade would no longer be 2. The friendship of 40
        // comes from the rule looked up above.
        Assert.Equal((1, 2, 40u), (pet.bAlive, pet.PetGrade, pet.PetFriendly));
    }
}
