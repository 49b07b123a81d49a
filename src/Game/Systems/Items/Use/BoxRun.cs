/*
 * Runs a chain of box openings that is driven by the session's events. Open checks the conditions
 * and asks for a count, Start fixes the item, cell and count, and SendNextBox sends one request.
 * OnUsed counts the answer and sends the next. BoxesLeft above 0 is what marks a run as active, so
 * Stop only has to set it to 0.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Opens boxes of one stack one after another: each answer sends the next request.</summary>
public sealed class BoxRun(GameSystems hub) : ItemServicePart(hub)
{
    /// <summary>
    /// Counted anew from each request, so it limits the wait for one answer and not the whole run.
    /// </summary>
    private const double AnswerSeconds = 8;

    private ITEMBASE box = new();
    private int boxPos;
    private double deadline;

    public int BoxesLeft { get; private set; }

    public void Bind(ItemSession items)
    {
        Stop();
        items.Used += OnUsed;
        items.UseRefused += _ => Stop();
        items.ChangeBoxRefused += Stop;
    }

    public void Stop() => BoxesLeft = 0;

    public void Tick()
    {
        if (Clock.Unscaled >= deadline) Stop();
    }

    /// <summary>Asks how many, when there are several.</summary>
    public void Open(ITEMBASE item, ItemInfo info)
    {
        int pos = item.Position;
        if (info.Kind == ItemKind.ChangeLock && Facts.Level < info.ItemType) Notice("ระดับตัวละครยังไม่ถึง");
        else if (FreeCell(mall: false) < 0) Notice("กระเป๋าเต็ม กรุณาเว้นอย่างน้อย 1 ช่อง");
        else if (FreeCell(mall: true) < 0) Notice("กระเป๋ามอลล์เต็ม กรุณาเว้นอย่างน้อย 1 ช่อง");
        else if (BoxesLeft > 0 || Items.AwaitingUseReply) return;
        else if (Count(item) > 1) Ui.AskCount("จำนวนกล่องที่ต้องการเปิด", Count(item), 1, count => Start(item, pos, count), null);
        else Start(item, pos, 1);
    }

    /// <summary>
    /// Capped before the cast, so that a larger number of pieces cannot overflow.
    /// </summary>
    private static int Count(ITEMBASE item) => (int)Math.Min(ItemRules.Pieces(item), int.MaxValue);

    /// <summary>
    /// Checks again because the count dialog may be answered late, when the stack has moved or
    /// another run has begun. The count is also held to the present stack: 10 asked with 6 left
    /// gives 6, and 0 gives 1.
    /// </summary>
    private void Start(ITEMBASE item, int pos, int count)
    {
        if (BoxesLeft > 0 || !StillAt(item, pos)) return;
        box = item;
        boxPos = pos;
        BoxesLeft = Math.Clamp(count, 1, Count(At(pos)!));
        SendNextBox();
    }

    /// <summary>
    /// Used is raised for other items as well, so only the cell and item of this run count. With 3
    /// boxes the answers lead to 2 and 1, each with a new request, and then to 0 with none.
    /// </summary>
    private void OnUsed(int itemIdx, int pos)
    {
        if (BoxesLeft == 0 || pos != boxPos || itemIdx != box.InfoIdx) return;
        BoxesLeft--;
        if (BoxesLeft > 0) SendNextBox();
    }

    private void SendNextBox()
    {
        var stack = StillAt(box, boxPos) ? At(boxPos) : null;
        // UseChangeItem stands last because it makes the request, and the tests before it must
        // pass first. OnUsed gets here from within the Used event, so AwaitingUseReply must
        // already be false by then, or the run ends.
        if (CountUse(!Blocked() && stack != null && !Bag.Guards.LinkLocked(stack) && !Items.AwaitingUseReply && Items.UseChangeItem(stack)))
        {
            deadline = Clock.Unscaled + AnswerSeconds;
            return;
        }
        Stop();
        Notice("หยุดเปิดกล่อง กรุณาตรวจสอบกล่องและพื้นที่ว่าง");
    }
}
