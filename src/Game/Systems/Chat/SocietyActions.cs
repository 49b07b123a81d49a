using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Plays a greeting, such as a bow or a laugh, when the player types its keyword in the chat.</summary>
public sealed class SocietyActions(GameSystems hub) : Feature(hub)
{
    private const string Keywords = "chat_filter";

    private bool loadingKeywords;

    public int SocietyChatUses { get; private set; }

    /// <summary>The ability whose keyword stands first in the text; -1 without one.</summary>
    public static int CaptureSocietyAction(string text)
    {
        var ability = -1;
        var first = int.MaxValue;
        foreach (var row in Db.Get(Keywords)?.Rows ?? default)
        {
            var at = row[1].Length > 0 ? text.IndexOf(row[1], StringComparison.Ordinal) : -1;
            if (at < 0 || at >= first) continue;
            first = at;
            ability = row.Int(0);
        }
        return ability;
    }

    public void SocietyChat(string text)
    {
        if (TrainingEntry.Find(CaptureSocietyAction(text)) is not { EffectKind: TrainingEntry.Social } action) return;
        SocietyChatUses++;
        Hub.Skills.OnAbilityUse(action.Id);
    }

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        if (loadingKeywords) return;
        loadingKeywords = true;
        if (Db.Get(Keywords) == null) Hub.Start(Db.Load(Keywords));
    }
}
