namespace VQ.Game.Hud;

/// <summary>The orders of the HUD's canvases. The chat's is 6.</summary>
internal static class HudOrder
{
    /// <summary>Names and floating texts move with the camera. On separate canvases they do not cause the rest to be rebuilt.</summary>
    public const int Overhead = 3;

    /// <summary>Chat balloons cover names, but no buttons.</summary>
    public const int Balloons = 4;

    public const int Hud = 5;

    /// <summary>The guide's card lies over the spirit gauge of wide touch screens, and under every window.</summary>
    public const int Card = 6;

    /// <summary>The party's panel and a pet's sheet stay open during play, and lie beneath the windows.</summary>
    public const int Party = 7, PetSheet = 7;

    public const int Window = 10, Dialog = 11;

    /// <summary>The choice where to revive must not lie behind what was open when the hero died.</summary>
    public const int Revive = Dialog;

    /// <summary>The same while it lies beneath every window, because the menu is open or the player has to answer.</summary>
    public const int CoveredRevive = Party;

    /// <summary>The lines in the upper middle lie over the guide's card, unless a window covers them.</summary>
    public const int Notices = 12;

    /// <summary>What tells about the thing under the mouse.</summary>
    public const int Tooltip = 13;
}
