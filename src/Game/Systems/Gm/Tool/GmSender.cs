using System.Collections;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Sends what the tool's form asks for, one message after the other, and tells the form how it goes.</summary>
internal sealed class GmSender(GameSystems hub)
{
    private const double Spacing = 0.12; // s
    private const int SurvivalMap = 42, ResultsShown = 2;

    private readonly Queue<string> grantLog = new();
    private Action<string>? status;
    private int generation;

    /// <summary>Stops the batch that is under way.</summary>
    /// <param name="show">Called with each new status text; null while there is no form.</param>
    public void AttachForm(Action<string>? show)
    {
        generation++;
        status = show;
    }

    public void Forget()
    {
        AttachForm(null);
        grantLog.Clear();
    }

    /// <summary>Nothing is sent unless every row is right.</summary>
    /// <param name="fileRows">Those of a monster file, which take the place of the values.</param>
    public void Send(ActionSpec action, string[] values, List<string[]>? fileRows)
    {
        if (hub.Game is not { World: { } world } game) return;
        try
        {
            if (action.Category == MP.SURVIVAL && world.MapNum != SurvivalMap) throw new FormatException("ต้องอยู่ในแมพ Survival (42)");
            var bodies = (fileRows ?? Rows(action, values)).ConvertAll(row => GmEncoder.BuildGmBody(action, row, world.HeroId));
            grantLog.Clear();
            hub.Start(SendGmBatch(game, action, bodies, ++generation));
        }
        catch (FormatException e)
        {
            status?.Invoke(e.Message);
        }
    }

    public void GmGrantResult(string account, byte code)
    {
        var result = code switch
        {
            0 => "เข้าคิวแล้ว",
            1 => "ไม่พบบัญชี",
            2 => "ซ้ำในรอบนี้",
            3 => "ข้อมูลไม่ถูกต้อง",
            _ => $"ผลตอบกลับ {code}",
        };
        var line = $"{account} · {result}";
        grantLog.Enqueue(line);
        if (grantLog.Count > ResultsShown) grantLog.Dequeue();
        status?.Invoke(string.Join('\n', grantLog));
        hub.SystemLine(line, keep: true); // of a long list, the form shows only the end
    }

    /// <summary>A grant has a row for each account that its first value names; any other action has one.</summary>
    public static List<string[]> Rows(ActionSpec action, string[] values)
    {
        if (!action.Is(MP.CHEAT, P.MP_CHEAT_GMGRANT_SYN)) return [values];
        var accounts = values[0].Split([' ', ',', ';', '\n', '\r', '\t'], StringSplitOptions.RemoveEmptyEntries);
        if (accounts.Length == 0) throw new FormatException("กรอกไอดีอย่างน้อยหนึ่งบัญชี");
        return [.. accounts.Distinct(StringComparer.OrdinalIgnoreCase).Select(account => (string[])[account, .. values[1..]])];
    }

    private IEnumerator SendGmBatch(GameClient game, ActionSpec action, List<MSGBASE> bodies, int batch)
    {
        for (var i = 0; i < bodies.Count && batch == generation && game.WebGmCommandsReady; i++)
        {
            var sent = game.Send(action.Category, action.Protocol, bodies[i]);
            status?.Invoke(sent ? $"ส่งแล้ว {i + 1} / {bodies.Count}" : $"ส่งไม่ได้ที่รายการ {i + 1}");
            if (!sent) yield break;
            var next = Clock.Unscaled + Spacing;
            while (Clock.Unscaled < next) yield return null;
        }
    }
}
