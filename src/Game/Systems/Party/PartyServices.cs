/*
 * Creates the party helpers and connects them to the client: Bind subscribes the notices, maps and
 * formation buff to its events, while Tick drives only the maps, as the others act on events or
 * direct calls.
 */
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Playing together and against each other: parties, their formations, duels and party wars.</summary>
public sealed class PartyServices(GameSystems hub) : Feature(hub)
{
    public PartyCommands Commands { get; } = new(hub);
    public PartyNotices Notices { get; } = new(hub);
    public PartyMaps Maps { get; } = new();
    public FormationBuff Formation { get; } = new(hub);

    protected internal override void Bind(GameClient game)
    {
        Notices.Bind(game.Dungeon);
        Maps.Bind(game);
        game.Chat.FeatureSignal += Formation.KaikonMarker;
    }

    protected internal override void Tick(GameClient game, WorldSync world) => Maps.Tick(game);
}
