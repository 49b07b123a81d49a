/*
 * Feeds PartyMaps the marked chat lines with which party members tell their map and channel, and
 * checks whom it then takes to be elsewhere. A member whose place or channel isn't known does not
 * count as elsewhere.
 */
using VQ.Net;
using VQ.Net.Tests;

namespace VQ.Game.Tests.Sync;

public sealed class PartyMapsTests : GameTest
{
    [Fact]
    public void Members_on_other_maps_and_channels_are_elsewhere()
    {
        EnterWorld();
        var maps = new PartyMaps();
        maps.Bind(Client);
        // The client's channel is one lower than the number in the chat lines, hence the + 1.
        var (map, channel) = (Client.World!.MapNum, Client.World.Channel + 1);
        (int Map, int Channel, bool Elsewhere)[] cases =
            [(map, channel, false), (map, channel + 1, true), (map + 1, channel, true), (map, 0, false)]; // 0: the channel isn't known
        foreach (var (i, (there, on, elsewhere)) in cases.Index())
        {
            var member = (uint)i + 1;
            Tell(MP.CHAT, P.MP_CHAT_PARTY, new MSG_CHAT_WITH_SENDERID { dwSenderID = member, Msg = $"{ChatMarks.PartyMap}{there}|0|{on}" });
            // The index is compared too, so that a failure names its case.
            Assert.Equal((i, elsewhere), (i, maps.IsElsewhere(member, Client)));
        }
        Assert.False(maps.IsElsewhere(99, Client)); // who hasn't told it

        Client.Connect(new LoginTicket { AgentHost = "agent", AgentPort = 1 }); // the hero has left the world
        Assert.True(maps.IsElsewhere(1, Client));
    }
}
