using VQ.Game.Flow;

namespace VQ.Game.Systems;

/// <summary>
/// Tells heroes apart by their server as well, since another one may give its hero the same number. Takes no memory, so it can be compared
/// in every frame.
/// </summary>
/// <param name="OfAnotherPlayer">At the same address, two players of this machine may have their worlds in turn.</param>
internal readonly record struct HeroIdentity(ServerEntry? Server, bool OfAnotherPlayer, uint Hero)
{
    public static HeroIdentity Of(uint hero)
    {
        var server = GameFlow.I?.Server;
        return new(server, server?.IsOfAnotherPlayer == true, hero);
    }
}
