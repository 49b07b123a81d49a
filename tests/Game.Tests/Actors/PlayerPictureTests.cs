/*
 * Drives one dressed player through standing, walking, striking, sitting and lying down, and takes
 * a picture after each. Shoot uses the same camera every time, so the pictures can be laid side by
 * side. The frames run before a picture let the new motion get under way. The one assertion comes
 * last: the stage collected no warnings.
 */
namespace VQ.Game.Tests.Actors;

public sealed class PlayerPictureTests
{
    [GpuFact]
    public void A_player_wears_everything_where_it_belongs_and_moves_with_it()
    {
        using var stage = new PlayerStage(window: true);
        Db.Store(People.Items((1, 0, 2, 1), (2, 1, 5, 0), (3, 0, 6, 3), (4, 0, -1, 4)));
        Db.Store(Db.Parse("AvatarEquip", """{"data":[]}"""));
        var player = ActorFactory.SpawnPlayer(false, null);
        player.SetLookFromItems([3, 2, 1], 0, 0, [0, 0, 0, 0, 0, 0, 0, 4]);
        ActorStage.Until(() => player.Loaded);
        Shoot("stand");
        player.PlayMotion("walk");
        ActorStage.Frames(20);
        Shoot("walk");
        player.Attack(0);
        ActorStage.Frames(18);
        Shoot("strike");
        player.PlayStateMotion(36, 37, 38, on: true);
        ActorStage.Frames(60);
        Shoot("sit");
        player.Die(false);
        ActorStage.Frames(60);
        Shoot("lie");
        Assert.Empty(stage.Actors.Warnings);

        void Shoot(string name) => stage.Actors.Shoot(new(-1.8f, 1.7f, -2.6f), new(0, 0.9f, 0), "player-" + name);
    }
}
