namespace VQ.Game.Flow;

/// <summary>Where the player is between the first picture and the world.</summary>
public enum FlowState
{
    /// <summary>The content is checked and loaded.</summary>
    Boot,
    Title,
    ServerSelect,
    Login,

    /// <summary>Also while a password is changed, or a guest is registered.</summary>
    Register,

    /// <summary>A login is under way.</summary>
    Connecting,
    CharacterSelect,
    CharacterCreate,
    Channel,

    /// <summary>On the way into the world: map and actors load.</summary>
    Loading,
    InWorld,

    /// <summary>The countdown before leaving the world runs.</summary>
    Leaving,

    /// <summary>The application itself is too old to play; there is no way on from here.</summary>
    AppUpdate,
}
