using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Feeds the <see cref="ActivityFeed"/> from the chat, and takes the hero into the arena and back.</summary>
public sealed class ActivityNews(GameSystems hub) : Feature(hub)
{
    /// <summary>How many chat lines markers have given.</summary>
    public int ActivityLines { get; private set; }

    /// <returns>False when nothing was sent.</returns>
    public bool MobaMove(int map) => map >= 1 && Game is { World: { } hero } game
        && game.Send(MP.MOVE, P.MP_MOVE_RECONN_SYN, new MSG_NAME_DWORD2 { dwObjectID = hero.HeroId, dwData1 = (uint)map, dwData2 = 1 });

    protected internal override void Bind(GameClient game)
    {
        ActivityFeed.Reset();
        game.Chat.FeatureSignal += OnActivityMarker;
        game.Chat.Line += OnActivityText;
    }

    private static void OnActivityText(ChatLine line)
    {
        if (line.Class == ChatClass.Operator) ActivityFeed.TakeText(line.Text);
    }

    private void OnActivityMarker(string message)
    {
        if (Marker.Parse(message) is not { } marker) return;
        if (ActivityFeed.Take(marker.Tag, marker.Body, out var cls) is { Length: > 0 } line)
        {
            Hub.AddLine(cls, line);
            ActivityLines++;
        }
        if (marker.Tag == "MOBAEND") MobaReturn();
    }

    private void MobaReturn()
    {
        var map = ActivityFeed.MobaReturnMap >= 1 ? ActivityFeed.MobaReturnMap : ActivityFeed.MobaPopupMap;
        ActivityFeed.MobaReturnMap = 0;
        ActivityFeed.MobaPopup = "";
        MobaMove(map);
    }
}
