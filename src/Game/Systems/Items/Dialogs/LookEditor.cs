/*
 * Keeps a draft of the hero's look and edits it through nested menus. Draw lists the traits with
 * their present values, Pick writes one choice into the draft and draws again, and Confirm asks
 * once before handing the whole draft to ChangeLook. The draft lives as long as this object, so
 * choices survive each redraw.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Lets the player choose a new look for the hero from lists, starting with the present one.</summary>
internal sealed class LookEditor(GameSystems hub, ITEMBASE scroll, CHARACTER_TOTALINFO hero) : ItemServicePart(hub)
{
    /// <summary>
    /// Steps 0 to 20 give sizes from 0.90 to 1.10.
    /// </summary>
    private const int SmallestPercent = 90, Sizes = 21;

    private static readonly string[] genders = [Txt.Male, Txt.Female];

    /// <summary>
    /// Starts from the hero's values, so traits the player leaves alone are sent unchanged. A
    /// height or width of zero or less becomes 1.
    /// </summary>
    private readonly AppearanceRequest look = new()
    {
        Gender = hero.Gender,
        Face = hero.FaceType,
        Hair = hero.HairType,
        Height = hero.Height > 0 ? hero.Height : 1,
        Width = hero.Width > 0 ? hero.Width : 1,
    };

    /// <summary>
    /// Set receives the zero-based index of the chosen entry in Values.
    /// </summary>
    private sealed record Trait(string Text, IEnumerable<string> Values, Action<int> Set);

    public void Draw()
    {
        List<Trait> traits =
        [
            new($"ใบหน้า · {look.Face + 1}", Numbers(AppearanceRequest.Faces), n => look.Face = (byte)n),
            new($"ทรงผม · {look.Hair + 1}", Numbers(AppearanceRequest.Hairs), n => look.Hair = (byte)n),
        ];
        // Only this ticket offers gender and size; with another one those fields keep their
        // starting values.
        if (scroll.InfoIdx == ItemIds.LookTicket)
        {
            var sizes = Enumerable.Range(0, Sizes).Select(n => $"{Size(n):0.00}");
            traits.Add(new($"เพศ · {genders[look.Gender == 0 ? 0 : 1]}", genders, n => look.Gender = (byte)n));
            traits.Add(new($"ส่วนสูง · {look.Height:0.00}", sizes, n => look.Height = Size(n)));
            traits.Add(new($"ความกว้าง · {look.Width:0.00}", sizes, n => look.Width = Size(n)));
        }
        var rows = traits.Select(trait => (trait.Text, (Action)(() => Pick(trait))));
        Menu(NameOf(scroll.InfoIdx), [.. rows, ("ยืนยันรูปลักษณ์", () => Confirm(traits))]);
    }

    private static IEnumerable<string> Numbers(int count) => Enumerable.Range(1, count).Select(n => $"{n}");

    private static float Size(int step) => (SmallestPercent + step) / 100f;

    private void Pick(Trait trait) => Ui.ChooseItemOption(trait.Text, [.. trait.Values], n =>
    {
        trait.Set(n);
        Draw();
    });

    private void Confirm(List<Trait> traits) =>
        AskToUse(string.Join(" / ", traits.Select(trait => trait.Text)) + "?", () => Items.ChangeLook(scroll, look));
}
