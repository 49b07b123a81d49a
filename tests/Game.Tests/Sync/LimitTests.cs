/*
 * Lowers the shared cap on table entries to three, then sends five chat signals of each of two
 * kinds to see what full tables hold. The cap is static, so Dispose puts the old value back for
 * other tests.
 */
using VQ.Net;
using VQ.Net.Tests;

namespace VQ.Game.Tests.Sync;

/// <summary>Tables that are filled by signals in chat lines have a limit.</summary>
public sealed class LimitTests : GameTest
{
    private readonly int most = BoundedCollections.MaxEntries;

    public override void Dispose()
    {
        BoundedCollections.MaxEntries = most;
        base.Dispose();
    }

    [Fact]
    public void Signals_in_chat_lines_fill_no_table_without_end()
    {
        BoundedCollections.MaxEntries = 3;
        EnterWorld();
        var maps = new PartyMaps();
        maps.Bind(Client);
        for (var i = 1u; i <= 5; i++)
        {
            Tell(MP.CHAT, P.MP_CHAT_PARTY, new MSG_CHAT_WITH_SENDERID { dwSenderID = i, Msg = $"{ChatMarks.PartyMap}17|0|2" });
            NameTagFiller.MarryHeartSignal($"@MRHT@limit {i}|2");
        }
        // The party table keeps its first three senders; the fourth and fifth read as map 0.
        Assert.Equal([17, 17, 17, 0, 0], new uint[] { 1, 2, 3, 4, 5 }.Select(member => maps.Of(member).Map));
        Assert.Equal(1, NameTagFiller.HeartOf("limit 5"));
    }
}
