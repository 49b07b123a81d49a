using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Whether a hero may speak now: not while muted, and only once a second.</summary>
public static class ChatPermission
{
    // A little less than the one second that clients wait, because two lines may arrive closer together than they were sent.
    private const long Spacing = 800; // ms

    /// <summary>Counts a chat line. A linked item must belong to the hero and be of the kind that the link names.</summary>
    public static bool TrySay(this Hero hero, string text) => hero.TrySpeak()
        && (ItemMark.Find(PlayerChatText.Read(text)) is not { } mark || hero.Items.WithId(mark.Item)?.Kind == mark.Kind);

    /// <summary>Counts a chat line. When the hero may not speak, tells them why.</summary>
    public static bool TrySpeak(this Hero hero)
    {
        if (IsMuted(hero.Character))
        {
            RemindOfBan(hero);
            return false;
        }
        var pace = hero.Player.States.Of<Pace>();
        if (hero.World.Now < pace.NextLine)
        {
            hero.Reply(MP.CHAT, P.MP_CHAT_FASTCHAT);
            return false;
        }
        pace.NextLine = hero.World.Now + Spacing;
        return true;
    }

    /// <summary>Mutes a character, who may be offline. A duration of zero ends the mute.</summary>
    public static void Mute(this RosterEntry entry, TimeSpan time)
    {
        entry.Character.Sections.Of<ChatBan>().Until = time > TimeSpan.Zero ? (DateTimeOffset.UtcNow + time).ToUnixTimeSeconds() : 0;
        if (entry.Hero is not { } hero) return;
        if (IsMuted(hero.Character)) RemindOfBan(hero);
        else hero.Reply(MP.CHAT, P.MP_CHAT_PERMITCHAT);
    }

    /// <summary>The same, but a longer ban stays as it is.</summary>
    public static void MuteAtLeast(this RosterEntry entry, TimeSpan time)
    {
        var left = DateTimeOffset.FromUnixTimeSeconds(entry.Character.Sections.Of<ChatBan>().Until) - DateTimeOffset.UtcNow;
        entry.Mute(left > time ? left : time);
    }

    internal static void RemindOfBan(Hero hero)
    {
        if (!IsMuted(hero.Character)) return;
        var until = hero.Character.Sections.Of<ChatBan>().Until;
        hero.Send(MP.CHAT, P.MP_CHAT_FORBIDCHAT, new stTime64t { dwObjectID = hero.Id, time64t = until });
    }

    /// <summary>Lets a scripted player say the next line at once.</summary>
    internal static void AllowNextLine(Hero hero) => hero.Player.States.Of<Pace>().NextLine = 0;

    internal static bool IsMuted(Character character) => character.Sections.Of<ChatBan>().Until > DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    private sealed class Pace
    {
        public long NextLine { get; set; }
    }

    private sealed class ChatBan
    {
        /// <summary>Unix seconds.</summary>
        public long Until { get; set; }
    }
}
