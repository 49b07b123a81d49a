/*
 * Brings the hero into a map as a routine spread over many frames. Enter clears the previous map,
 * takes over the new client and session and starts EnterRoutine, which loads the tables, the map
 * and the hero's model in turn, then spawns the known objects and sets Ready. A failure ends in
 * Fail, which leaves Ready false and the reason in Error. Unload stops a routine that still runs,
 * through the field entering.
 */
using System.Collections;
using VQ.Actors;
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

// The way into a map: its data, the map itself, the hero, then everybody who is there already.
public sealed partial class WorldSync
{
    /// <summary>
    /// When this time is over, the entry goes on with the placeholder instead of the model.
    /// </summary>
    private const double HeroModelTimeout = 20;     // seconds of real time
    /// <summary>
    /// Parts of the progress bar: a map that is half loaded shows 0.5 * 0.9 = 0.45, and the
    /// finished entry sets 1.
    /// </summary>
    private const float MapShare = 0.9f, HeroShare = 0.95f;
    private const string DownloadFailure = "content: ";

    /// <summary>
    /// Set only while an entry runs; both Fail and the end of the routine clear it.
    /// </summary>
    private Routine? entering;

    public void Enter(GameClient client, WorldSession world)
    {
        Unload(final: false);
        // Must come before the assignment below, while game still holds the previous client.
        if (client != game) Unsubscribe();
        (game, session, MapNum) = (client, world, world.MapNum);
        Subscribe();
        (Ready, Loading, Error, Progress, ProgressText) = (false, true, null, 0, "");
        entering = Start(EnterRoutine(world));
    }

    private IEnumerator EnterRoutine(WorldSession world)
    {
        ProgressText = Txt.LoadingData;
        yield return null;
        yield return GameTables.Ensure();
        yield return ItemDb.Ensure();
        yield return SkillDb.Ensure();
        yield return Content.Init();
        if (!Content.HasMap(MapNum))
        {
            Log.Warn($"[VQ] game: map {MapNum} is not in the content manifest {Content.Version}{(Content.Offline ? " (offline)" : "")}");
            Fail(string.Format(Content.Offline ? Txt.MapNotOffline : Txt.MapMissing, MapNum, GameTables.MapName(MapNum)));
            yield break;
        }

        scene = WorldScene.Enter(MapNum, OnMap(world.Position));
        // Where the hero goes is settled here, with the server.
        (scene.InputEnabled, scene.LocalMoveEnabled) = (false, false);
        while (!scene.Loaded && scene.Error == null)
        {
            (Progress, ProgressText) = (scene.Progress * MapShare, DescribeLoading());
            yield return null;
        }
        // The loop also ends on an error. "content: timeout" is shown as a failed download with
        // the reason "timeout"; any other error is shown whole.
        if (scene.Error is { } error)
        {
            Fail(error.StartsWith(DownloadFailure, StringComparison.Ordinal)
                ? string.Format(Txt.MapDownloadFailed, GameTables.MapName(MapNum), error[DownloadFailure.Length..])
                : string.Format(Txt.MapFailed, MapNum, error));
            yield break;
        }

        scene.Cam!.Enabled = true;
        actorRoot = new Node("Net Actors", scene.Node);
        var avatar = MakeHero(world, scene.Node);
        Progress = HeroShare;
        // Waits until the model has loaded or failed, or the time is up; SettleHero copes with all
        // three.
        for (var until = Clock.Real + HeroModelTimeout; avatar is { Loaded: false, Failed: false } && Clock.Real < until;) yield return null;
        SettleHero(world, scene, avatar);
        // Life 0 of 500 is dead, but 0 of 0 is not: without a maximum the life says nothing.
        HeroDead = world is { Life: 0, MaxLife: > 0 };
        (lastExp, lastLevel, lastMana) = (world.Exp, world.Level, world.Mana);

        // Goes through a copy, so that a change to the world's objects during Spawn can't break
        // the loop.
        foreach (var o in world.Objects.Values.ToArray()) Spawn(o);
        ShowOnHud(world);
        // Has to follow SettleHero, which plays "stand".
        if (HeroDead) avatar.PlayMotion("dead");
        (Progress, Ready, Loading, entering) = (1, true, false, null);
        PlayEffectNum(world.HeroId, BirthEffect, 0);
        if (world.Hero is { } hero) SetItemFx(world.HeroId, hero.ChrTotalInfo, rebuilt: false);
        Log.Info($"[VQ] game: in world, map {MapNum}, {ActorCount} objects, hero at {world.Position}");
    }

    /// <summary>
    /// Does not end the routine: the caller must leave it with yield break.
    /// </summary>
    private void Fail(string text) => (Error, Loading, entering) = (text, false, null);

    private string DescribeLoading()
    {
        var name = GameTables.MapName(MapNum);
        var (done, total) = (Content.MountBytesDone, Content.MountBytesTotal);
        // With nothing to download, or all of it done, the text speaks of loading only.
        return total > 0 && done < total ? string.Format(Txt.DownloadingMap, name, Txt.Mb(done), Txt.Mb(total)) : string.Format(Txt.LoadingMap, name);
    }

    private PlayerAvatar MakeHero(WorldSession world, Node parent)
    {
        // Without hero data the comparison is false, and the look below is not applied either.
        var avatar = ActorFactory.SpawnPlayer(world.Hero?.ChrTotalInfo.Gender == WomanGender, parent);
        avatar.Node.Name = "Hero avatar";
        HeroAvatar = avatar;
        if (world.Hero is { } hero) ApplyWorldLook(avatar, hero.ChrTotalInfo, hero.ShopItemOption);
        return avatar;
    }

    private void SettleHero(WorldSession world, WorldScene map, PlayerAvatar avatar)
    {
        avatar.LightfootGrade = world.Hero?.SendMoveInfo.KyungGongIdx ?? 0;
        // A lightfoot already in use wins; otherwise the remembered one is selected.
        SelectedLightfoot = avatar.LightfootGrade != 0 ? avatar.LightfootGrade : RememberedLightfoot(world.HeroId);
        map.ReplaceHeroActor(avatar);
        if (avatar.Loaded) avatar.Animator!.AlwaysUpdate = true;
        else
        {
            avatar.SetPlaceholderVisible(true);
            Log.Warn("[VQ] game: hero model did not load; the placeholder capsule stays");
        }
        avatar.PlayMotion("stand");
        (avatar.DisplayName, avatar.ShowLabel) = (world.HeroName, true);
        map.SetHeroPosition(OnMap(world.Position), 180);
        map.SetHeroSpeed(HeroSpeed());
        // LeaveScene takes these three handlers off again; keep both lists alike.
        map.OnMoveRequested += HandleMoveRequested;
        map.OnMoveRejected += HandleMoveRejected;
        map.Mover!.LegStarted += HandleLegStarted;
        WorldActors.Enable(avatar.Woman).ReplaceHero = false;
    }

    private void ShowOnHud(WorldSession world)
    {
        if (hud == null) return;
        hud.SetHero(world.HeroName, world.Level);
        hud.SetMapName(GameTables.MapName(MapNum));
        PushVitals();
        // Unload has reset reviveReady, so it is true here only if the server's message came
        // during loading.
        hud.SetRevive(HeroDead && reviveReady ? 2 : 0);
    }
}
