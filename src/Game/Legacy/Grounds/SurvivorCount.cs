using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>How many are still alive in the arena, and who has won. It stands where the minimap would.</summary>
internal sealed class SurvivorCount(LegacyKit kit) : LegacyWindow(kit)
{
    private const string Alive = "SVV_ALIVECOUNTER", Winner = "SVV_WINNERNAME";
    private const int NoWinner = 484;
    private const float PcWidth = 1024, PcHeight = 768;

    private readonly MiniMapHider miniMap = new();

    protected override string Document => BattleOverlay.Document;

    public void Begin()
    {
        if (Show()) miniMap.Take();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var place = layout.Point(0);
        var session = LegacyKit.Game?.Survival;
        // The PC's screen lies in the middle of this one. On a portrait screen it begins at the icons, which must stay free.
        var above = Kit.Root.Portrait ? 0 : (Kit.Root.LayoutHeight / Kit.Scale(layout) - PcHeight) / 2;
        var win = Kit.FrameScreen(layout, Document, null, PcWidth - place.X - place.Width, top: Math.Max(0, place.Y + above));
        Statics(layout, win, skip: [Alive, Winner]);
        Value(layout, win, Alive, $"{session?.AliveCount ?? 0:00}");
        LocalizedLabel.Preserve(Value(layout, win, Winner, session?.WinnerName ?? ItemDb.Msg(NoWinner)), session?.WinnerName != null);
        return win;
    }

    protected override void OnHidden() => miniMap.Release();
}
