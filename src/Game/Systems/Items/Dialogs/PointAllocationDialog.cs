/*
 * Collects a draft of how many points go to each attribute and sends it with the scroll in one
 * request. Each change returns to Draw, which stops if the scroll has left its cell. Nothing is
 * sent until Send.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Distributes the hero's free points among the four attributes, and sends them all at once.</summary>
internal sealed class PointAllocationDialog(GameSystems hub, ITEMBASE scroll) : ItemServicePart(hub)
{
    private static readonly string[] labels = [Txt.StatCheRyuk, Txt.StatMinChub, Txt.StatGenGol, Txt.StatSimMek];

    private readonly int[] amounts = new int[labels.Length];

    /// <summary>
    /// With 10 free points and 3 and 2 assigned, 5 remain.
    /// </summary>
    private int Remaining => (int)(Session?.LevelUpPoint ?? 0) - amounts.Sum();

    public void Draw()
    {
        if (Blocked() || At(scroll.Position) != scroll) return;
        var values = labels.Select((label, i) => ($"{label}  +{amounts[i]}", (Action)(() => AskAmount(i))));
        Menu($"จัดสรรแต้ม · เหลือ {Remaining}", [.. values, ("ล้างค่าที่เลือก", Clear), ("ยืนยัน", Send)]);
    }

    private void AskAmount(int value)
    {
        // Points already on this attribute can be assigned again: with 5 remaining and 3 here, up
        // to 8 fit.
        var room = Remaining + amounts[value];
        if (room < 1) Draw();
        else Ui.AskCount(labels[value], room, Math.Max(1, amounts[value]), Set, Draw);

        void Set(int amount)
        {
            // Replaces the former amount and doesn't add to it.
            amounts[value] = amount;
            Draw();
        }
    }

    private void Clear()
    {
        Array.Clear(amounts);
        Draw();
    }

    private void Send()
    {
        if (!Items.AllocatePoints(scroll, amounts)) Notice("กรุณาตรวจจำนวนแต้มที่จัดสรร");
    }
}
