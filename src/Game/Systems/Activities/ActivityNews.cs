using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Feeds the <see cref="ActivityFeed"/> from the chat, and takes the hero into the arena and back.</summary>
public sealed class ActivityNews(GameSystems hub) : Feature(hub)
{
    /// <summary>The HUD shows it.</summary>
    public ActivityFeed Feed { get; } = hub.GameHud?.Feed ?? new();

    /// <summary>How many chat lines markers have given.</summary>
    public int ActivityLines { get; private set; }

    /// <returns>False when nothing was sent.</returns>
    public bool MobaMove(int map) => map >= 1 && Game is { World: { } hero } game
        && game.Send(MP.MOVE, P.MP_MOVE_RECONN_SYN, new MSG_NAME_DWORD2 { dwObjectID = hero.HeroId, dwData1 = (uint)map, dwData2 = 1 });

    protected internal override void Bind(GameClient game)
    {
        Feed.Reset();
        game.Chat.FeatureSignal += OnActivityMarker;
        game.Chat.FeatureSignal += LegacyRight.OnMarker; // calls to the players' tournament and to a rally
        game.Chat.Line += OnActivityText;
    }

    private void OnActivityText(ChatLine line)
    {
        if (line.Class == ChatClass.Operator) Feed.TakeText(line.Text);
    }

    private void OnActivityMarker(string message)
    {
        if (Marker.Parse(message) is not { } marker) return;
        if (Feed.Take(marker.Tag, marker.Body, out var cls) is { Length: > 0 } line)
        {
            Hub.AddLine(cls, line);
            ActivityLines++;
        }
        if (marker.Tag == "MOBAEND") MobaReturn();
    }

    private void MobaReturn()
    {
        var map = Feed.MobaReturnMap >= 1 ? Feed.MobaReturnMap : Feed.MobaPopupMap;
        Feed.MobaReturnMap = 0;
        Feed.MobaPopup = "";
        MobaMove(map);
    }
}
