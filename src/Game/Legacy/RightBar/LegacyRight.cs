using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The root at the right edge of the screen. Its windows hear the chat's feature markers through it.</summary>
public sealed class LegacyRight() : LegacyKit("Legacy right icon bar", 9)
{
    private static LegacyRight? i;
    private ChatSession? chat;

    /// <summary>A marker line of the server, such as "@EVENTJOIN@1", while the hero is in the world.</summary>
    public event Action<string>? Marker;

    /// <summary>Once a frame while the hero is in the world, before the windows are built.</summary>
    public event Action? Ticked;

    /// <summary>Whether the content has the bar. Without it, the lucky draw shows an icon of its own.</summary>
    public static bool Available => LegacyLayout.Packaged("RightBar");

    public static LegacyRight Get() => The(ref i);

    public static void Attach() => Get();

    protected override void Tick()
    {
        var inWorld = InWorld();
        HookChat(inWorld ? Game?.Chat : null);
        if (inWorld) Ticked?.Invoke();
        else HideAll();
    }

    private void HookChat(ChatSession? session)
    {
        if (session == chat) return;
        if (chat != null) chat.FeatureSignal -= Hear;
        chat = session;
        if (chat != null) chat.FeatureSignal += Hear;
    }

    private void Hear(string marker) => Marker?.Invoke(marker);
}
