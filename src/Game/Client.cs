using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game;

/// <summary>The whole client, from its options to its exit code.</summary>
public static class Client
{
    private const int Width = 1280, Height = 720;

    /// <summary>Opens the window and plays until it closes. Call it on the process's first thread.</summary>
    public static int Run(string[] options, int width = Width, int height = Height)
    {
        StartOptions.Arguments = options;
        if (StartOptions.Value("-logFile") is { Length: > 0 } file) Log.OpenFile(file);
        NetLog.Sink = Log.Info;
        NetLog.ErrorSink = Log.Error;
        try
        {
            _ = Deployment.Current; // without it no server can be spoken to
            Content.OnLoad();
            ShopRules.Game = () => GameFlow.I?.Net?.Game;
            return GameLoop.Run("Vorquel Dorez", width, height, App.Launch);
        }
        catch (Exception e) when (e is NoWindowException or InvalidDataException)
        {
            Log.Error(e.Message);
            return 1;
        }
        finally
        {
            Boot.Root = null;
        }
    }
}
