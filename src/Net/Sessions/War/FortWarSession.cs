namespace VQ.Net;

/// <summary>The war for the forts, and the tax of the fort that a map belongs to.</summary>
public sealed class FortWarSession(GameClient game) : GameSession(game)
{
    /// <summary>The fort that the present map belongs to, 0 for none.</summary>
    public uint RelationFortIdx;
    /// <summary>In hundredths of a per cent.</summary>
    public uint TaxRate;
    public bool WarStart;
    /// <summary>The hero is engraving a seal.</summary>
    public bool HeroEngraveState;
    public int Version { get; private set; }

    public uint TaxForBuy(uint money) => RelationFortIdx == 0 ? money : money + Tax(money);
    public uint TaxForSell(uint money) => RelationFortIdx == 0 ? money : money - Tax(money);

    // In single precision, as the server reckons.
    private uint Tax(uint money) => (uint)((float)money * TaxRate / 10000f);

    public void Init()
    {
        RelationFortIdx = 0;
        TaxRate = 0;
        WarStart = false;
        HeroEngraveState = false;
        Version++;
    }

    public bool AskFortWare(int fort) =>
        InWorld && Game.Send(MP.FORTWAR, P.MP_FORTWAR_WAREHOUSE_INFO_SYN, new MSG_INT { dwObjectID = HeroId, nData = fort });

    public bool AskSiegeWare() => InWorld && Game.Send(MP.FORTWAR, P.MP_FORTWAR_SIEGEWAREHOUSE_INFO_SYN, new MSGBASE(HeroId));

    public bool Receive(Packet p) => false;
}
