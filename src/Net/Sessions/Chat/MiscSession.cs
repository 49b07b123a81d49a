using System.Security.Cryptography;

namespace VQ.Net;

/// <summary>Small server notices: weather, options, light-foot, item limits, the results of duels.</summary>
public sealed class MiscSession(GameClient game) : GameSession(game)
{
    public const int WeatherNone = 0, WeatherSnow = 1, WeatherFlower = 2, WeatherMax = 3;

    private const int DuelWon = 655;
    private static readonly int[] weatherMessages = [587, 585, 2661];

    /// <summary>A chat line: <see cref="Text"/> when it is set, else a numbered message.</summary>
    public sealed class Line
    {
        public int Class;
        public int Msg;
        public object[] Args = [];
        public string? Text;
    }

    /// <summary>For the game layer, which empties it once a frame.</summary>
    public readonly Queue<Line> Lines = new();

    /// <summary>What the server wants to fall from the sky.</summary>
    public int Weather { get; set; }
    public int Version { get; private set; }

    public void Say(int cls, int msg, params object[] args) => Push(new Line { Class = cls, Msg = msg, Args = args });

    public void SayText(int cls, string text) => Push(new Line { Class = cls, Text = text });

    public string? Name(uint id) => Game.World?.NameOf(id);

    /// <param name="flags">One bit for each kind of contact by other players that the server should block.</param>
    public bool SetOptions(ushort flags) =>
        InWorld && Game.Send(MP.OPTION, P.MP_OPTION_SET_SYN, new MSG_WORD { dwObjectID = HeroId, wData = flags });

    /// <summary>Draws a ticket for one top-up, and tells the server its digest.</summary>
    /// <returns>The ticket in hexadecimal digits, a secret; null when the message didn't go out.</returns>
    public string? AnnouncePayment(byte channel)
    {
        var ticket = RandomNumberGenerator.GetBytes(PaymentTicket.DigestSize);
        var announcement = new PaymentTicket { dwObjectID = HeroId, Channel = channel, Digest = SHA256.HashData(ticket) };
        return InWorld && Game.Send(MP.EXCHANGE, PaymentTicket.Protocol, announcement) ? Convert.ToHexStringLower(ticket) : null;
    }

    public bool Receive(Packet p)
    {
        if (Game.World is not { Hero: { } hero } world || p.Length < Framing.BaseSize) return false;
        var body = p.Body();
        body.U32();
        switch (p.Category, p.Protocol)
        {
            case (MP.SIGNAL, P.MP_SIGNAL_ONEUSER or P.MP_SIGNAL_SYSTEM or P.MP_SIGNAL_BATTLE):
                return true;
            case (MP.SIGNAL, P.MP_SIGNAL_VIMU_RESULT):
                if (Name(body.U32()) is { } winner && Name(body.U32()) is { } loser) Say(ChatClass.SysMsg, DuelWon, winner, loser, winner);
                return true;
            case (MP.KYUNGGONG, P.MP_KYUNGGONG_CHANGE_NOTIFY):
                hero.HeroTotalInfo.KyungGongGrade = body.U16();
                Version++;
                return true;
            case (MP.OPTION, P.MP_OPTION_AVATARVIEW):
                var player = body.U32();
                world.Find(player)?.Character?.TotalInfo.bNoAvatarView = body.Bool();
                Game.Items.RaiseAppearanceChanged(player);
                Version++;
                return true;
            case (MP.WEATHER, P.MP_WEATHER_STATE):
                SetWeather(body.U16());
                return true;
            case (MP.ITEMLIMIT, P.MP_ITEMLIMIT_FULL_TO_CLIENT):
                var item = body.U32();
                SayText(ChatClass.ItemLimit, Game.Lookups.Items.ItemNameOf((int)item) is { Length: > 0 } name ? name : $"[{item}]");
                return true;
            default:
                return false;
        }
    }

    private void SetWeather(int weather)
    {
        if (weather >= WeatherMax) return;
        if (weather != Weather) Say(ChatClass.Operator, weatherMessages[weather]);
        Weather = weather;
        Version++;
    }

    private void Push(Line line)
    {
        Lines.EnqueueDroppingOldest(line);
        Version++;
    }
}
