/*
 * Builds the quest helpers and passes the game's events and ticks on to them. Bind hooks them to
 * the dungeon session, Attach forgets the step lines already said, and Tick loads the quest tables
 * and lets changed steps be said.
 */
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The quests that lead to a boss, the passes that start them, and the change of the hero's stage.</summary>
public sealed class QuestServices : Feature
{
    private const int ExpGained = 609, AbilityExpGained = 610;

    private bool loadingTables;

    public QuestServices(GameSystems hub) : base(hub)
    {
        Pages = new(hub);
        Progress = new(hub);
        // Needs Progress to be set already, since a used pass marks its quest there.
        Passes = new(hub, Progress);
        Stage = new(hub);
    }

    public QuestPages Pages { get; }

    public QuestProgress Progress { get; }

    public BossPasses Passes { get; }

    public StageLinks Stage { get; }

    protected internal override void Bind(GameClient game)
    {
        Stage.Bind(game.Dungeon);
        Passes.Bind(game.Dungeon);
        Progress.Bind(game.Dungeon);
        game.Dungeon.QuestExp += (ability, value) => Hub.SystemLine(GameText.Fmt(ability ? AbilityExpGained : ExpGained, "{0}", value));
    }

    protected internal override void Attach(GameClient game, WorldSync world) => Progress.ForgetLines();

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        if (!loadingTables && !DungeonDb.Ready) Hub.Start(DungeonDb.Ensure());
        // Set on the first tick even if the tables were ready, so Ensure is started at most once
        // per instance.
        loadingTables = true;
        Progress.Tick(game.Dungeon);
    }
}
