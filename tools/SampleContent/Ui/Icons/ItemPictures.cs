/*
 * Finds the drawing for an icon number and runs it with the pen it is given. An ordinary number
 * holds two things: its tens name a family in the table, and its last digit becomes the IconStep
 * that varies colour, metal, sign or shape. Numbers from Item.FirstBookIcon upwards are skill
 * books and bypass the table. The item pages and the silhouettes of worn gear both come through
 * here.
 */
namespace VQ.SampleContent;

/// <summary>Which drawing an icon number of the item list stands for.</summary>
internal static class ItemPictures
{
    /// <summary>
    /// Keys have to be multiples of ten, because Draw rounds the number down to one before it looks
    /// here. A family without an entry makes Draw throw a KeyNotFoundException, so a new ItemIcon
    /// that the tables use needs a line here as well.
    /// </summary>
    private static readonly Dictionary<ItemIcon, Action<IconPen, IconStep>> families = new()
    {
        [ItemIcon.Sword] = WeaponIcons.Sword,
        [ItemIcon.Fists] = WeaponIcons.Fists,
        [ItemIcon.Sabre] = WeaponIcons.Sabre,
        [ItemIcon.Spear] = WeaponIcons.Spear,
        [ItemIcon.Bow] = WeaponIcons.Bow,
        [ItemIcon.Darts] = WeaponIcons.Darts,
        [ItemIcon.Robe] = GarmentIcons.Robe,
        [ItemIcon.Shoes] = GarmentIcons.Shoes,
        [ItemIcon.Hat] = GarmentIcons.Hat,
        [ItemIcon.Cape] = GarmentIcons.Cape,
        [ItemIcon.Belt] = GarmentIcons.Belt,
        [ItemIcon.Armlet] = GarmentIcons.Armlet,
        [ItemIcon.Necklace] = GarmentIcons.Necklace,
        [ItemIcon.Ring] = GarmentIcons.Ring,
        [ItemIcon.Earring] = GarmentIcons.Earring,
        [ItemIcon.Bracelet] = GarmentIcons.Bracelet,
        [ItemIcon.Costume] = GarmentIcons.Costume,
        [ItemIcon.Wings] = GarmentIcons.Wings,
        [ItemIcon.Mask] = GarmentIcons.Mask,
        [ItemIcon.HerbPacket] = MaterialIcons.HerbPacket,
        [ItemIcon.BluePotion] = MaterialIcons.BluePotion,
        [ItemIcon.GoldPotion] = MaterialIcons.GoldPotion,
        [ItemIcon.PetFood] = MaterialIcons.PetFood,
        [ItemIcon.Pill] = MaterialIcons.Pill,
        [ItemIcon.Herb] = MaterialIcons.Herb,
        [ItemIcon.Ore] = MaterialIcons.Ore,
        [ItemIcon.Gem] = MaterialIcons.Gem,
        [ItemIcon.Hide] = MaterialIcons.Hide,
        [ItemIcon.Stone] = MaterialIcons.Stone,
        [ItemIcon.Fang] = MaterialIcons.Fang,
        [ItemIcon.Cloth] = MaterialIcons.Cloth,
        [ItemIcon.Book] = PaperIcons.Book,
        [ItemIcon.Scroll] = PaperIcons.Scroll,
        [ItemIcon.Ticket] = PaperIcons.Ticket,
        [ItemIcon.Letter] = PaperIcons.Letter,
        [ItemIcon.Map] = PaperIcons.Map,
        [ItemIcon.Tablet] = PaperIcons.Tablet,
        [ItemIcon.Brush] = PaperIcons.Brush,
        [ItemIcon.Seal] = PaperIcons.Seal,
        [ItemIcon.Charm] = PaperIcons.Charm,
        [ItemIcon.Chest] = ThingIcons.Chest,
        [ItemIcon.Tool] = ThingIcons.Tool,
        [ItemIcon.Pouch] = ThingIcons.Pouch,
        [ItemIcon.Pet] = ThingIcons.Pet,
        [ItemIcon.PetPortrait] = PetPortraits.Draw,
        [ItemIcon.Horn] = ThingIcons.Horn,
        [ItemIcon.Titan] = ThingIcons.Titan,
        [ItemIcon.Mirror] = ThingIcons.Mirror,
        [ItemIcon.Bell] = ThingIcons.Bell,
        [ItemIcon.Feather] = ThingIcons.Feather,
        [ItemIcon.Key] = ThingIcons.Key,
        [ItemIcon.Lock] = ThingIcons.Lock,
        [ItemIcon.Coin] = ThingIcons.Coin,
        [ItemIcon.Compass] = ThingIcons.Compass,
        [ItemIcon.Orb] = ThingIcons.Orb,
        [ItemIcon.Flag] = ThingIcons.Flag,
        [ItemIcon.Lantern] = ThingIcons.Lantern,
        [ItemIcon.Hourglass] = ThingIcons.Hourglass,
        [ItemIcon.Shield] = (pen, step) => Motifs.Shield(pen, step.Metal),
    };

    public static void Draw(IconPen pen, int icon)
    {
        // Books count on from FirstBookIcon by the skill's Index, so the difference leads back to
        // the skill. First throws if no skill has that Index.
        if (icon >= Item.FirstBookIcon) SkillIcons.Book(pen, SkillLists.All.First(skill => skill.Index == icon - Item.FirstBookIcon));
        else families[(ItemIcon)(icon / 10 * 10)](pen, new IconStep(icon % 10));
    }
}
