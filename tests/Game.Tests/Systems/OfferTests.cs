/*
 * Checks that an Offer pays the price it was made with or nothing, and pays once however the
 * clicks fall. Each offer reads price, and Pay notes the sum and then raises price by 400, so an
 * accepted offer is out of date at once. The click tests put such offers on a button that is
 * replaced in the same spot after each purchase.
 */
using VQ.Game.Windows;

namespace VQ.Game.Tests.Systems;

/// <summary>A price that may change between reading and clicking.</summary>
public sealed class OfferTests : UiTest
{
    private readonly List<int> paid = [];
    private int price = 100;

    [Fact]
    public void Only_the_price_that_was_read_is_paid()
    {
        var offer = Priced();
        price = 500;
        offer.Accept();
        Assert.Empty(paid);

        Priced().Accept();
        Assert.Equal([500], paid);
    }

    [Fact]
    public void A_window_that_changes_in_place_says_what_it_shows()
    {
        Offer.Of(100, () => price, Pay).Accept();
        // The first call has raised price to 500, while this one still shows 100, so it is
        // refused.
        Offer.Of(100, () => price, Pay).Accept();
        Assert.Equal([100], paid);
    }

    [Fact]
    public void A_double_click_buys_once_though_the_next_offer_lies_under_it()
    {
        OpenShop();
        // A click takes seven frames, so the second and third land on the new button under the
        // pointer. They buy nothing; after 30 quiet frames a click counts again.
        Clicks(3);
        Assert.Equal([100], paid);

        Frames(30);
        Clicks(1);
        Assert.Equal([100, 500], paid);

        void Clicks(int times)
        {
            for (var i = 0; i < times; i++)
            {
                Input.FeedButton(0, true);
                Frames(2);
                Input.FeedButton(0, false);
                Frames(5);
            }
        }
    }

    [Fact]
    public void Clicks_that_a_slow_machine_sees_late_buy_once()
    {
        var (time, late) = (Clock.Source, 0.0);
        // The earlier source is kept in time, so that the new one doesn't call itself. All the
        // clicks are fed before the first frame, and then the clock jumps by half a second with
        // each of the five.
        Clock.Source = () => time() + late;
        OpenShop();
        for (var i = 0; i < 3; i++)
        {
            Input.FeedButton(0, true);
            Input.FeedButton(0, false);
        }
        for (var i = 0; i < 5; i++)
        {
            late += 0.5;
            Frames();
        }
        Assert.Equal([100], paid);
    }

    /// <summary>Shows a button that the next offer takes the place of, and points at it.</summary>
    private void OpenShop()
    {
        var window = Ui.CreateRoot("window", 9).Rt;
        Draw();
        Input.FeedMouse(Button().ScreenRect.Center);

        RectNode Button() => Named(window, "button buy");

        // The old button goes before the new one is made, so the search by name finds one. Pay
        // runs before Draw, so the next offer reads the raised price.
        void Draw() => Offer.Of(() => price, offered =>
        {
            Button().Destroy();
            var sent = Pay(offered);
            Draw();
            return sent;
        }).AcceptOnClick(Ui.PrimaryButton(window, "buy", null).At(300, 300, 200, 60).Button);
    }

    private Offer Priced() => Offer.Of(() => price, Pay);

    private bool Pay(int sum)
    {
        paid.Add(sum);
        price += 400;
        return true;
    }
}
