/*
 * Prepares the program, runs the game loop and turns its end into an exit code. Options and
 * logging come first, then files, language, deployment and content, then the callbacks into the
 * running game, and last GameLoop.Run. A failure in the try block is shown in a window and gives
 * 1.
 */
using VQ.Game.AutoTests;
using VQ.Game.Flow;
using VQ.Net;
using VQ.World;

namespace VQ.Game;

/// <summary>The whole client, from its options to its exit code.</summary>
public static class Client
{
    private const int Width = 1280, Height = 720;

    /// <summary>Opens the window and plays until it closes. Call it on the process's first thread.</summary>
    public static int Run(string[] options, int width = Width, int height = Height)
    {
        StartOptions.Arguments = options;
        LogFile.Open();
        GameClient.GmToolEnabled = StartOptions.Has("-vqgm");
        NetLog.Sink = Log.Info;
        NetLog.ErrorSink = Log.Error;
        try
        {
            AtomicFile.Sweep(AppFolders.Persistent);
            GameLanguage.UseSystemLanguage();
            _ = Deployment.Current; // without it no server can be spoken to
            Content.OnLoad();
            // GameFlow.I is looked up at each call, so these delegates can be set before there is
            // a game; until then they give null or false.
            ShopRules.Game = () => GameFlow.I?.Net?.Game;
            GameLanguage.IsPlayer = name => GameFlow.I?.Net?.Game.KnowsPlayer(name) == true;
            RererFireworks.ServerSeconds = ServerSeconds;
            Precompiler.Start(PlayedCode());
            return GameLoop.Run("Vorquel Dorez", width, height, App.Launch);
        }
        catch (Exception e)
        {
            Window.ShowFailure(e);
            return 1;
        }
        finally
        {
            Boot.Root = null;
        }
    }

    /// <summary>
    /// One type stands for each assembly whose types are wanted. The query is lazy: the assemblies
    /// are read only when it is enumerated.
    /// </summary>
    private static IEnumerable<Type> PlayedCode() =>
        from floor in new[] { typeof(Node), typeof(Db), typeof(WorldScene), typeof(Ui), typeof(Client), typeof(GameClient) }
        from type in floor.Assembly.GetTypes()
        where type.Namespace != typeof(AutoTest).Namespace
        select type;

    /// <summary>
    /// Null without a game, or while its ServerTime64 isn't above 0.
    /// </summary>
    private static double? ServerSeconds() =>
        GameFlow.I?.Net?.Game is { ServerTime64: > 0 } game ? game.UnixTime : null;
}
