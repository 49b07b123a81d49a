using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Where the party's members are. Their clients tell each other, in lines of party chat that are never shown.</summary>
public sealed class PartyMaps
{
    private const double SendEvery = 3, ReplyEvery = 1.5, ReplyAfterSend = 1.1; // s

    private readonly Dictionary<uint, Place> places = [];
    private (Place? Place, uint Roster) announced;
    private double lastSend = double.NegativeInfinity, lastReply = double.NegativeInfinity;

    /// <param name="Channel">From 1; 0 when it isn't known.</param>
    public readonly record struct Place(int Map, int Channel);

    /// <summary>The map is 0 until the member's client has sent it.</summary>
    public Place Of(uint member) => places.GetValueOrDefault(member);

    /// <summary>Whether the member's client has named another map or channel than the hero's.</summary>
    public bool IsElsewhere(uint member, GameClient game)
    {
        var (there, here) = (Of(member), Here(game));
        return there.Map > 0 && (there.Map != here.Map || there.Channel > 0 && here.Channel > 0 && there.Channel != here.Channel);
    }

    internal void Bind(GameClient game)
    {
        Forget();
        game.Chat.PartyMapMarker += (sender, map, ask, channel) => Hear(game, sender, new(map, channel), ask);
    }

    internal void Tick(GameClient game)
    {
        if (game.Dungeon.PartyIdx == 0)
        {
            Forget();
            return;
        }
        var roster = Signature(game.Dungeon);
        var here = Here(game);
        if (roster == 0 || announced == (here, roster) || Clock.Unscaled - lastSend < SendEvery) return;
        Send(game, ask: announced.Place != here);
        announced = (here, roster);
    }

    // The minimap may ask once more after the hero has left the world, and is nowhere.
    private static Place Here(GameClient game) => game.World is { } world ? new(world.MapNum, Math.Max(0, world.Channel + 1)) : default;

    /// <summary>A number that changes when another set of the party's members is online.</summary>
    private static uint Signature(DungeonSession party)
    {
        uint sum = 0;
        for (var slot = 0; slot < PartyMember.Slots; slot++)
        {
            var id = party.PartySlots[slot];
            if (id != 0 && (id == party.HeroId || party.PartyRoster.GetValueOrDefault(id)?.Online == true)) sum += id * 31 + (uint)slot + 1;
        }
        return sum;
    }

    private void Hear(GameClient game, uint sender, Place place, bool asks)
    {
        if (sender == 0) return;
        if (place.Map > 0) places.TryAddBounded(sender, place);
        var now = Clock.Unscaled;
        if (!asks || sender == game.Dungeon.HeroId || now - lastReply <= ReplyEvery || now - lastSend <= ReplyAfterSend) return;
        lastReply = now;
        Send(game, ask: false);
    }

    private void Send(GameClient game, bool ask)
    {
        if (game.World == null || game.Dungeon.PartyIdx == 0) return;
        var here = places[game.World.HeroId] = Here(game);
        game.Chat.TellParty($"{ChatMarks.PartyMap}{here.Map}|{(ask ? 1 : 0)}|{here.Channel}", game.Dungeon.LoggedInMembers());
        lastSend = Clock.Unscaled;
    }

    private void Forget()
    {
        places.Clear();
        announced = default;
    }
}
