using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Windows;

namespace VQ.Game.Flow;

/// <summary>The pictures that take longer to decode than a frame has. They are begun behind the loading screen.</summary>
internal static class LargePictures
{
    private static readonly string[] dialogs = [ItemViews.Document, BotDialog.Name, JournalWindow.Name, FormationWindow.Name];
    private static readonly string[] wideSkins = ["hud", "skill", "inventory"];

    /// <param name="map">The map that is being loaded.</param>
    public static void Preload(int map)
    {
        MapAtlas.Prefetch(map);
        Resources.Prefetch(MallPage.Mountains);
        foreach (var dialog in dialogs) LegacyLayout.Prefetch(dialog);
        if (Ui.Root.TallScreen) return;
        foreach (var atlas in wideSkins) Skin.Preload(atlas);
    }
}
