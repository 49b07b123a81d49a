/*
 * Describes how each person of the town looks, as data: a body, a face, an outfit, and then hair,
 * hat, shoes, things carried and a stance. TownMaker walks through All, uses the key as the number
 * in the package's path and sculpts the figure from the value. The stance goes into both the
 * standing and the greeting motion, so a change to it shows in both. Static fields are set from
 * top to bottom, so the colours and poses must stay above All, which reads them while it is being
 * filled.
 */
using SkiaSharp;
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>The people of the town, by the numbers of their kinds.</summary>
internal static class Townsfolk
{
    /// <summary>
    /// Colours shared by several people, so changing one recolours more than one outfit. The
    /// numbers hold alpha first, then red, green and blue; the leading FF makes them opaque. The
    /// field teal is worked out from the roof tiles' colour and follows it when the palette
    /// changes.
    /// </summary>
    private static readonly SKColor hemp = new(0xFF9C8A6C), grey = new(0xFF6E7078), teal = Palette.RoofTile.Lighter(0.16f),
        plum = new(0xFF5A3A56), white = new(0xFFD8D6D0),
        silver = new(0xFFC8C6CC);

    /// <summary>
    /// Both arms get the same numbers, so change them in pairs to keep the two sides alike. Joints
    /// that are not named here are left to Steps.AtEase.
    /// </summary>
    private static readonly Pose clasped = Steps.AtEase.With(new()
    { [ArmL] = new(30, -14, 14), [ElbowL] = new(84, -44, 0), [ArmR] = new(30, -14, 14), [ElbowR] = new(84, -44, 0), [HandR] = default });
    /// <summary>
    /// The left arm is lifted further than the right, 34 against 20 at the shoulder and 88 against
    /// 70 at the elbow, because it is the one that holds the book up. HoldL tilts what is in that
    /// hand, so it matters only together with something on the left.
    /// </summary>
    private static readonly Pose reading = Steps.AtEase.With(new()
    {
        [ArmL] = new(34, -6, 12),
        [ElbowL] = new(88, -20, 0),
        [ArmR] = new(20, 0, 16),
        [ElbowR] = new(70, -20, 0),
        [HandR] = default,
        [HoldL] = new(20, 0, 0),
    });
    /// <summary>
    /// The upper arms differ only in their first number, 38 against 44, while the elbows are equal.
    /// With the same number on both sides the forearms would meet at the same height instead of one
    /// lying above the other.
    /// </summary>
    private static readonly Pose crossed = Steps.AtEase.With(new()
    { [ArmL] = new(38, -24, 20), [ElbowL] = new(100, -50, 0), [ArmR] = new(44, -24, 20), [ElbowR] = new(100, -50, 0), [HandR] = default });
    /// <summary>
    /// Names only the right arm and hand, raised as if to steady the pole; it goes with Tools.Pole
    /// on the back. The left arm keeps its place from Steps.AtEase.
    /// </summary>
    private static readonly Pose carrying =
        Steps.AtEase.With(new() { [ArmR] = new(110, 10, 10), [ElbowR] = new(96, 0, 0), [HandR] = default });
    /// <summary>
    /// Bends the left elbow so that a basket can hang from the arm; it goes with OnArm. HandR is
    /// put at zero here too, although the right arm itself is left alone.
    /// </summary>
    private static readonly Pose basket = Steps.AtEase.With(new() { [ArmL] = new(18, 0, 14), [ElbowL] = new(76, 0, 0), [HandR] = default });

    /// <summary>
    /// Each entry is set through the indexer, so a kind that is entered twice does not throw: the
    /// later one silently replaces the earlier. "with" makes a changed copy, so the shared Physique
    /// stays as it is for everyone else. Hem means two things: inside a Cloth it is the colour of
    /// the border, on the outfit it is a number that grows as the garment gets shorter, from 0.06
    /// for a long robe to 0.74 for the porter's jacket.
    /// </summary>
    public static readonly Dictionary<int, Appearance> All = new()
    {
        // The elder: long pale silk, a white beard, a staff.
        [PersonKind.Elder] = new(Physique.Man with { Tall = 1.7f, Shoulder = 0.162f }, FaceLook.Old,
            new(new(white) { Hem = teal.Darker(0.3f), Pattern = Cloth.Waves, PatternColor = teal })
            { Sleeves = Sleeves.Wide, Hem = 0.1f, Slit = 0.02f, Sash = new(teal), Lapel = new(teal.Darker(0.3f)) })
        {
            // The hair is a chain of calls on h, each working on what the one before returned. The
            // beard is part of this chain, so replacing Hair with one of the ready styles would
            // take this beard away as well.
            HairColor = silver,
            Hair = h => h.Cap(-0.012f).Knot(new(0, 1.828f, 0.03f), 0.026f, pin: true).Tail(1.66f, 1.2f, 0.065f, 0.026f).Beard(0.3f),
            Right = Tools.Staff,
            Stance = Steps.Upright
        },
        // The tailor: well fed, in yellow silk.
        [PersonKind.Weaver] = new(Physique.Man with { Tall = 1.72f, Girth = 1.32f }, FaceLook.Moustached,
            new(new(Palette.Ochre) { Hem = plum, Pattern = Cloth.Diamonds, PatternColor = Palette.Gold.Lighter(0.3f) })
            { Sleeves = Sleeves.Wide, Hem = 0.16f, Slit = 0.02f, Sash = new(plum), Lapel = new(plum) })
        { Hair = Hairstyles.Men[5], Hat = Hats.Round(plum), Stance = clasped },
        // The smith: bare arms, a leather apron, a hammer.
        [PersonKind.Smith] = new(
            Physique.Man with { Tall = 1.82f, Shoulder = 0.19f, Girth = 1.08f }, FaceLook.Bearded, new(new(new SKColor(0xFF5B3B2E)))
            {
                // A Hem of 0.6 leaves the legs in view, which is why Trousers are given here and
                // not for the long robes at 0.1 or 0.2.
                BareArms = true,
                Hem = 0.6f,
                Slit = 0.3f,
                Sash = new(new SKColor(0xFF33241F)),
                Lapel = new(new SKColor(0xFF33241F)),
                Trousers = new(grey.Darker(0.3f)),
                Cuff = new(new SKColor(0xFF33241F))
            })
        { Hair = Hairstyles.Men[4], Shoes = (SampleContent.Shoes.Boots, new(0xFF2E2521)), Right = Tools.Hammer },
        [PersonKind.Storekeeper] = new(
            Physique.Man with { Tall = 1.75f }, FaceLook.Kind, new(new(teal) { Hem = Palette.Night.Lighter(0.1f) })
            {
                // The lapel repeats the colour of the cloth's hem, Palette.Night.Lighter(0.1f), so
                // that both read as one trim; change them together.
                Sleeves = Sleeves.Straight,
                Hem = 0.2f,
                Slit = 0.03f,
                Sash = new(Palette.OldGold.Darker(0.2f)),
                Lapel = new(Palette.Night.Lighter(0.1f)),
            })
        { Hair = Hairstyles.Men[5], Hat = Hats.Gauze(wings: false), Left = Tools.Book, Stance = reading },
        [PersonKind.Healer] = new(
            Physique.Lady with { Tall = 1.65f }, FaceLook.Gentle, new(new(Palette.Jade.Mix(grey, 0.4f)) { Hem = white })
            { Sleeves = Sleeves.Bound, Cuff = new(white), Hem = 0.12f, Slit = 0.02f, Sash = new(white.Darker(0.1f)), Lapel = new(white) })
        { Hair = Hairstyles.Women[1], OnArm = Tools.Basket, Stance = basket },
        [PersonKind.Changer] = new(
            Physique.Man with { Tall = 1.74f, Girth = 1.12f }, FaceLook.Moustached,
                new(new(plum) { Hem = Palette.OldGold.Darker(0.3f), Pattern = Cloth.Diamonds })
                {
                    // No PatternColor is given, so the diamonds take Cloth's default,
                    // Palette.OldGold, which is also the colour of the sash. Cloth.Diamonds
                    // returns at most 0.5, so even at its strongest the gold is mixed half and
                    // half with the plum.
                    Sleeves = Sleeves.Straight,
                    Hem = 0.2f,
                    Slit = 0.02f,
                    Sash = new(Palette.OldGold),
                    Lapel = new(Palette.OldGold.Darker(0.3f)),
                })
        { Hair = Hairstyles.Men[5], Hat = Hats.Round(Palette.Night.Lighter(0.15f)), Right = Tools.Scroll, Stance = reading },
        // The bookseller: thin and grey, reading one of the books.
        [PersonKind.Scholar] = new(Physique.Man with { Tall = 1.76f, Shoulder = 0.16f }, FaceLook.Old,
            new(new(grey.Lighter(0.2f)) { Hem = Palette.NightBlue })
            { Sleeves = Sleeves.Wide, Hem = 0.1f, Slit = 0.02f, Sash = new(Palette.NightBlue), Lapel = new(Palette.NightBlue) })
        { HairColor = silver, Hair = Hairstyles.Men[5], Hat = Hats.Round(Palette.NightBlue), Left = Tools.Book, Stance = reading },
        // The guard: plates, a plume, a spear.
        [PersonKind.Guard] = new(
            Physique.Man with { Tall = 1.82f }, new(false), new(new(Palette.Pillar) { Hem = Palette.Night.Lighter(0.1f) })
            {
                // The Cloth's own colour is that of the plates, and PatternColor is that of the
                // lacing between them. Cloth.Plates reaches 1 at the edge of a row, so there the
                // lacing covers the plate colour completely.
                Armour = new(new SKColor(0xFF4A5064)) { Pattern = Cloth.Plates, PatternColor = new(0xFFB4A27A) },
                Hem = 0.5f,
                Sash = new(Palette.Night.Lighter(0.15f))
            })
        {
            Hair = Hairstyles.Men[5],
            Hat = Hats.Helmet,
            Shoes = (SampleContent.Shoes.Boots, new(0xFF2A2833)),
            Right = Spears.Guard,
            Stance = Steps.Upright,
        },
        // The townsman, a porter: a straw hat, a pole with two baskets.
        [PersonKind.Townsman] = new(Physique.Man with { Tall = 1.74f }, FaceLook.Kind, new(new(hemp))
        {
            Sleeves = Sleeves.Straight,
            Hem = 0.74f,
            Slit = 0.1f,
            Sash = new(hemp.Darker(0.45f)),
            Lapel = new(hemp.Darker(0.35f)),
            Trousers = new(grey),
        })
        {
            // The pole and the stance belong together: without Stance = carrying the right arm
            // would not reach up to what lies on the back.
            Hair = Hairstyles.Men[3],
            Hat = Hats.Straw,
            Shoes = (SampleContent.Shoes.Wrapped, new(0xFF8C7448)),
            OnBack = Tools.Pole,
            Stance = carrying,
        },
        [PersonKind.Clerk] = new(
            Physique.Man with { Tall = 1.76f }, FaceLook.Kind, new(new(Palette.NightBlue.Lighter(0.2f)) { Hem = Palette.Night })
            { Sleeves = Sleeves.Wide, Hem = 0.1f, Slit = 0.02f, Sash = new(Palette.Cinnabar), Lapel = new(Palette.Night.Lighter(0.08f)) })
        { Hair = Hairstyles.Men[5], Hat = Hats.Gauze(wings: true), Left = Tools.Scroll, Stance = reading },
        [PersonKind.Pedlar] = new(
            Physique.Man with { Tall = 1.7f }, FaceLook.Bearded, new(new(Palette.Ochre) { Hem = Palette.Cinnabar })
            {
                // The pedlar shares hair, hat, pole and stance with the townsman, so height,
                // beard, colours, shorter or longer hem and shoes are what tell the two apart.
                Sleeves = Sleeves.Straight,
                Hem = 0.5f,
                Slit = 0.1f,
                Sash = new(Palette.Jade),
                Lapel = new(Palette.Cinnabar),
                Trousers = new(grey),
            })
        {
            Hair = Hairstyles.Men[3],
            Hat = Hats.Straw,
            Shoes = (SampleContent.Shoes.Boots, new(0xFF4A3828)),
            OnBack = Tools.Pole,
            Stance = carrying,
        },

        // The teacher: arms crossed, feet apart.
        [PersonKind.Teacher] = new(
            Physique.Man with { Tall = 1.8f, Shoulder = 0.19f }, FaceLook.Bearded, new(new(white) { Hem = Palette.Night.Lighter(0.15f) })
            {
                // The hands stay empty because the arms are crossed. In the hair, h.Band() runs
                // first and the ready style is then built on its result.
                BareArms = true,
                Hem = 0.7f,
                Slit = 0.1f,
                Sash = new(Palette.Night.Lighter(0.12f)),
                Trousers = new(Palette.Night.Lighter(0.16f)),
                Cuff = new(Palette.Cinnabar)
            })
        { Hair = h => Hairstyles.Men[2](h.Band()), Shoes = (SampleContent.Shoes.Wrapped, new(0xFF2A2833)), Stance = crossed },
        [PersonKind.Townswoman] = new(
            Physique.Lady with { Tall = 1.63f }, FaceLook.Gentle, new(new(Palette.Dusk) { Hem = Palette.Cinnabar.Darker(0.2f) })
            {
                Sleeves = Sleeves.Straight,
                Hem = 0.1f,
                Slit = 0.02f,
                Sash = new(Palette.Cinnabar),
                Lapel = new(Palette.Parchment.Darker(0.1f)),
            })
        { Hair = Hairstyles.Women[4], OnArm = Tools.Basket, Stance = basket },
        [PersonKind.Child] = new(
            Physique.Lady with { Tall = 1.56f, Shoulder = 0.145f, Head = 1.6f },
                new(true) { Jaw = 1.12f, Nose = 0.7f, Lips = new(0xFFD88078) },
            new(new(Palette.Cinnabar.Lighter(0.1f)) { Hem = Palette.Gold })
            {
                // Proportions make the child more than height does: at 1.56 she is only 0.07 below
                // the townswoman, but Head is set to 1.6 and the shoulders are narrowed. No Stance
                // is given, so the one that Appearance starts with is used for both motions.
                Sleeves = Sleeves.Straight,
                Hem = 0.6f,
                Sash = new(Palette.Gold.Darker(0.1f)),
                Lapel = new(Palette.Gold.Darker(0.2f)),
                Trousers = new(white),
            })
        { Hair = Hairstyles.Women[4] },
        // The bailiff: dark red, a tall hat, a sabre.
        [PersonKind.Official] = new(
            Physique.Man with { Tall = 1.82f }, FaceLook.Stern, new(new(Palette.Cinnabar.Darker(0.35f)) { Hem = Palette.Night })
            {
                // The cuff is a Cloth like the others and can have a border of its own, here in
                // the same dark colour as the robe's hem.
                Hem = 0.34f,
                Sash = new(Palette.Night.Lighter(0.1f)),
                Lapel = new(Palette.Night),
                Cuff = new(Palette.Night.Lighter(0.1f)) { Hem = Palette.Night },
            })
        {
            Hair = Hairstyles.Men[5],
            Hat = Hats.Gauze(wings: false),
            Shoes = (SampleContent.Shoes.Boots, new(0xFF1E1C28)),
            Right = Sabres.Iron,
        },
        [PersonKind.Steward] = new(
            Physique.Man with { Tall = 1.8f }, FaceLook.Stern, new(new(Palette.Night.Lighter(0.2f)) { Hem = Palette.OldGold })
            { Sash = new(Palette.OldGold), Lapel = new(Palette.OldGold) })
        { Hair = Hairstyles.Men[5], Hat = Hats.Gauze(wings: true) },
        // The woman who records visitors: white and jade, hair to the hips.
        [PersonKind.RemembersPlaces] = new(Physique.Lady with { Tall = 1.72f }, FaceLook.Gentle,
            new(new(new SKColor(0xFFDDE6E0)) { Hem = Palette.Jade, Pattern = Cloth.Waves, PatternColor = Palette.Jade })
            { Sleeves = Sleeves.Wide, Hem = 0.06f, Flare = 1.15f, Slit = 0.01f, Sash = new(Palette.Jade), Lapel = new(Palette.Jade) })
        { Hair = Hairstyles.Women[0], Ribbons = Palette.Jade, Left = Tools.Scroll, Stance = reading },
        // Portal keepers carry a lamp.
        [PersonKind.PortalKeeper] = new(
            Physique.Man with { Tall = 1.82f }, FaceLook.Stern, new(new(Palette.NightBlue) { Hem = Palette.OldGold.Darker(0.2f) })
            { Armour = new(new SKColor(0xFF3C4258)) { Pattern = Cloth.Plates }, Hem = 0.3f, Sash = new(Palette.OldGold) })
        {
            // The armour names no PatternColor, so its lacing is Palette.OldGold by default and
            // matches the sash, unlike the guard's, which sets its own.
            Hat = Hats.Headband,
            Hair = Hairstyles.Men[0],
            Shoes = (SampleContent.Shoes.Boots, new(0xFF20222E)),
            Right = Tools.Lantern,
            Stance = Steps.Upright,
        },
        [PersonKind.DungeonKeeper] = new(
            Physique.Man with { Tall = 1.82f }, FaceLook.Stern, new(new(grey.Darker(0.35f)) { Hem = Palette.Night })
            { Sleeves = Sleeves.Wide, Hem = 0.08f, Slit = 0.02f, Sash = new(hemp.Darker(0.3f)), Lapel = new(Palette.Night.Lighter(0.1f)) })
        { Hair = Hairstyles.Men[5], Hat = Hats.Hood(grey.Darker(0.45f)), Right = Tools.Lantern, Stance = Steps.Upright },
    };
}
