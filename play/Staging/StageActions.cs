using System.Collections;
using System.Text;
using VQ.Engine;
using VQ.Game.Flow;
using VQ.UiKit;

namespace VQ.Play;

/// <summary>Preparations that rows of the stage table share.</summary>
internal static class StageActions
{
    /// <summary>A new player, who fetches everything from the content server.</summary>
    public static void EmptyCache(TestStage stage) => stage.ServeContent();

    /// <summary>A returning player, who lacks only what has changed.</summary>
    public static void RenameWeapon(TestStage stage)
    {
        const string NewName = "ดาบฝึกหัดใหม่";
        stage.Content.FillCache(stage.Cache);
        stage.Content.RenameItem(CharMakeRules.Weapons[0], NewName);
        stage.AddOptions("-vqexpectdl", "1", "-vqexpectname", Convert.ToHexString(Encoding.UTF8.GetBytes(NewName)));
        stage.MarkTyped(NewName); // the dictionaries ship with the application, which is older than this name
    }

    public static void RequireNewerApplication(TestStage stage) => stage.Content.NeedApplication("999", "https://update.invalid/");

    /// <summary>In software, a frame with sixty windows takes many seconds to draw. Their meshes are built all the same.</summary>
    public static void DrawOnlyPictures(TestStage _) => GameLoop.DrawInterval = double.MaxValue;

    /// <summary>The game server goes away for good, soon after the hero has arrived.</summary>
    public static IEnumerator ServerStops(TestStage stage)
    {
        while (GameFlow.I?.State != FlowState.InWorld) yield return null;
        yield return Wait.Seconds(3);
        stage.StopServer();
    }
}
