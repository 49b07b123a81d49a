namespace VQ.SampleContent;

/// <summary>The squares of the joinery sheet, from its upper left.</summary>
internal enum Panel
{
    Window, RoundWindow, DarkWindow, Doors, GateDoor, Brackets, Goods, Scrolls,
    Tea, Wine, Medicine, Cloth, Books, Iron, Inn, Luck,
    Town, Temple, Arms, Store,
}
