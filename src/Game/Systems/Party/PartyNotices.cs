/*
 * Subscribes to the dungeon session's party events and writes each as a system or loot line,
 * except a refused creation, which goes to the talk as a notice. Bind makes the subscriptions, so
 * binding the same session twice would print the lines twice.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Turns what happens to the party into lines of chat.</summary>
public sealed class PartyNotices(GameSystems hub)
{
    private const int Created = 68, Looted = 150, FirstGearLooted = 2766; // messages
    private const int TopQuality = 4;

    public void PartyFeedback(string message) => hub.SystemLine(message);

    internal void Bind(DungeonSession session)
    {
        session.WarMessage += (message, words) => hub.SystemLine(GameText.Format(message, words));
        session.PartyLoot += (member, item, quality) => OnPartyLoot(session, member, item, quality);
        session.PartyFeedback += (message, error) =>
            hub.SystemLine(message == PartyMessageIds.Failed ? ItemDb.Msg(message, error) : ItemDb.Msg(message));
        session.PartyNotify += OnPartyNotify;
        session.PartyCreated += _ => hub.SystemLine(GameText.Msg(Created, Txt.PartyCreated), keep: true);
        session.PartyCreateRefused += code =>
            hub.Talk.Notice(code < 0 ? Txt.NpcNoAnswer : GameText.Fmt(PartyMessageIds.Failed, "{0}", code));
    }

    private void OnPartyNotify(int message, string name)
    {
        var text = ItemDb.Msg(message);
        // Only a text with a percent sign is formatted with the name; an empty one prints nothing.
        if (text != "") hub.SystemLine(text.Contains('%') ? ItemDb.Printf(text, name) : text, keep: true);
    }

    private void OnPartyLoot(DungeonSession session, uint member, int item, int quality)
    {
        // Loot is dropped silently if the item is unknown or the looter is no longer among the
        // members.
        if (ItemDb.Get(item) is not { } kind || !session.PartyMembers.TryGetValue(member, out var name)) return;
        var gear = kind.IsEquip || kind.Kind == ItemKind.Unique;
        if (gear && quality > TopQuality) return;
        // Gear has one message per quality, so quality 2 uses 2768; other items share one whatever
        // their quality.
        hub.AddLine(ChatClass.GetItem, ItemDb.Msg(gear ? FirstGearLooted + quality : Looted, name, ItemDb.Name(item)));
    }
}
