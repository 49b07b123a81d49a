/*
 * Counts requests by whether they were sent, so failed attempts leave the totals alone.
 */
namespace VQ.Game.Systems;

/// <summary>How many item requests went out. Test runs read them.</summary>
public sealed class ItemRequestCounters
{
    public int UseRequests { get; private set; }

    public int MoveRequests { get; private set; }

    public int BooksUsed { get; private set; }

    /// <summary>
    /// Returns its argument, so a caller can wrap a request and still use the result.
    /// </summary>
    public bool CountUse(bool sent)
    {
        if (sent) UseRequests++;
        return sent;
    }

    public bool CountMove(bool sent)
    {
        if (sent) MoveRequests++;
        return sent;
    }

    /// <summary>
    /// A book also counts as a use.
    /// </summary>
    public void CountBook(bool sent)
    {
        if (CountUse(sent)) BooksUsed++;
    }
}
