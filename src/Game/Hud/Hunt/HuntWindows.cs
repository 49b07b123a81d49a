using VQ.Game.Legacy;
using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>Two windows edit the hunt's settings. This chooses between the HUD's page and the dialog, so that only one is open.</summary>
internal sealed class HuntWindows(HuntPage page)
{
    /// <summary>Players get the dialog wherever the content has it; test runs only when they ask for it.</summary>
    public static bool OriginalHunt => LegacyBot.Available && (!StartOptions.Has("-vqauto") || StartOptions.Has("-vqlegacybot"));

    public HuntPage Page => page;

    public bool IsOpen => page.IsOpen || LegacyBot.Open;

    public void Toggle()
    {
        if (LegacyBot.Open || !page.IsOpen && OriginalHunt)
        {
            page.Close();
            LegacyBot.Toggle();
        }
        else if (page.IsOpen) page.Close();
        else page.Draw();
    }

    public void Open()
    {
        if (!OriginalHunt)
        {
            page.Open();
            return;
        }
        page.Close();
        if (!LegacyBot.Open) LegacyBot.Toggle();
    }

    /// <summary>Shows what came of the key that starts and stops the hunt.</summary>
    public void Tell(string message)
    {
        if (LegacyBot.Open)
        {
            GameMessages.Line(message);
            LegacyBot.Refresh();
        }
        else if (page.IsOpen) page.Say(message);
    }
}
