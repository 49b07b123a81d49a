/*
 * Answers a request that arrives as a file in the output folder: it waits for the file, changes
 * the named character inside the server's world, and writes a ready file in return.
 */
using System.Collections;
using VQ.Game.AutoTests;
using VQ.LocalServer;

namespace VQ.Play;

/// <summary>The other side of the field check's <see cref="HandOver"/>.</summary>
internal static class FieldRunner
{
    private const int SwordSkillLevel = 5;

    public static IEnumerator Play(TestStage stage)
    {
        if (DesktopFiles.OutputDirectory() is not { } folder) yield break;
        string request = Path.Combine(folder, HandOver.Request), muted = Path.Combine(folder, HandOver.Muted);
        // A file left by an earlier run would end the wait below at once, with an old id.
        File.Delete(request);
        File.Delete(muted);
        while (!File.Exists(request)) yield return null;

        var id = uint.Parse(File.ReadAllText(request).Split(' ')[0]);
        // The client is at its login screen a moment before the server has seen it go.
        while (!stage.Invoke(world => MoveToField(world, id))) yield return null;
        // Written before the ready file, so that whoever waits for that one finds this already
        // decided.
        if (Environment.GetEnvironmentVariable("SDL_AUDIO_DRIVER") == "dummy") File.WriteAllText(muted, "");
        File.WriteAllText(Path.Combine(folder, HandOver.Ready), "");
    }

    private static bool MoveToField(LocalServer.World world, uint id)
    {
        // Changes nothing while the id is unknown or still online; the caller then asks again next
        // frame.
        if (world.Roster.Find(id) is not { Online: false, Character: var character }) return false;
        character.Level = SwordSkillLevel;
        character.Life = Growth.MaxLife(SwordSkillLevel);
        character.Mana = Growth.MaxMana(SwordSkillLevel);
        character.StandOn(HandOver.Map, new System.Numerics.Vector2(HandOver.Pack.X, HandOver.Pack.Z).ToWire());
        return true;
    }
}
