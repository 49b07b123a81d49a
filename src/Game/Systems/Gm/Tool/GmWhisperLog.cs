/*
 * Shows whispers in the open tool and keeps them for export. Begin sets the callback that Hear and
 * Tell write to; End removes it and empties the transcript, so an export has to come before the
 * tool closes.
 */
using System.Globalization;
using System.Text;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>A game master's whispers while the tool is open. They can be saved as a file.</summary>
internal sealed class GmWhisperLog(GameSystems hub)
{
    private readonly List<string> transcript = [];
    /// <summary>
    /// Null while the tool is closed; Hear then records nothing and Tell is silent.
    /// </summary>
    private Action<string, bool>? show;

    /// <param name="into">Called with each text, and whether a player has written it.</param>
    public void Begin(Action<string, bool> into) => show = into;

    public void End()
    {
        show = null;
        transcript.Clear();
    }

    public void Hear(ChatLine line)
    {
        if (show == null || line.Class != ChatClass.Whisper) return;
        show(line.Line, true);
        transcript.Add(string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:HH:mm:ss} {line.Line}"));
    }

    public void ShowRefusal() => Tell(hub.ChatInput.LastChatRefusal ?? "");

    /// <returns>False when it was refused.</returns>
    public bool Whisper(string name, string message)
    {
        name = name.Trim();
        // A null refusal means that the chat input has accepted the whisper. An invalid name or
        // blank message never reaches it.
        var refusal = ChatRules.ValidName(name) && !string.IsNullOrWhiteSpace(message)
            ? hub.ChatInput.Whisper(name, message)
            : "กรอกชื่อผู้รับและข้อความ";
        Tell(refusal ?? "กำลังส่ง…");
        return refusal == null;
    }

    public void ExportCounsel()
    {
        if (transcript.Count == 0)
        {
            Tell("ยังไม่มีข้อความกระซิบ");
            return;
        }
        try
        {
            // The invariant culture keeps the Gregorian year, where a Thai culture would write the
            // Buddhist one.
            var name = string.Create(CultureInfo.InvariantCulture, $"GM_Counsel_{DateTime.Now:yyyyMMdd_HHmmss}.txt");
            var file = Path.Combine(AppFolders.Persistent, name);
            AtomicFile.Write(file, Encoding.UTF8.GetBytes(string.Join('\n', transcript)), ownerOnly: true);
            show?.Invoke(file, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The transcript is kept after a failure, so the export can be tried again.
            Tell(e.Message);
        }
    }

    private void Tell(string text) => show?.Invoke(text, false);
}
