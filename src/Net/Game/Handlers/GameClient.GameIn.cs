namespace VQ.Net;

// Into the world: the hero's data, and what the server says about the map.
public sealed partial class GameClient
{
    /// <summary>Returns to character selection that the server has granted.</summary>
    public int BackToSelectAcks { get; private set; }

    private void RequestGameIn()
    {
        _conn.Send(MP.USERCONN, P.MP_USERCONN_GAMEIN_SYN, new MSG_DWORD3
        {
            dwObjectID = _selectedCharId,
            dwData1 = (uint)_channel,
            dwData2 = (uint)_mapNum,
        });
        Await(GameState.EnteringWorld);
    }

    private void OnGameIn(Packet p)
    {
        var hero = p.Read(new SEND_HERO_TOTALINFO());
        var world = World ?? new WorldSession();
        if (_conn.Trace != null) TraceWallet(world, hero);

        world.SetHero(hero, p, _mapNum, _channel);
        world.Items = Items;
        World = world;
        LoadSessions(hero);

        if (world.HeroId != 0) _selectedCharId = world.HeroId;
        Settle(GameState.InWorld);
        Friend.LogInNotify();
        EnteredWorld?.Invoke(world);
    }

    // Gold that changes on the way between two maps is worth a line.
    private void TraceWallet(WorldSession world, SEND_HERO_TOTALINFO hero)
    {
        uint id = hero.BaseObjectInfo.dwObjectID, gold = hero.HeroTotalInfo.GoldMoney;
        if (world.HeroId == 0 || world.HeroId != id || world.GoldMoney == gold) return;
        _conn.Log($"GAMEIN wallet hero={id} map={world.MapNum}->{_mapNum} gold={world.GoldMoney}->{gold}");
    }

    private void OnGameInRefused()
    {
        if (State == GameState.EnteringWorld)
        {
            if (World != null) StayInWorld(World);
            else Settle(GameState.CharacterSelect);
        }
        EnterWorldFailed?.Invoke();
    }

    // The hero has not left: what was asked for is not where it is.
    private void StayInWorld(WorldSession world)
    {
        _mapNum = world.MapNum;
        _channel = world.Channel;
        Settle(GameState.InWorld);
    }

    private void OnBackToSelectRefused()
    {
        if (State == GameState.WaitCharacterList && World != null) Settle(GameState.InWorld);
        BackToSelectRefused?.Invoke();
    }

    private void OnGridInit()
    {
        World?.GridReady = true;
        GridReady?.Invoke();
    }

    private void OnMapDesc(MSG_WORD2 m)
    {
        if (World == null) return;
        World.IsVillage = m.wData1 != 0;
        Pk.OnMapDesc(m.wData2 != 0);
    }

    private void OnServerTime(Packet p)
    {
        if (p.Length < 121) return;
        var body = p.Body();
        body.Skip(4); // object id
        ServerTime64 = body.I64();
        ServerTimeAt = NetClock.Now();
    }
}
