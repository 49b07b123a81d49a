/*
 * Checks the festival town's winter decoration, records a video while the item mall opens, and
 * makes sure a party's command panel comes back after being lost. The town is examined first, on
 * the map the hero already stands on. The party founded in LosePartyPanel is still needed
 * afterwards: the scenario logs out, logs in to the same account and waits for the panel of that
 * party.
 */
using System.Collections;
using VQ.Game.Capture;
using VQ.Game.Legacy;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>In the festival town: its winter dress, a video across two screens, and a party's panel that always comes back.</summary>
internal sealed class DecemberReports : ReleaseChecks
{
    private const int AttackAction = 6, VideoAction = 103;
    private const string RoofWash = "_WinterRoof", Lottery = "QA lottery 2322";
    private const string PartyPanel = "HUD/hud/party commands", PartyButton = PartyPanel + "/PartyBtnDialog/PA_OPTIONBTN";

    // In metres: where the town's model stands, and where the plaza must.
    private static readonly Vector2 townOffset = new(78, 90), plazaAt = new(92, 79);

    protected override IEnumerator Play()
    {
        Check(!LegacyRight.VisibleAction(AttackAction) && LegacyRight.VisibleAction(VideoAction), "Right HUD attack/video actions");
        var map = Scene.All<LoadedMap>().First();
        CheckDressing(map.Node);
        PhotographTown(map);
        yield return FilmTheMall();
        yield return LosePartyPanel();

        yield return LeaveToSelect();
        yield return Logout();
        yield return Login(25, "same account relogged");
        yield return EnterWorld(shots: false);
        // No party is created after the second login, so the panel can only come from the one that
        // existed before.
        yield return Wait(() => Find(PartyButton) != null, 15, "restored party panel");
        yield return Pause(1.5f); // until name and portrait are there, for the picture
        Record.Capture("party-relogin.png");
        Step("Party commands visible after exiting world, logout and second login on native map 17; "
            + $"server party ID {Game.Dungeon.PartyIdx}");
    }

    private static IEnumerator LosePartyPanel()
    {
        Check(Game.Dungeon.CreateParty(maxLevel: 99, isPublic: true), "Create QA party");
        // A party number other than 0 means the server has accepted the party.
        yield return Wait(() => Game.Dungeon.PartyIdx != 0, 12, "native party accepted");
        var panel = Find(PartyPanel);
        Check(panel != null, "Accepted party panel missing");
        // Destroys the panel while the party goes on. A frame passes before the search, so the old
        // button isn't taken for a new one.
        panel.Destroy();
        yield return null;
        yield return Wait(() => Find(PartyButton) != null, 5, "recreate lost HUD for existing party");
    }

    private void CheckDressing(Node map)
    {
        // The plaza's position is relative to the town, so the town's offset is added: 78 + 14 =
        // 92 and 90 - 11 = 79, each to within a millimetre.
        Check(map.Find("Town/Christmas plaza") is { Children.Count: 31 } plaza
            && map.Find("Ridge and eave snow")?.Get<MeshRenderer>()?.Mesh is { VertexCount: > 0 }
            && MathF.Abs(plaza.Position.X + townOffset.X - plazaAt.X) <= 0.001f
            && MathF.Abs(plaza.Position.Z + townOffset.Y - plazaAt.Y) <= 0.001f, "Rerer plaza or roof snow geometry");

        List<MeshRenderer> renderers = [];
        map.All(renderers);
        Material[] slots = [.. renderers.SelectMany(renderer => renderer.Materials).OfType<Material>().Where(slot => slot.Has(RoofWash))];
        // Holds for an empty list as well, which is why the next check asks for at least one such
        // material.
        Check(slots.All(slot => slot.GetVector(RoofWash).X == 0), "Unexpected broad roof wash");
        Check(slots.Length > 0, "Missing roof materials");
        Step($"Rerer 31 plaza parts at 92,79; {slots.Length} material slots checked, snow geometry retained");
    }

    private void PhotographTown(LoadedMap map)
    {
        // Without a main camera there is no picture, but no failure either.
        if (Camera.Main?.Node is not { } camera) return;
        var position = camera.Position;
        var rotation = camera.Rotation;
        try
        {
            // The height grid is asked in centimetres, 9200 and 7900 for the plaza's 92 and 79
            // metres. The aim is 6 metres above the ground there.
            var aim = new Vector3(plazaAt.X, map.Grid.HeightAt(9200, 7900) * Cm.ToMetres + 6, plazaAt.Y);
            var eye = aim with { Y = aim.Y + 11, Z = 50 };
            // The camera is 11 metres higher than the aim and 79 - 50 = 29 metres away from it,
            // which tilts it by about 21 degrees.
            camera.Place(eye, Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.Atan2(eye.Y - aim.Y, aim.Z - eye.Z)));
            Record.Capture("rerer.png");
        }
        finally
        {
            // Put back even if the capture fails, as the steps after this one use the same camera.
            camera.Place(position, rotation);
        }
    }

    private IEnumerator FilmTheMall()
    {
        const string Mall = "Items/items/item mall";
        var mallButton = ButtonOf(Need(MallIcon));
        // The same action starts and stops the video, so it is called twice, with the mall opened
        // in between.
        LegacyRight.Act(VideoAction);
        yield return Pause(1.5f);
        mallButton.Click();
        yield return Wait(() => Find(Mall) != null, 10, "item mall open during recording");
        // 0.625 is 125% of a base scale of 0.5; the lottery line's 0.75 below is 150% of the same
        // base.
        Check(About(Need(Mall).Scale.X, 0.625f), "Mall scale");
        yield return Pause(1.5f);

        LegacyRight.Act(VideoAction);
        // Checked right after the second call, so the file must be complete by the time that call
        // returns.
        Check(!GameVideo.Recording && File.Exists(GameVideo.LastPath), "Video not saved");
        // The movie is copied next to the pictures if the run has a folder, replacing one from an
        // earlier run.
        if (Record.Folder is { } folder)
            File.Copy(GameVideo.LastPath, Path.Combine(folder, "video" + Path.GetExtension(GameVideo.LastPath)), overwrite: true);
        Record.Capture("mall.png");
        mallButton.Click();

        Sys.ChatUi.AddLine(Lottery, Color.Bytes(0, 255, 0), compact: true, lottery: true);
        yield return null;
        Check(NodePath.LabelSaying(Lottery) is { } line && About(line.Node.Scale.X, 0.75f), "Lottery font scale");
        Step("Video hotkey action produced a movie across two screens; mall 125%, lottery 150%, attack shortcut hidden");
    }
}
