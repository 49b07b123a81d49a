/*
 * Takes a new character through a purchase in town and then through a fight on another map, with
 * an outside runner preparing the character in between. Play logs out before it writes the request
 * file, waits for the runner's answer file and logs in again. FieldSoundCheck then does the
 * fighting, and the last two steps check the chat rows that follow from it. The experience total
 * is read before the fight, because AwaitExpRow compares against it.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// A potion is bought in town. Then the runner moves the character to the field, where a fight must be heard and its
/// rewards must read alike.
/// </summary>
internal sealed class FieldCheck : ReleaseChecks
{
    private const int Potion = 8000, MoneyGained = 120;
    private const string Pickup = "QA pickup";

    protected override IEnumerator Play()
    {
        // A random number of eight digits makes it unlikely that a run meets a name taken by an
        // earlier one.
        CharName = $"Icon{Random.Shared.Next(10_000_000, 99_999_999)}";
        yield return Arrive();
        var character = Selected.Id;
        yield return Wait(() => Flow.Systems is { Visible: true } && NpcDb.Ready, 30, "Native town HUD");
        yield return Play<QuickColorsCheck>();
        yield return BuyPotion();
        yield return LeaveToSelect();
        // The character must be out of the world before the runner is asked to change it.
        yield return Logout();

        yield return HandCharacterOver(character);
        yield return EnterField();
        var exp = Game.World!.Exp;
        yield return Play<FieldSoundCheck>();
        yield return AwaitExpRow(exp);
        yield return CheckRows();
    }

    /// <summary>
    /// Gives the latest experience row, or null when there is none, since the default entry has no
    /// text.
    /// </summary>
    private static string? ExpRow() => Sys.Lines.ChatLog.LastOrDefault(entry => entry.Class == ChatClass.GetExp).Text;

    private IEnumerator BuyPotion()
    {
        yield return TalkTo(NpcPotions, 100, "potion dealer");
        Check(ClickLink(NpcLinkType.Open, 0), "No shop link");
        yield return Wait(() => Sys.Shop.IsOpen, 10, "native shop goods");
        yield return Pause(0.5f); // until its cells are filled, for the picture
        // Activating a shop cell opens the quantity prompt, and submitting that brings up the
        // confirmation that is measured below.
        Bag.OnItemActivate(Sys.Shop.ShopCellOf(Potion));
        Check(ItemUi.CountOpen, "Quantity not open");
        ItemUi.SubmitCount(1);
        Check(Find("confirm/panel") is { Scale: var scale } panel && panel.Children.Any(child => child.Get<Label>() != null)
            && About(scale.X, 0.5f) && About(scale.Y, 0.5f), "NPC buy panel not half size");
        Record.Capture("shop-half.png");

        // Read before the answer is given, so that the purchase shows as exactly one more: from 3,
        // the wait ends at 4.
        var bought = Sys.Shop.Buying.Bought;
        Sys.Question.AnswerConfirm(true);
        yield return Wait(() => Sys.Shop.Buying.Bought == bought + 1, 8, "native purchase acknowledged");
        Step("NPC potion quantity and half-size purchase confirmation, server buy ACK");
        Sys.Shop.OnShopClose();
    }

    private IEnumerator HandCharacterOver(uint character)
    {
        Check(Record.Folder != null, "the hand-over needs a folder for its files");
        var ready = Path.Combine(Record.Folder, HandOver.Ready);
        File.Delete(ready); // an earlier run's answer is none
        // The request may be written only after the delete. In the other order a quick runner's
        // new answer could be deleted, and the wait would run out.
        Record.WriteFile(HandOver.Request, $"{character} {CharName}");
        yield return Wait(() => File.Exists(ready), 45, "local field character prepared");
    }

    private IEnumerator EnterField()
    {
        yield return Login(20, "field character login");
        Flow.OnEnterWorld(Flow.Characters.Selected);
        // The server may offer a choice of channel or lead straight into the world. Only the first
        // case needs an answer.
        yield return Wait(() => Flow.State is FlowState.Channel or FlowState.InWorld, 30, "map 19 channel choice");
        if (Flow.State == FlowState.Channel) Flow.OnChannelChosen(1);
        yield return Wait(FlowState.InWorld, 60, "enter native field channel");
        // Being in the world isn't enough: the map must be the runner's, its data ready, and the
        // sword skill among the learned ones, or the fight can't be cast.
        yield return Wait(
            () => Sync is { MapNum: HandOver.Map, Ready: true } && Game.Skills.All.Any(art => art.wIconIdx == FieldSoundCheck.SwordSkill),
            25, "native map 19 with learned sword skill 101");
    }

    private IEnumerator AwaitExpRow(long before)
    {
        // A kill may give no experience. If the total is unchanged and there is no row, a message
        // with 10 more is fed in locally, so 500 becomes 510. If the total did change but no row
        // came, nothing is fed, and the wait below fails as it should.
        if (Game.World!.Exp == before && ExpRow() == null)
        {
            RewardChatCheck.FeedExp(Game, before + 10);
            Step("No EXP awarded by this kill; replayed an EXP ACK locally for HUD verification");
        }
        yield return Wait(() => ExpRow() != null, 5, "EXP ACK to HUD");
    }

    private IEnumerator CheckRows()
    {
        var expText = ExpRow()!;
        Check(expText != "", "Missing EXP chat row");
        Sys.ChatUi.OpenInput();
        var moneyText = ItemDb.Msg(MoneyGained, "17");
        Sys.AddLine(ChatClass.GetMoney, moneyText);
        Sys.AddLine(ChatClass.GetItem, Pickup);
        yield return null; // the rows are laid out once a frame

        // The labels are found by their text, so a row that was never drawn gives null and fails
        // the color check.
        var exp = NodePath.LabelSaying(expText);
        Check(exp?.Color == Color.Bytes(0x73, 0xD6, 0xFF) && NodePath.LabelSaying(moneyText)?.Color == Color.Bytes(0xFF, 0xD3, 0x62),
            "Money/EXP label colors");
        Step("Rendered money #FFD362, EXP #73D6FF");
        // Font sizes are compared after multiplying by the pixels per unit, because labels may be
        // scaled differently: size 12 at 2 pixels looks the same as size 24 at 1.
        Check(NodePath.LabelSaying(Pickup) is { } pickup && About(pickup.Size * pickup.Rt.PixelsPerUnit, exp.Size * exp.Rt.PixelsPerUnit),
            "EXP and pickup displayed font sizes differ");
        Step($"EXP ACK and pickup at equal rendered size ({exp.Size} font units)");
        Record.Capture("map19-exp.png");
    }
}
