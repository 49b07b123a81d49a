namespace VQ.SampleContent;

/// <summary>
/// Pictures of items. Each family has ten numbers, from the plainest piece to the finest: the icon pages draw one
/// shape for a family and richer metal and cloth for each step.
/// </summary>
public enum ItemIcon
{
    Sword = 10, Fists = 20, Sabre = 30, Spear = 40, Bow = 50, Darts = 60,
    Robe = 100, Shoes = 110, Hat = 120, Cape = 130, Belt = 140, Armlet = 150, Necklace = 160, Ring = 170, Earring = 180, Bracelet = 190,
    HerbPacket = 200, BluePotion = 210, GoldPotion = 220, PetFood = 230, Pill = 240,
    Book = 300, Scroll = 310, Ticket = 320, Letter = 330, Map = 340, Tablet = 350, Brush = 360, Seal = 370,
    Herb = 400, Ore = 410, Gem = 420, Hide = 430, Stone = 440, Chest = 450, Tool = 460, Fang = 470, Cloth = 480, Pouch = 490,
    Pet = 500, Costume = 510, Wings = 520, Charm = 530, Horn = 540, Titan = 550, Mask = 560, Mirror = 570, Bell = 580, Feather = 590,
    Key = 600, Lock = 610, Coin = 620, Compass = 630, Orb = 640, Flag = 650, Lantern = 660, Hourglass = 670, Shield = 680,
    PetPortrait = 800,
}
