/*
 * Loads the stored travel points and then follows the item: a memory stone saves the present
 * position, any other item lists points to travel to, rename or delete. Open requests the list,
 * and Show continues when it arrives. Available is checked again after each wait, since the item
 * may have moved or the hero become occupied.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>A memory stone stores the hero's position; a memory scroll takes the hero to a stored one.</summary>
internal sealed class TravelBook(GameSystems hub) : ItemServicePart(hub)
{
    private const int NameLength = TravelPoint.NameSize - 1;
    private const int PlayerLevel = 6; // of an account; any other may store a point anywhere
    private const string Save = "บันทึก";

    public void Open(ITEMBASE item)
    {
        if (!Available(item)) Notice("ยังใช้ไอเทมเดินทางไม่ได้");
        else if (!Items.RequestTravelPoints(Show)) Notice("ยังโหลดจุดที่บันทึกไม่ได้");

        void Show(List<TravelPoint> points)
        {
            if (!Available(item)) return;
            // The scroll shows no more points than the capacity, even if the list is longer.
            if (item.InfoIdx == ItemIds.MemoryStone) AskToSave(item, points.Count);
            else ChoosePoint(item, [.. points.Take(Items.TravelCapacity)]);
        }
    }

    private bool Available(ITEMBASE item) => !Blocked() && At(item.Position) == item && World is { Ready: true } && !HeroOccupied;

    /// <summary>
    /// For an ordinary player the map table must be loaded; without it saving is refused.
    /// </summary>
    private bool MaySaveHere() =>
        Game.Ticket is { UserLevel: not PlayerLevel } || (Db.Get("mapkindinfo") != null && !GameTables.ForbidsTravelPoint(Game.MapNum));

    private void AskToSave(ITEMBASE stone, int stored)
    {
        if (stored >= Items.TravelCapacity) Notice(ItemTexts.PointsFull, "จุดบันทึกเต็มแล้ว");
        else if (!MaySaveHere()) Notice("แผนที่นี้บันทึกจุดไม่ได้");
        else Ui.AskShout(NameLength, Send, "บันทึกจุดเดินทาง", "ชื่อจุด", Save);

        bool Send(string name)
        {
            if (!Available(stone) || !MaySaveHere()) return false;
            // Available has just shown that World is not null.
            var cm = World!.HeroPositionCm;
            // Packs X into the upper 16 bits and Z into the lower: X 300 and Z 500 give 19661300.
            // The mask keeps the sign bits of a negative Z out of X.
            if (Items.SaveTravelPoint(stone, name, Game.MapNum, (uint)((int)cm.X << 16 | (int)cm.Z & 0xFFFF))) return true;
            Notice("บันทึกไม่ได้ กรุณาตรวจชื่อจุดและไอเทม");
            return false;
        }
    }

    private void ChoosePoint(ITEMBASE scroll, List<TravelPoint> points)
    {
        if (points.Count == 0) Notice(ItemTexts.NoPoints, "ยังไม่มีจุดที่บันทึกไว้");
        else Choose("จุดที่บันทึกไว้", points, point => $"{point.Name} · {GameTables.MapName(point.Map)}", point => ChooseAction(scroll, point));
    }

    private void ChooseAction(ITEMBASE scroll, TravelPoint point)
    {
        Menu(point.Name, ("เดินทาง", IfAvailable(Travel)), ("เปลี่ยนชื่อ", IfAvailable(Rename)), ("ลบจุด", IfAvailable(Delete)));

        void Travel() => World?.RequestScrollChannels(scroll, point.Map, point.Point);

        void Rename() => Ui.AskShout(NameLength, name => Available(scroll)
            && Items.EditTravelPoint(point, name), "เปลี่ยนชื่อจุด", "ชื่อใหม่", Save);

        // A null name deletes the point. Availability is checked before the question and again
        // after the answer.
        void Delete() => Ask(GameText.Sentence($"ลบจุด {point.Name}?"), IfAvailable(() => Items.EditTravelPoint(point, null)));

        Action IfAvailable(Action action) => () =>
        {
            if (Available(scroll)) action();
        };
    }
}
