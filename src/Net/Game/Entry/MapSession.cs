namespace VQ.Net;

/// <summary>Where the hero is, and its way there: into the world with the character chosen, then from map to map.</summary>
internal sealed class MapSession(GameClient game) : GameSession(game)
{
    private const uint MoveByItem = 1;
    private const int ItemAnswerMs = 12_000; // for the channels of the map that an item leads to
    private const int MapChangeLength = MSG_DWORD.Length; // object id and map; two bytes more name the channel

    private readonly PendingRequest<MapChange> change = new(game.PendingRequests, "another map", blocksDeal: true);
    private readonly PendingRequest<MSG_DWORD2> channels = new(game.PendingRequests, "the channels of another map", blocksDeal: true);
    private bool specialMapAsked;   // the last entry that was asked for is one to a special map

    public event Action? SelectRefused;
    public event Action<WorldSession>? Entered;
    public event Action? EntryRefused;
    public event Action? GridReady;
    public event Action? ChangeRefused;
    public event Action? ChannelsTimedOut;

    /// <param name="Point">The destination that the item used for the map change gives; 0 for none.</param>
    private sealed record MapChange(int Map, int Channel, uint Point);

    // Until a special map is granted, the hero still stands on the old one.
    private bool AwaitsSpecialMap => specialMapAsked && Game.State == GameState.EnteringWorld;

    /// <summary>The character last selected.</summary>
    public uint CharacterId { get; private set; }
    public int MapNum { get; private set; }
    /// <summary>From 0.</summary>
    public int Channel { get; set; }

    /// <param name="channel">Channel number, counted from 0.</param>
    public void SelectCharacter(uint characterId, int channel)
    {
        if (!Game.Require(GameState.CharacterSelect, nameof(SelectCharacter))) return;
        var m = new MSG_WORD { dwObjectID = characterId, wData = (ushort)channel };
        if (!Game.Send(MP.USERCONN, P.MP_USERCONN_CHARACTERSELECT_SYN, m)) return;
        CharacterId = characterId;
        Channel = channel;
        StopWaiting();
        Game.Await(GameState.WaitCharacterSelect);
    }

    /// <param name="channel">Channel number, counted from 0; null for the current channel.</param>
    /// <param name="itemPoint">The destination that the item used for the map change gives.</param>
    public void ChangeMap(int mapNum, uint itemIdx, uint itemPos, uint state, int? channel, uint itemPoint)
    {
        if (!Game.Require(GameState.InWorld, nameof(ChangeMap))) return;
        var to = channel ?? Channel;
        if (to is < 0 or >= ProtoConst.MAX_CHANNEL_NUM) return;
        if (change.Waiting) return;

        var m = new MSG_DWORD5
        {
            dwObjectID = HeroId,
            dwData1 = (uint)mapNum,
            dwData2 = itemIdx,
            dwData3 = itemPos,
            dwData4 = state,
            dwData5 = (uint)to + 1, // this message counts channels from 1
        };
        if (!Game.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN, m)) return;
        change.Begin(new(mapNum, to, state == MoveByItem ? itemPoint : 0), Game.ReplyTimeoutMs);
    }

    /// <summary>Asks which channels there are beyond a gate, or where an item leads.</summary>
    public bool AskChannels(uint map, uint state)
    {
        var request = new MSG_DWORD2 { dwObjectID = HeroId, dwData1 = map, dwData2 = state };
        if (!InWorld || !Game.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_SYN, request)) return false;
        channels.Begin(request, state == MoveByItem ? ItemAnswerMs : PendingRequests.AnswerMs, _ => ChannelsTimedOut?.Invoke());
        return true;
    }

    /// <summary>
    /// Asks for a map that a feature leads to. The server answers with a map change, with the hero's data at once, or with
    /// a refusal that leaves the hero where it is.
    /// </summary>
    public void AskSpecialMap(int map, int category, int protocol, MSGBASE body)
    {
        if (!InWorld) return;
        body.dwObjectID = HeroId;
        if (!Game.Send(category, protocol, body)) return;
        StopWaiting(); // the answer to an earlier request would lead to the wrong point or channel
        MapNum = map;
        Game.Await(GameState.EnteringWorld);
        specialMapAsked = true;
    }

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_USERCONN_CHARACTERSELECT_ACK: OnCharacterSelected(p); return true;
            case P.MP_USERCONN_CHARACTERSELECT_NACK: OnCharacterSelectRefused(); return true;
            case P.MP_USERCONN_GAMEIN_ACK: OnGameIn(p); return true;
            case P.MP_USERCONN_GAMEIN_NACK: OnGameInRefused(); return true;
            case P.MP_USERCONN_GRIDINIT: OnGridInit(); return true;
            case P.MP_USERCONN_MAPDESC: OnMapDesc(p.Read(new MSG_WORD2())); return true;
            case P.MP_USERCONN_CHANGEMAP_ACK or P.MP_USERCONN_CHEAT_CHANGEMAP_ACK: return OnMapChange(p);
            case P.MP_USERCONN_CHANGEMAP_NACK: OnMapChangeRefused(); return true;
            // The world mirror shows them, unless they come too late.
            case P.MP_USERCONN_CHANGEMAP_CHANNELINFO_ACK or P.MP_USERCONN_CHANGEMAP_CHANNELINFO_NACK: return channels.Complete() == null;
            default: return false;
        }
    }

    private void OnCharacterSelected(Packet p)
    {
        MapNum = p.Read(new MSG_BYTE()).bData;
        if (Game.State == GameState.WaitCharacterSelect) RequestGameIn();
    }

    private void OnCharacterSelectRefused()
    {
        if (Game.State != GameState.WaitCharacterSelect) return;
        Game.Settle(GameState.CharacterSelect);
        SelectRefused?.Invoke();
    }

    private void RequestGameIn() => SendGameIn(P.MP_USERCONN_GAMEIN_SYN, new MSG_DWORD3
    {
        dwObjectID = CharacterId,
        dwData1 = (uint)Channel,
        dwData2 = (uint)MapNum,
    });

    private void SendGameIn(int protocol, MSGBASE body)
    {
        Game.Send(MP.USERCONN, protocol, body);
        specialMapAsked = false;
        Game.Await(GameState.EnteringWorld);
    }

    private void OnGameIn(Packet p)
    {
        var hero = p.Read(new SEND_HERO_TOTALINFO());
        if (Game.World == null && IsSomebodyElse(hero.BaseObjectInfo))
        {
            Game.FailAndClose(GameClient.OtherCipher, LinkFailure.OtherCipher);
            return;
        }
        Game.LeaveMap();
        var world = Game.World ?? new WorldSession();
        if (Game.Connection.Trace != null) TraceWallet(world, hero);

        world.SetHero(hero, p, MapNum, Channel);
        Game.EnterWorld(world, hero);
        if (world.HeroId != 0) CharacterId = world.HeroId;
        Game.Settle(GameState.InWorld);
        Game.Friend.LogInNotify();
        Entered?.Invoke(world);
    }

    // A message's check byte is that of the enciphered bytes, so it is right for any cipher. But the list has named the chosen
    // character while nothing was enciphered yet. A server may show another name in the world, with a tag for example, so the name
    // alone proves nothing while it can be read.
    private bool IsSomebodyElse(BASEOBJECT_INFO hero) =>
        Game.Characters?.BaseObjectInfo.FirstOrDefault(listed => listed.dwObjectID == CharacterId) is { ObjectName: not "" } chosen
        && hero.ObjectName != "" && hero.ObjectName != chosen.ObjectName
        && (hero.dwObjectID != CharacterId || !hero.ObjectName.All(Tis620.IsText));

    // Logs it when the amount of gold has changed during a map change.
    private void TraceWallet(WorldSession world, SEND_HERO_TOTALINFO hero)
    {
        uint id = hero.BaseObjectInfo.dwObjectID, gold = hero.HeroTotalInfo.GoldMoney;
        if (world.HeroId == 0 || world.HeroId != id || world.GoldMoney == gold) return;
        Game.Connection.Log($"GAMEIN wallet hero={id} map={world.MapNum}->{MapNum} gold={world.GoldMoney}->{gold}");
    }

    private void OnGameInRefused()
    {
        if (Game.State == GameState.EnteringWorld)
        {
            if (Game.World != null && !specialMapAsked)
            {
                // The hero has already left the old map, so there is no map to return to.
                Game.FailAndClose("the server refused a map that it had granted");
                return;
            }
            if (Game.World != null) StayInWorld(Game.World);
            else Game.Settle(GameState.CharacterSelect);
        }
        EntryRefused?.Invoke();
    }

    // The hero has not left: what was asked for is not where it is.
    private void StayInWorld(WorldSession world)
    {
        MapNum = world.MapNum;
        Channel = world.Channel;
        Game.Settle(GameState.InWorld);
    }

    private void OnGridInit()
    {
        Game.World?.GridReady = true;
        GridReady?.Invoke();
    }

    private void OnMapDesc(MSG_WORD2 m)
    {
        if (Game.World == null) return;
        Game.World.IsVillage = m.wData1 != 0;
        Game.Pk.OnMapDesc(m.wData2 != 0);
    }

    private bool OnMapChange(Packet p)
    {
        if (p.Length < MapChangeLength) return false;
        var body = p.AfterObject();
        var map = body.I32();
        int channel = body.U16();
        var named = p.Length == MapChangeLength + 2 && channel < ProtoConst.MAX_CHANNEL_NUM;
        var asked = change.Request ?? change.CompleteMatching(late => late.Map == map);

        LeaveForMap(map, named ? channel : asked?.Channel);
        if (asked is not { Point: var point and > 0 })
        {
            RequestGameIn();
            return true;
        }
        SendGameIn(P.MP_USERCONN_GAMEINPOS_SYN, new MSG_DWORD2
        {
            dwObjectID = CharacterId,
            dwData1 = (uint)Channel,
            dwData2 = point,
        });
        return true;
    }

    /// <summary>Changes to a map that the server has already granted, after a game master's command.</summary>
    public void EnterGrantedMap(int map)
    {
        LeaveForMap(map);
        RequestGameIn();
    }

    /// <param name="channel">Null keeps the channel that was requested, if any.</param>
    private void LeaveForMap(int map, int? channel = null)
    {
        Channel = channel ?? change.Request?.Channel ?? Channel;
        change.Complete();
        MapNum = map;
        Game.World?.Objects.Clear();
    }

    /// <summary>
    /// Called with every message before the other sessions. A refusal to enter a special map comes in the category of the feature
    /// that the map belongs to; its session still receives the message, and may tell the player why.
    /// </summary>
    /// <returns>True when the message was such a refusal.</returns>
    public bool OnRefusal(Packet p)
    {
        if (!AwaitsSpecialMap || !RefusesSpecialMap(p)) return false;
        OnMapChangeRefused();
        return true;
    }

    private static bool RefusesSpecialMap(Packet p) => p.Category switch
    {
        MP.SURYUN => p.Protocol is P.MP_SURYUN_ENTER_NACK or P.MP_SURYUN_LEAVE_NACK,
        MP.GTOURNAMENT => p.Protocol is P.MP_GTOURNAMENT_OBSERVERJOIN_NACK or P.MP_GTOURNAMENT_BATTLEJOIN_NACK,
        MP.SIEGEWAR => p.Protocol is P.MP_SIEGEWAR_BATTLEJOIN_NACK or P.MP_SIEGEWAR_OBSERVERJOIN_NACK,
        MP.INSDUNGEON => p.Protocol is P.MP_INSDUNGEON_ENTER_NACK,
        _ => false,
    };

    private void OnMapChangeRefused()
    {
        StopWaiting();
        ChangeRefused?.Invoke();
    }

    /// <summary>Ends the wait for the answer to a map change.</summary>
    public void StopWaiting()
    {
        change.Complete();
        if (AwaitsSpecialMap && Game.World != null) StayInWorld(Game.World);
    }
}
