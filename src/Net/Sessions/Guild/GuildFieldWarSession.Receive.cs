/*
 * Takes the server's messages about wars between guilds, keeps the enemies and the counts of wins,
 * draws and losses in step with them, and queues chat lines, boxes and window events. A
 * declaration is only remembered; the enemy is registered when the war starts or is reported as
 * running, and removed when it ends. Most messages are read from the body in the order of their
 * fields, those with a list of guilds through FieldWarGuilds.
 */
namespace VQ.Net;

/// <summary>How a field war has ended for the guild that is told.</summary>
public enum FieldWarResult : uint { Lost, Won, Drawn }

/// <summary>How a field war has ended, as everybody is told.</summary>
public enum FieldWarOutcome : uint { FirstWon, Drawn, SecondSurrendered }

public sealed partial class GuildFieldWarSession
{
    private const byte DeclarationSent = 2; // a reason to wait

    // By the refusal's code: the first from 1 on, the second from 0 on.
    private static readonly int[] refusals = [842, 843, 844, 845, 860, 840];
    private static readonly int[] declareRefusals = [848, 856, 849, 857, 858, 859];

    public bool Receive(Packet p)
    {
        if (!CanReceive(p)) return false;
        var body = p.AfterObject();
        switch (p.Protocol)
        {
            // The codes start at 1 and the array at 0: code 1 gives 842, code 6 gives 840. Code 0
            // becomes -1, which OnRefused passes over without a text.
            case P.MP_GUILD_FIELDWAR_NACK: OnRefused(refusals, body.U8() - 1); break;
            case P.MP_GUILD_FIELDWAR_WAIT:
                // Only this reason closes the declaration window; the chat line comes for every
                // reason.
                if (body.U8() == DeclarationSent) Push(EventKind.CloseDeclare);
                Chat(841);
                break;
            case P.MP_GUILD_FIELDWAR_DECLARE: OnDeclared(First(p.Read(new FieldWarGuilds()))); break;
            // The code is the second number and starts at 0: 0 gives 848, 5 gives 859.
            case P.MP_GUILD_FIELDWAR_DECLARE_NACK: OnRefused(declareRefusals, (int)p.Read(new MSG_DWORD3()).dwData2); break;
            // Taken, but it changes no war: enemies are registered on START and PROC.
            case P.MP_GUILD_FIELDWAR_DECLARE_ACCEPT: break;
            case P.MP_GUILD_FIELDWAR_DECLARE_DENY:
                Push(EventKind.CloseDeclare);
                Box(816);
                break;
            case P.MP_GUILD_FIELDWAR_START: OnStarted(p.Read(new FieldWarGuilds())); break;
            case P.MP_GUILD_FIELDWAR_PROC: OnRunning(p.Read(new FieldWarGuilds())); break;
            // Arguments are evaluated from left to right, so the result is read first and then the
            // guild's index.
            case P.MP_GUILD_FIELDWAR_END: OnEnded((FieldWarResult)body.U32(), body.U32(), surrender: false); break;
            case P.MP_GUILD_FIELDWAR_SURRENDER: OnEnded((FieldWarResult)body.U32(), body.U32(), surrender: true); break;
            case P.MP_GUILD_FIELDWAR_SUGGESTEND: OnEndSuggested(body.U32()); break;
            case P.MP_GUILD_FIELDWAR_SUGGESTEND_NACK: Enqueue(new(EventKind.ChatText, 0, [], "Declare or Stop Error!!")); break;
            case P.MP_GUILD_FIELDWAR_SUGGESTEND_DENY:
                if (Find(body.U32()) is { } enemy) Box(834, enemy.Name);
                break;
            case P.MP_GUILD_FIELDWAR_LEVELDOWN: Game.Guild.SetGuildLevel(body.U8()); break;
            case P.MP_GUILD_FIELDWAR_RECORD:
                // The server's totals replace the counters, which OnEnded otherwise raises by one
                // at a time.
                Victory = body.U32();
                Draw = body.U32();
                Loose = body.U32();
                break;
            case P.MP_GUILD_FIELDWAR_ADDMONEY: Chat(839, LiveMiscSession.Comma(body.U32())); break;
            case P.MP_GUILD_FIELDWAR_REMOVEMONEY: Chat(838, LiveMiscSession.Comma(body.U32())); break;
            case P.MP_GUILD_FIELDWAR_RESULT_TOALLUSER:
                // The outcome comes in the packet's object id; the body holds just the two names,
                // the first guild's first.
                OnNews((FieldWarOutcome)p.ObjectId, body.Str(GuildWire.Name), body.Str(GuildWire.Name));
                break;
            default: return false;
        }
        Touch();
        return true;
    }

    /// <summary>
    /// An empty list gives a blank summary, so the callers needn't check for null.
    /// </summary>
    private static GuildSummary First(FieldWarGuilds list) => list.Guilds.FirstOrDefault() ?? new();

    private void OnRefused(int[] messages, int index)
    {
        // A code outside the table gives no text, but the declaration window is closed all the
        // same.
        if (index >= 0 && index < messages.Length) Chat(messages[index]);
        Push(EventKind.CloseDeclare);
    }

    private void OnDeclared(GuildSummary guild)
    {
        // Remembered only; this guild is not yet registered as an enemy.
        tempEnemyIdx = guild.Idx;
        tempMoney = guild.Money;
        Enqueue(new(EventKind.Declared, 0, [], Info: guild));
    }

    private void OnStarted(FieldWarGuilds list)
    {
        var enemy = First(list);
        Regist(enemy);
        Push(EventKind.Enemies);
        // Count picks the box: other than 0, the text gets the enemy's name and money, with 0 the
        // name alone.
        if (list.Count != 0) Box(818, enemy.Name, enemy.Money);
        else Box(817, enemy.Name);
    }

    private void OnRunning(FieldWarGuilds list)
    {
        // Several wars may be running at once. Each enemy gets its chat line, and a single Enemies
        // event follows when all are registered.
        foreach (var enemy in list.Guilds)
        {
            Regist(enemy);
            Chat(846, enemy.Name);
        }
        Push(EventKind.Enemies);
    }

    private void OnEnded(FieldWarResult result, uint idx, bool surrender)
    {
        // Looked up before UnRegist takes the guild out. A guild that isn't known gives an empty
        // name.
        var name = Find(idx)?.Name ?? "";
        switch (result)
        {
            case FieldWarResult.Won:
                Victory++;
                Box(surrender ? 826 : 819, name);
                break;
            case FieldWarResult.Lost:
                Loose++;
                Box(surrender ? 828 : 821);
                break;
            // A draw by surrender matches no case, nor does an unknown result: nothing is counted
            // or shown, but the enemy is still removed below.
            case FieldWarResult.Drawn when !surrender:
                Draw++;
                Box(833, name);
                break;
        }
        UnRegist(idx);
        Push(EventKind.Enemies);
    }

    private void OnEndSuggested(uint idx)
    {
        // A proposal from a guild that isn't a known enemy is dropped, and the earlier proposer
        // stays.
        if (Find(idx) is not { } enemy) return;
        proposer = idx;
        Push(EventKind.SuggestAsk, 832, enemy.Name);
    }

    private void OnNews(FieldWarOutcome outcome, string first, string second)
    {
        switch (outcome)
        {
            // The names fill the text's places in order, so repeats are deliberate: for guilds A
            // and B this passes A, B, A, and a surrender passes A, B, B, A.
            case FieldWarOutcome.FirstWon: Chat(926, first, second, first); break;
            case FieldWarOutcome.Drawn: Chat(927, first, second); break;
            case FieldWarOutcome.SecondSurrendered: Chat(928, first, second, second, first); break;
        }
    }
}
