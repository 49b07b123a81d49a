using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The systems that the player uses in the world: made once, and bound to each new connection.</summary>
public sealed class GameSystems : Component
{
    public static GameSystems? I { get; private set; }

    public IHud Hud { get; private set; } = null!;

    public GameClient? Game { get; private set; }

    public WorldSync? World { get; private set; }

    public static GameSystems Create(IHud hud)
    {
        I ??= new Node("Game Systems", Boot.Root).Add<GameSystems>();
        I.Hud = hud;
        return I;
    }

    public void Attach(GameClient game, WorldSync world) => (Game, World) = (game, world);

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }
}
