/*
 * Plays the server against the skill session to check the quick bar, ability training and the
 * moving of points between abilities. The constructor enters the world and loads a hero with one
 * practised art, one unpractised art and one ability. A test then makes a request, takes the
 * message that was sent and answers it. The bar and the levels may change only with a fitting
 * answer, so several tests look at the state before and after it.
 */
using Xunit;

namespace VQ.Net.Tests;

public class QuickAndAbilityTests : GameTest
{
    /// <summary>
    /// Lightfoot is an ability number; on the bar it shows as 60201, that is 60000 + 201, which
    /// keeps it apart from arts and items.
    /// </summary>
    private const ushort Art = 101, Lightfoot = 201, LightfootPos = 780;

    private readonly SEND_HERO_TOTALINFO hero = Hero();

    public QuickAndAbilityTests()
    {
        EnterWorld();
        // Each hexadecimal digit of QuickPosition belongs to one page of ten cells, the lowest
        // digit to the first, and holds the cell plus one, with 0 for none. So 0x0032 means cell 1
        // on the first page and cell 2 on the second, which is slot 12.
        hero.MugongTotalInfo.mugong[0] = new() { dwDBIdx = 1, wIconIdx = Art, Position = 600, Sung = 1, QuickPosition = 0x0032 };
        // Sung stays 0 here, which is why QuickAdd refuses this art.
        hero.MugongTotalInfo.mugong[1] = new() { dwDBIdx = 2, wIconIdx = 102, Position = 601 };
        // The letter B is level 1, the level that Redistribute later lowers to 0.
        hero.AbilityInfo.AbilityDataArray[42] = (byte)'B';
        "BB"u8.CopyTo(hero.AbilityInfo.AbilityQuickPositionArray.AsSpan(41)); // first cell of the second page
        hero.HeroTotalInfo.AbilityExp = 100;
        Client.World!.Hero = hero;
        Lookups.AbilityPosition = id => id == Lightfoot ? LightfootPos : -1;
        // Load comes last, after the hero and the position lookup have been set up.
        Skills.Load(hero);
    }

    private SkillSession Skills => Client.Skills;

    /// <summary>
    /// Lists the filled cells as slot:source in slot order, so one text comparison also proves that
    /// the other cells are empty.
    /// </summary>
    private string Bar =>
        string.Join(" ", Enumerable.Range(0, QuickPos.Slots).Select(Skills.Cell).OfType<QuickCell>().Select(c => $"{c.Slot}:{c.SrcIdx}"));

    [Fact]
    public void Nothing_sits_twice_on_a_page_and_nothing_changes_before_the_answer()
    {
        Assert.Equal("1:101 10:60201 12:101", Bar);
        Assert.False(Skills.QuickAdd(5, 601, 102)); // not practised yet

        // The art already has cell 1 on this page, so the session asks for a move and not for an
        // addition.
        Assert.True(Skills.QuickAdd(6, 600, Art));
        Assert.Equal("1:101 10:60201 12:101", Bar);
        Grant<MSG_QUICK_MOVE_SYN>(P.MP_QUICK_MOVE_SYN);
        Assert.Equal("6:101 10:60201 12:101", Bar);

        // Swapping would bring the art to slot 10 while it also holds slot 12, so the request
        // tells the server to clear the source cell.
        Assert.True(Skills.QuickMove(10, 6)); // the art is on the second page already, so it leaves the first
        Assert.True(Grant<MSG_QUICK_MOVE_SYN>(P.MP_QUICK_MOVE_SYN).DeleteToSrcQuickPos);
        Assert.Equal("6:60201 12:101", Bar);

        // Lightfoot may stand on both pages at once; it displaces the art, which then has no cell
        // left.
        Assert.True(Skills.QuickAdd(12, LightfootPos, 60201));
        Grant<MSG_QUICK_ADD_SYN>(P.MP_QUICK_ADD_SYN);
        Assert.Equal("6:60201 12:60201", Bar);
    }

    [Fact]
    public void A_stack_in_a_storage_gives_its_cell_to_the_one_at_hand()
    {
        const ushort potion = 8000;
        Lookups.IsStackable = id => id == potion;
        // The stored stack claims slot 4, but it is not at hand and the bar does not show it.
        ITEMBASE stored = new() { dwDBIdx = 3, wIconIdx = potion, Position = ItemTable.PyogukStart, QuickPosition = 0x0005 };
        ITEMBASE carried = new() { dwDBIdx = 4, wIconIdx = potion };
        Client.Items.Put(stored);
        Client.Items.Put(carried);
        Assert.Equal("1:101 10:60201 12:101", Bar);

        Assert.True(Skills.QuickAdd(4, carried.Position, potion));
        Grant<MSG_QUICK_ADD_SYN>(P.MP_QUICK_ADD_SYN);
        Assert.Equal(("1:101 4:8000 10:60201 12:101", 0, 5), (Bar, stored.QuickPosition, carried.QuickPosition));

        // So does one whose key something else is dragged to: the key looked empty.
        stored.QuickPosition = 0x0008;
        // The target slot looks empty but is held by the stored stack, so this move goes out as an
        // addition; granting it clears the stack's own position.
        Assert.True(Skills.QuickMove(1, 7));
        Grant<MSG_QUICK_ADD_SYN>(P.MP_QUICK_ADD_SYN);
        Assert.Equal(("4:8000 7:101 10:60201 12:101", 0), (Bar, stored.QuickPosition));
        Assert.True(Skills.QuickMove(7, 1));
        Assert.False(Grant<MSG_QUICK_MOVE_SYN>(P.MP_QUICK_MOVE_SYN).DeleteToSrcQuickPos);

        // One that comes back from a storage may have the cell of something else, which stays where it is.
        Client.Items.Put(new() { dwDBIdx = 6, wIconIdx = potion + 1, Position = 2, QuickPosition = 0x0002 });
        Assert.True(Skills.QuickAdd(6, 2, potion + 1));
        Grant<MSG_QUICK_ADD_SYN>(P.MP_QUICK_ADD_SYN);
        Assert.Equal("1:101 4:8000 6:8001 10:60201 12:101", Bar);

        // Or its own kind may have another cell on that page.
        Client.Items.Put(new() { dwDBIdx = 5, wIconIdx = potion, Position = 1, QuickPosition = 0x0303 });
        // With the carried stack gone, the remaining one of its kind takes over slot 4 unasked.
        // Only the first page's digit changes, from 3 to 5, and the third page's stays.
        Client.Items.Remove(carried.Position);
        Assert.Equal(0x0305, ExpectMessage(MP.QUICK, P.MP_QUICK_SET_SYN, new MSG_QUICK_SET_SYN()).QuickPos);
    }

    [Fact]
    public void Refused_and_unasked_answers_leave_the_bar()
    {
        var refusals = new List<(QuickOp, int)>();
        Skills.QuickRefused += (op, code) => refusals.Add((op, code));
        Assert.True(Skills.QuickRemove(1));
        var request = ExpectMessage(MP.QUICK, P.MP_QUICK_REM_SYN, new MSG_QUICK_REM_SYN());
        // The refusal ends the request, so the acknowledgement after it answers nothing: it is
        // counted in Guarded and the cell stays.
        Tell(MP.QUICK, P.MP_QUICK_REM_NACK, new MSG_QUICK_ERROR { ECode = 3 });
        Tell(MP.QUICK, P.MP_QUICK_REM_ACK, request);

        Assert.Equal([(QuickOp.Remove, 3)], refusals);
        Assert.Equal(("1:101 10:60201 12:101", 1, false), (Bar, Skills.Guarded, Skills.QuickBusy));
    }

    [Fact]
    public void Training_waits_for_the_answer_that_names_its_ability()
    {
        // This costs 101 points and the hero has 100. The accepted training below costs 40 and
        // leaves 60, taken off only when its answer arrives.
        Assert.False(Skills.TrainAbility(105, 101));
        Assert.True(Skills.TrainAbility(105, 40));
        Assert.False(Skills.TrainAbility(106, 1));
        Tell(MP.CHAR, P.MP_CHAR_ABILITY_UPGRADE_ACK, new MSG_WORD { wData = 106 });
        Assert.True(Skills.TrainingPending);
        Tell(MP.CHAR, P.MP_CHAR_ABILITY_UPGRADE_ACK, new MSG_WORD { wData = 105 });
        Assert.Equal((1, 60u, "ฝึกทักษะสำเร็จ"), (Skills.AbilityLevel(105), Skills.AbilityExp, Skills.TrainingNotice));
    }

    /// <summary>
    /// Lowering returns 4 points and raising costs 10, so 100 + 4 - 10 = 94. If the server states
    /// 90 itself, that number stands and the cost is not taken off a second time.
    /// </summary>
    [Theory]
    [InlineData(false, 94u)]
    [InlineData(true, 90u)]
    public void Points_move_from_one_ability_to_another(bool serverTellsExp, uint expLeft)
    {
        hero.ShopItemOption.SkillPoint = 4;
        Assert.True(Skills.Redistribute(Lightfoot, 1, 4, down: true));
        Client.Poll();
        Assert.Equal("", Skills.TrainingNotice);
        Tell(MP.CHAR, P.MP_CHAR_ABILITY_UPGRADE_SKPOINT_NACK, new MSG_WORD { wData = Lightfoot }); // of the other direction
        Tell(MP.CHAR, P.MP_CHAR_ABILITY_DOWNGRADE_SKPOINT_ACK, new MSG_WORD { wData = Lightfoot });
        // At level 0 the ability also loses its cell on the bar.
        Assert.Equal((0, "1:101 12:101"), (Skills.AbilityLevel(Lightfoot), Bar));

        Assert.True(Skills.Redistribute(100, 0, 10, down: false));
        if (serverTellsExp) Tell(MP.CHAR, P.MP_CHAR_ABILITYEXPPOINT_ACK, new MSG_ABILLITY_EXPPOINT { ExpPoint = 90 });
        Tell(MP.CHAR, P.MP_CHAR_ABILITY_UPGRADE_SKPOINT_ACK, new MSG_WORD { wData = 100 });
        Assert.Equal((1, expLeft, 0u), (Skills.AbilityLevel(100), Skills.AbilityExp, hero.ShopItemOption.UseSkillPoint));
    }

    /// <summary>
    /// Takes the pending request and sends it back as granted. This needs the acknowledgement's
    /// protocol number to be one above the request's. The request is returned so that a test can
    /// check its fields.
    /// </summary>
    private T Grant<T>(int protocol) where T : MSGBASE, new()
    {
        var request = ExpectMessage(MP.QUICK, protocol, new T());
        Tell(MP.QUICK, protocol + 1, request);
        return request;
    }
}
