using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Sends the player's options to the server.</summary>
public static class OptionsForServer
{
    extension(GameOptions)
    {
        /// <summary>
        /// Tells the server which requests of other players are to be refused. False outside the world, or when the message was not
        /// sent.
        /// </summary>
        public static bool Send(GameClient? game, GameOptions.Values v) => game?.Misc.SetOptions(GameOptions.Flags(v)) == true;
    }
}
