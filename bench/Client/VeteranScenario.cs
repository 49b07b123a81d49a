using System.Collections;
using VQ.Engine;
using VQ.Game.AutoTests;
using VQ.Game.Flow;
using VQ.LocalServer;

/// <summary>A character who has much to show goes from the start into the world.</summary>
internal abstract class VeteranScenario : WorldScenario
{
    protected const int Town = 17, Field = 19;

    /// <summary>Ends while the loading screen stands.</summary>
    protected IEnumerator ToWorld()
    {
        var veteran = ClientRun.Server.Invoke(world => Veteran.Make(world, [])).Result;
        yield return ToLogin(shots: false);
        // Players take some seconds to log in and choose a character; on a busy machine the precompiler would need longer.
        yield return Wait(() => !Precompiler.Busy, 120, "the precompiler");
        Figure.Note($"the player logs in when the code is compiled, {Clock.Real:0.0} s after the start");
        Flow.OnLogin(new() { Id = veteran.Login, Password = veteran.Password });
        yield return Wait(FlowState.CharacterSelect, 40, "character select");
        yield return Pause(1);
        Flow.OnEnterWorld(Flow.Characters.Selected);
        yield return Wait(() => Flow.State is FlowState.Channel or FlowState.Loading, 30, "channel list or loading");
        Flow.OnChannelChosen(0);
    }
}
