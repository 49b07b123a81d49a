/*
 * Keeps a castle's tax rate, the guild that holds it and the money earned, and exchanges the
 * messages about them. ChangeTaxSyn, GetMoneySyn and Ask send requests, and Receive takes the
 * replies, updates the fields and hands chat lines and events to siege. CheckProfit tests a change
 * against the stored values, but the sending methods don't call it, so a caller has to do so
 * first.
 */
using Kind = VQ.Net.SiegeWarSession.EventKind;

namespace VQ.Net;

/// <summary>The castle's tax on what NPCs buy and sell, and the money that it has brought its holder.</summary>
public sealed class CastleProfit(SiegeWarSession siege, GameClient game)
{
    public const uint NotProfit = 0, NotProfitGuild = 1, NotProfitGuildMaster = 2, NoTaxRate = 3, NoTime = 4, NoMoney = 5;
    public const int ChangeTax = 0, Withdraw = 1, HighestRate = 5;

    /// <summary>
    /// The 12 bytes are the three numbers that ReadInfo takes: guild, rate and money. The name is
    /// added to them.
    /// </summary>
    private const int InfoBytes = 12 + GuildWire.Name;
    private const int NoHolder = 1021, NotHolder = 1023, NotItsMaster = 1024, BadRate = 1025, BadSum = 1028;

    /// <summary>0 for none.</summary>
    public uint ProfitGuild { get; private set; }
    public string ProfitGuildName { get; private set; } = "";
    public uint ProfitMoney { get; private set; }

    /// <summary>Per cent.</summary>
    public int TaxRate { get; set; }

    public bool ChangeTaxSyn(int rate) => Send(P.MP_SIEGEWAR_PROFIT_CHANGE_TEXRATE_SYN, new MSG_INT { nData = rate });

    public bool GetMoneySyn(uint money) => Send(P.MP_SIEGEWAR_PROFIT_GETMONEY_SYN, new MSG_DWORD { dwData = money });

    /// <summary>Whether the hero may do this. If not, the chat says why.</summary>
    public bool CheckProfit(int type, int rate, uint money)
    {
        // The first failing test decides the message: sum or rate, then guild, then master. A
        // withdrawal may take exactly ProfitMoney but not 0, and a rate must lie between 0 and 5
        // and differ from the present one.
        var refusal = type == Withdraw && (money == 0 || money > ProfitMoney) ? BadSum
            : type == ChangeTax && (rate is < 0 or > HighestRate || rate == TaxRate) ? BadRate
            : siege.HeroGuild != ProfitGuild ? NotHolder
            : siege.HeroMaster ? 0 : NotItsMaster;
        siege.Chat(refusal);
        return refusal == 0;
    }

    /// <summary>
    /// Multiplies as ulong, because 2,000,000,000 at 5 per cent passes through 10,000,000,000, too
    /// much for a uint, before it becomes 100,000,000. Fractions are dropped: 99 at 1 per cent
    /// gives 0.
    /// </summary>
    internal uint Tax(uint money) => (uint)((ulong)money * (uint)TaxRate / 100);

    internal bool Ask()
    {
        // Without a holder there is nothing to ask the server, so the deal is closed here and the
        // chat says why.
        if (ProfitGuild != 0) return Send(P.MP_SIEGEWAR_PROFIT_INFO_SYN, new MSGBASE());
        siege.Push(Kind.EndDeal);
        siege.Chat(NoHolder);
        return false;
    }

    internal bool Receive(int protocol, ByteReader r)
    {
        // The messages below start with a four-byte number, so anything shorter is refused first.
        if (r.Remaining < sizeof(uint)) return false;
        switch (protocol)
        {
            // A body too short for ReadInfo fails the guard, falls to the default case and returns
            // false.
            case P.MP_SIEGEWAR_PROFIT_INFO when r.Remaining >= InfoBytes:
                ReadInfo(r);
                if (ProfitGuild != 0) siege.Chat(1020, ProfitGuildName, TaxRate);
                else Forget();
                break;
            case P.MP_SIEGEWAR_PROFIT_INFO_ACK when r.Remaining >= InfoBytes:
                ReadInfo(r);
                siege.Push(Kind.Profit);
                break;
            case P.MP_SIEGEWAR_PROFIT_INFO_NACK:
                siege.Push(Kind.EndDeal);
                siege.Chat(r.U32() switch { NotProfit => NoHolder, NotProfitGuild => 726, _ => 0 });
                break;
            case P.MP_SIEGEWAR_PROFIT_CHANGE_TEXRATE_ACK:
                // The rate comes from the reply, since ChangeTaxSyn leaves TaxRate as it was.
                TaxRate = r.I32();
                siege.Chat(1022, TaxRate);
                break;
            // The reads run from left to right: first the code, then the packed date.
            case P.MP_SIEGEWAR_PROFIT_CHANGE_TEXRATE_NACK: OnTaxRefused(r.U32(), new(r.U32())); break;
            case P.MP_SIEGEWAR_PROFIT_GETMONEY_ACK: siege.Chat(1027, r.U32()); break;
            case P.MP_SIEGEWAR_PROFIT_GETMONEY_NACK:
                var code = r.U32();
                siege.Chat(code == NoMoney ? BadSum : RefusalMessage(code));
                break;
            default: return false;
        }
        return true;
    }

    private static int RefusalMessage(uint code) =>
        code switch { NotProfit => NoHolder, NotProfitGuild => NotHolder, NotProfitGuildMaster => NotItsMaster, _ => 0 };

    private void OnTaxRefused(uint code, PackedDate next)
    {
        // The date is shown only for NoTime; the other codes ignore it.
        if (code == NoTime) siege.Chat(1026, next.Year, next.Month, next.Day, next.Hour, next.Minute);
        else siege.Chat(code == NoTaxRate ? BadRate : RefusalMessage(code));
    }

    /// <summary>
    /// The order of the reads is the layout of the message and can't be changed.
    /// </summary>
    private void ReadInfo(ByteReader r)
    {
        ProfitGuild = r.U32();
        ProfitGuildName = r.Str(GuildWire.Name);
        TaxRate = r.I32();
        ProfitMoney = r.U32();
    }

    /// <summary>
    /// Called when ReadInfo has just set ProfitGuild to 0, so that the rest doesn't keep values
    /// without a holder.
    /// </summary>
    private void Forget()
    {
        ProfitGuildName = "";
        TaxRate = 0;
        ProfitMoney = 0;
    }

    private bool Send(int protocol, MSGBASE request)
    {
        request.dwObjectID = siege.HeroId;
        return game.InWorld && game.Send(MP.SIEGEWAR_PROFIT, protocol, request);
    }
}
