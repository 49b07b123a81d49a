namespace VQ.Net;

/// <summary>A fallen member calls another for help.</summary>
public sealed class GuildSos : GuildPart
{
    private const uint MayCome = 1;

    internal GuildSos(GuildSession guild, GameClient game) : base(guild, game)
    {
        On(P.MP_GUILD_SOS_SEND_ACK, MSG_DWORD.Length, body => Guild.Chat(1643, Guild.MemberName(body.U32())));
        On(P.MP_GUILD_SOS_SEND_DIE_CHECK, MSG_DWORD.Length, OnChecked);
        Guild.AddHandler(P.MP_GUILD_SOS_SEND_ALRAM_ACK, 125, OnCalled);
        On(P.MP_GUILD_SOS_SEND_ALRAM_NACK, MSG_DWORD.Length, OnRefused);
        On(P.MP_GUILD_SOS_SEND_CLOSE, () => Closes++);
        On(P.MP_GUILD_SOS_SEND_NO, MSG_DWORD.Length, body => Guild.Chat(1637, Guild.MemberName(body.U32())));
    }

    /// <summary>Id of the member who calls the hero; 0 for none.</summary>
    public uint DieMember { get; private set; }
    public uint TargetMap { get; private set; }

    /// <summary>In cm: x in the high half, z in the low.</summary>
    public uint TargetPos { get; private set; }

    /// <summary>-1 for none.</summary>
    public int Channel { get; private set; } = -1;

    /// <summary>The hero has agreed to come, and the server has confirmed that the caller is still dead.</summary>
    public bool Requested { get; private set; }

    /// <summary>How often the server has ended a call of the hero's.</summary>
    public int Closes { get; private set; }

    public bool Ask(uint member, uint map, uint point, uint channel) =>
        Guild.Send(P.MP_GUILD_SOS_SEND_SYN, new MSG_DWORD4 { dwData1 = member, dwData2 = map, dwData3 = point, dwData4 = channel });

    public bool Cancel() => Guild.Send(P.MP_GUILD_SOS_SEND_CANCEL, new MSGBASE());

    public void Answer(bool yes)
    {
        Guild.Send(yes ? P.MP_GUILD_SOS_SEND_DIE_CHECK : P.MP_GUILD_SOS_SEND_NO, new MSG_DWORD { dwData = DieMember });
        if (!yes) Forget();
    }

    /// <summary>Clears the request, because the hero is on the way to the caller.</summary>
    public void OnTravelStarted()
    {
        Requested = false;
        TargetMap = 0;
    }

    internal void Load() => Requested = false;

    private void Forget()
    {
        DieMember = TargetMap = TargetPos = 0;
        Channel = -1;
    }

    private void OnCalled(Packet p)
    {
        var call = p.Read(new MSG_DWORD4());
        DieMember = call.dwObjectID;
        TargetMap = call.dwData2;
        TargetPos = call.dwData3;
        Channel = (int)call.dwData4;
        Guild.Push(GuildSession.EventKind.SosAsk, 1634, new MapNameArg((int)TargetMap), Guild.MemberName(DieMember));
    }

    private void OnChecked(ByteReader body)
    {
        if (body.U32() == MayCome)
        {
            DieMember = 0;
            Requested = true;
            return;
        }
        Guild.Chat(1636);
        Forget();
    }

    private void OnRefused(ByteReader body)
    {
        var msg = body.U32() switch { 1 => 1635, 2 => 1632, 3 => 1631, _ => 0 };
        if (msg != 0) Guild.Chat(msg);
    }
}
