namespace VQ.Net;

/// <summary>Small server notices: weather, options, light-foot, item limits.</summary>
public sealed class MiscSession(GameClient game) : GameSession(game)
{
    public const int WeatherNone = 0, WeatherSnow = 1, WeatherFlower = 2;

    /// <summary>What the server wants to fall from the sky.</summary>
    public int Weather { get; set; }

    public bool Receive(Packet p)
    {
        if (!p.Is(MP.WEATHER, P.MP_WEATHER_STATE)) return false;
        int state = p.Read(new MSG_WORD()).wData;
        if (state <= WeatherFlower) Weather = state;
        return true;
    }
}
