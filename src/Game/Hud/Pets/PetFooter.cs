/*
 * Adds two rows of buttons below the pet's status window and a frame that reaches around both.
 * Draw runs once for each drawing of the page and works out from the current state which buttons
 * have an action; a button without one gets null. Requests go through the page's Report, while the
 * arrows switch the page to another summoned pet.
 */
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The buttons below a pet's status: names, riding, the other summoned pets, an apple.</summary>
internal sealed class PetFooter(HudUxel hud, PetsPage page, LegacyLayout layout, RectNode win)
{
    public const float Height = 44 + 18; // two rows, and below them the window's grip

    private static readonly Color arrowColor = Color.Bytes(67, 247, 255), grey = Color.Bytes(128, 128, 128);

    /// <summary>
    /// Cut at first use and then kept. A null result isn't kept, so the next button tries again.
    /// </summary>
    private Sprite? Art => field ??= CutArt();

    public void Draw(GameClient game, PET_TOTALINFO pet)
    {
        var pets = game.Pets;
        var id = pet.PetSummonItemDBIdx;
        var width = layout.Point(0).Width;
        var y = layout.Point(0).Height;
        // Leaves 5 at either edge and 2 between the two halves, which is why the right one begins
        // at half + 7.
        var half = (width - 12) / 2;
        // One frame around both. If the document has its own frame, that covers the upper part.
        Ui.ArtBox(win, "frame", "window", 0, 0, width, y + Height, hit: true).Node.ToBack();
        if (hud.World is { } world)
            Button("pet names", world.PetNamesVisible ? "ซ่อนชื่อ" : "แสดงชื่อ", 12, new(5, y, half, 20),
                (Action)world.TogglePetNames + hud.DrawSystems);
        var ridden = pets.HorseMounted(id);
        if (PetSession.CanMount(pet.PetKind))
            Button("pet ride", ridden ? "ลงจากสัตว์ขี่" : "ขึ้นขี่", 12, new(half + 7, y, half, 20),
                pets.CanRideNow(pet) ? () => page.Report(pets.RequestHorse(id, !ridden)) : null);

        // Sorted by id, so that the arrows go through the pets in a steady order.
        List<uint> summoned = [.. pets.Owned.Keys.Where(pets.IsSummoned).Order()];
        Arrow("◀", 5, -1);
        Arrow("▶", width - 32, 1);
        // Feeding needs an apple in the hero's items and a pet below its full stamina.
        var hungry = game.Items.PetApple() != null && pet.PetStamina < ItemDb.PetStamina(pet.PetKind, pet.PetGrade);
        Button("pet apple", "ป้อนแอปเปิ้ล", 11, new(33, y + 22, width - 66, 20), hungry ? () => page.Report(game.Items.FeedApple(id)) : null);

        void Arrow(string sign, float x, int step)
        {
            // Wraps around at both ends: with three pets, a step of -1 from index 0 gives (0 - 1 +
            // 3) % 3 = 2. The page passes a summoned pet, so the list isn't empty and the
            // remainder has a divisor. With a single pet the step leads back to itself, and the
            // arrow is grey.
            var other = summoned[(summoned.IndexOf(id) + step + summoned.Count) % summoned.Count];
            var arrow = Button(sign, sign, 16, new(x, y + 22, 27, 20), other != id ? () => page.Focus(other) : null);
            arrow.Text!.Color = other != id ? arrowColor : grey;
        }
    }

    private Ui.Btn Button(string name, string text, int size, Rect box, Action? click)
    {
        var button = HudKit.Tab(win, text, false, size, box, click);
        button.Rt.Name = name;
        // The small window keeps the plain tab look, as does a document without the button's
        // image.
        if (!page.Mini && Art is { } art) button.Image.Sprite = art;
        return button;
    }

    /// <summary>The look of the document's own buttons, made to stretch.</summary>
    private Sprite? CutArt()
    {
        var node = layout.Find("PS_LOCK_BTN");
        if (node < 0 || !layout.Image(layout.Get(node, "BASICIMAGE"), out var uv, out var size)) return null;
        var atlas = layout.Atlas;
        // The image's place comes as fractions of the atlas; rounding puts the cut on whole
        // pixels.
        var area = new Rect(MathF.Round(uv.X * atlas.Width), MathF.Round(uv.Y * atlas.Height),
            MathF.Round(uv.Width * atlas.Width), MathF.Round(uv.Height * atlas.Height));
        // A button 60 units wide that takes 120 pixels gives 2, so a border of 8 units becomes 16
        // pixels and keeps its size on screen.
        var density = area.Width / size.X; // pixels of the atlas for one of the document
        return new(atlas, area, new(0.5f), 100 * density, new(8 * density, 5 * density, 8 * density, 5 * density));
    }
}
