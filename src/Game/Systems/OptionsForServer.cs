using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What a server is told of the player's options.</summary>
public static class OptionsForServer
{
    extension(GameOptions)
    {
        /// <summary>Tells the server whom the player keeps away; false outside the world or when the message didn't go out.</summary>
        public static bool Send(GameClient? game, GameOptions.Values v) => game?.Misc.SetOptions(GameOptions.Flags(v)) == true;
    }
}
