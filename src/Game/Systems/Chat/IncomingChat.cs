/*
 * Takes each line the chat session raises, drops it if its channel is switched off, and otherwise
 * adds it to the chat list, where it may also get a balloon over the speaker's head. If the list
 * gained a row and another player wrote the line, that row is then either translated or has its
 * item link checked. Both steps find the row through LastRowId, so they must follow the add before
 * any other line comes in. The two follow events only add tip lines.
 */
using VQ.Game.Hud;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What others say: a line in the list, a balloon over the speaker, and a translation under both.</summary>
public sealed class IncomingChat(GameSystems hub) : Feature(hub)
{
    private const int FollowsYouMsg = 2486, YouFollowMsg = 2488;

    public int BalloonsShown { get; private set; }

    /// <summary>The player does not want to hear this channel.</summary>
    internal static bool SwitchedOff(ChatLine line) => line.Class switch
    {
        ChatClass.Guild => !Wanted("vq.options.guild"),
        ChatClass.Alliance => !Wanted("vq.options.alliance"),
        ChatClass.Shout or ChatClass.ShoutItem => !Wanted("vq.options.shout"),
        ChatClass.Whisper => !line.WhisperSent && !Wanted("vq.options.whisper"),
        _ => false,
    };

    public void OnChatLine(ChatLine line)
    {
        if (SwitchedOff(line)) return;
        var window = Hub.ChatUi;
        // Compared after the add: an unchanged id means the list took no new row, so there is none
        // to translate or check.
        var rowBefore = window.LastRowId;
        if (line.IsPlayerMessage) Hub.Lines.AddSpoken(line);
        else Hub.Lines.AddTyped(line.Class, line.Line, announcement: line.Notify >= 0);

        // A line with an item link gets no balloon and no translation. GM chat counts as plain
        // text even with a link.
        var itemLink = line.Class != ChatClass.GmChat && ChatSession.HasItemLink(line.Text);
        var balloon = !itemLink && ShowBalloon(line);
        if (window.LastRowId != rowBefore && IsAnothersMessage(line))
        {
            if (itemLink) CheckItem(line.Text);
            else Translate(line.Text, balloon ? line.SenderId : 0);
        }
        if (line.Notify >= 0) Hub.Lines.Notice(line.Text, typed: line.IsPlayerMessage);
    }

    protected internal override void Bind(GameClient game)
    {
        game.Chat.Line += OnChatLine;
        game.Chat.FollowNotice += name => Hub.AddLine(ChatClass.Tips, $"{name} {GameText.Msg(FollowsYouMsg, Txt.FollowNotice)}");
        game.Chat.FollowAck += name => Hub.AddLine(ChatClass.Tips, ItemDb.Msg(YouFollowMsg, name));
    }

    private bool ShowBalloon(ChatLine line)
    {
        // The size limit applies to the text as received, before any translation.
        if (!line.Balloon || !Wanted("vq.options.balloon") || ChatRules.Bytes(line.Text) > PlayerChatText.MaxWireBytes) return false;
        var speaker = line.SenderId;
        if (World is not { } world || !world.HeadPosition(speaker, out _)) return false;

        var text = line.IsPlayerMessage ? line.Text : GameLanguage.Translate(line.Text, GameLanguage.Current);
        // Wrapped without a line limit and cut below, so that the cut can be marked with dots.
        var lines = ChatRules.Wrap(text, ChatRules.BalloonLineBytes, maxLines: 0);
        if (lines.Count > ChatRules.BalloonLines)
        {
            lines.RemoveRange(ChatRules.BalloonLines, lines.Count - ChatRules.BalloonLines);
            lines[^1] += "...";
        }
        var color = line.PartyBalloon ? ChatRules.PartyBalloon : ChatRules.BalloonText;
        // The balloon gets a lookup instead of a fixed point, so the head can be found again when
        // the speaker has moved.
        Hub.ChatUi.Balloon(speaker, (out Vector3 head) => world.HeadPosition(speaker, out head), [.. lines], color,
            ChatRules.BalloonSeconds);
        BalloonsShown++;
        return true;
    }

    private void Translate(string text, uint speaker) => Hub.Start(
        ChatTranslation.Request(text, GameLanguage.Current, Hub.ChatUi.CaptureTranslation(Hub.ChatUi.LastRowId, speaker)));

    // Anybody can write one item's name beside the index of another: the server knows which it is.
    private void CheckItem(string text)
    {
        if (ItemMark.Find(text) is not { } mark) return;
        var window = Hub.ChatUi;
        // Kept now because the answer may come after other lines, when LastRowId names a different
        // row.
        var row = window.LastRowId;
        Game?.Items.Identify(mark.Item, item =>
        {
            // A null item differs from every kind, so an item that wasn't identified loses its
            // link too.
            if (item?.InfoIdx != mark.Kind) window.Unlink(row);
        });
    }

    private bool IsAnothersMessage(ChatLine line)
    {
        if (!line.IsPlayerMessage || line.WhisperSent || string.IsNullOrWhiteSpace(line.Text)) return false;
        // Sender id 0 identifies nobody, so the names are compared instead.
        return line.SenderId != 0 ? line.SenderId != Game?.World?.HeroId : line.Name != Game?.World?.HeroName;
    }

    /// <summary>
    /// An option without a stored value counts as on.
    /// </summary>
    private static bool Wanted(string option) => Settings.Int(option, 1) != 0;
}
