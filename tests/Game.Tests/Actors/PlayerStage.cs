namespace VQ.Game.Tests.Actors;

/// <summary>An empty scene with the files of players, and a player.</summary>
internal sealed class PlayerStage : IDisposable
{
    public readonly ActorStage Actors;

    /// <param name="window">Also opens an invisible window, for pictures.</param>
    public PlayerStage(bool window = false)
    {
        Db.Clear();
        PlayerGender.ResetAll();
        TitanIndex.Reset();
        PlayerAvatar.DockDebug = true;
        Actors = new ActorStage(window);
        foreach (var (path, file) in People.Files()) Actors.Files[path] = file;
    }

    public PlayerAvatar Spawn(bool woman = false, params int[] worn)
    {
        var player = ActorFactory.SpawnPlayer(woman, null);
        if (worn.Length > 0) player.SetLookFromItems(worn, 0, 0, null);
        ActorStage.Until(() => player.Loaded || player.Failed);
        return player;
    }

    public void Dispose()
    {
        Scene.Clear();
        PlayerGender.ResetAll();
        Actors.Dispose();
        Db.Clear();
    }
}
