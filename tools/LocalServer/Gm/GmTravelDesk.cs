/*
 * Answers the game-master tool and console when they ask for access, look for a player or move
 * someone. The moving requests work out who goes where and end in Put, which chooses between a
 * teleport within the same place and travel to another. The class also registers the ".gm"
 * command, which lists commands, and an order that sets an account's level.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Opens the game-master tool, finds players, and moves them.</summary>
public sealed class GmTravelDesk(World world)
{
    private const int AskCommands = 240, AskPlayer = 241, Access = 242, Commands = 243;
    private const byte Unknown = 1, Offline = 2; // why a player isn't found
    private const int NameField = 17;
    private const int NamesInLine = 6; // clients show seven lines at once
    private const float Elbows = 90; // cm

    public void Open()
    {
        var gm = world.GameMasters;
        gm.On<MSGBASE>(AskCommands, (master, _) => Admit(master));
        gm.On<MSG_NAME>(AskPlayer, Locate);
        gm.On<MSG_NAME>(P.MP_CHEAT_WHEREIS_SYN, Locate);
        gm.On<MOVE_POS>(P.MP_CHEAT_MOVE_SYN,
            (master, request) => Put(master, master, master.Place!, new(request.cpos.wx, request.cpos.wz)));
        gm.OnBody(P.MP_CHEAT_MOVEUSER_SYN, NameField + 4, MovePlayer);
        gm.OnBody(P.MP_CHEAT_MOVETOCHAR_SYN, NameField, Meet);
        gm.On<MSG_NAME_DWORD2>(P.MP_CHEAT_CHANGEMAP_SYN, ChangeMap);
        gm.AddCommand("gm", "[WORD]", (master, arguments) =>
        {
            // Without a word, the names are listed six to a line. With one, its usage is shown; an
            // unknown name has none and counts as a wrong argument.
            if (arguments.Count > 0) master.Signal(gm.Usage(arguments.Text(0)) ?? throw new InvalidArgumentsException());
            else foreach (var line in gm.Names.Chunk(NamesInLine)) master.Signal(string.Join("  ", line));
        });
        world.Orders.On("gamemaster", (hero, arguments) => hero.Player.Account.UserLevel = arguments.Number<byte>(0));
    }

    private static void Admit(Hero master)
    {
        var level = new MSG_BYTE { dwObjectID = master.Id, bData = master.Player.Account.UserLevel };
        master.Send(MP.CHEAT, Commands, level);
        master.Send(MP.CHEAT, Access, level);
    }

    private void Locate(Hero master, MSG_NAME request)
    {
        // The roster also knows characters who are offline, which lets the refusal tell a wrong
        // name from an absent player.
        var entry = world.Roster.Find(request.Name);
        if (entry?.Hero is not { } found)
        {
            var why = entry == null ? Unknown : Offline;
            master.Send(MP.CHEAT, P.MP_CHEAT_WHEREIS_NACK, new MSG_BYTE { dwObjectID = master.Id, bData = why });
            return;
        }
        master.Send(MP.CHEAT, P.MP_CHEAT_WHEREIS_MAPSERVER_ACK, new RawBody(w =>
        {
            w.U32(master.Id);
            w.U16(found.Map.Number);
            // Channels count from 0 in the world and from 1 in this answer, so channel 0 is sent
            // as 1.
            w.U8((byte)(found.Place!.Channel + 1));
            found.Walk.At(world.Now).ToWire().Write(w);
        }));
    }

    private static void MovePlayer(Hero master, ByteReader request)
    {
        // The name comes first, then X and Z as two bytes each, which makes up the NameField + 4
        // bytes registered in Open.
        if (master.Named(request.Str(NameField)) is { } player) Put(master, player, player.Place!, new(request.U16(), request.U16()));
    }

    // The console sends only the name; the tool adds whether the player comes, or the master goes.
    private void Meet(Hero master, ByteReader request)
    {
        if (master.Named(request.Str(NameField)) is not { } player) return;
        // 0 takes the master to the player, any other number brings the player to the master. The
        // guest goes to where the host is at this moment, even in mid-walk.
        var (guest, host) = request.U32() == 0 ? (master, player) : (player, master);
        Put(master, guest, host.Place!, host.Walk.At(world.Now));
    }

    private void ChangeMap(Hero master, MSG_NAME_DWORD2 request)
    {
        if (master.Named(request.Name) is not { } player) return;
        // The channel counts from 0 here: with 3 channels, 0 to 2 are accepted. Other players are
        // sent only to maps that have a way out, so they can't be stranded; masters may send
        // themselves to any known map.
        if (world.Atlas.Find(request.dwData1) is { } map && request.dwData2 < world.Channels
            && (player == master || world.Atlas.HasWayOut(map)))
            Put(master, player, world.Place(map, (int)request.dwData2), map.Start);
        else master.Report(done: false);
    }

    /// <summary>
    /// Handles three cases. A dead hero stays, and the master is told. In the same place, a free
    /// spot is sought near the wanted one, so that the hero doesn't land in an obstacle or on
    /// someone else. Otherwise the player travels, with the spot passed on as it is. Success isn't
    /// reported here.
    /// </summary>
    private static void Put(Hero master, Hero hero, Place place, Vector2 spot)
    {
        if (hero.Dead) master.Report(done: false);
        else if (hero.Place == place) hero.Teleport(place.Map.Obstacles.Free(spot, free => place.IsFree(free, Elbows, hero)));
        else hero.Player.Travel(place, spot);
    }
}
