/*
 * Feeds two chats one line a frame: the first only so that compiling is over, the second for the
 * figures. Medians and memory from late in its life are divided by those from early on, so a limit
 * close to 1 means that the cost doesn't grow with the history. The flood comes last, on the same
 * chat.
 */
using System.Diagnostics;
using VQ.Data;
using VQ.Engine;
using VQ.Game.Hud;
using VQ.UiKit;

/// <summary>A chat that has run all evening costs what a fresh one does, and a flood of lines costs one drawing of the rows.</summary>
internal static class ChatBench
{
    private const int Stretch = 100, Evening = 10_000, Flood = 200;

    public static void Run()
    {
        Window.Open("bench", 1280, 720);
        Db.Store(Db.Parse("image_emoji_icon", "[]"));
        var warmUp = Open();
        Lines(warmUp, 0, Evening);
        warmUp.Destroy();

        var chat = Open();
        Lines(chat, 0, Stretch / 2);
        var early = Lines(chat, Stretch / 2, Stretch);
        Lines(chat, Stretch * 3 / 2, Stretch * 2);
        var keptWhenFull = GC.GetTotalMemory(forceFullCollection: true);
        // Adds 9,600 lines from number 350 on, so the measured stretch after it runs from 9,950 to
        // 10,049, around the 10,000th.
        Lines(chat, Stretch * 7 / 2, Evening - Stretch * 4);
        var late = Lines(chat, Evening - Stretch / 2, Stretch);
        var keptAtLast = GC.GetTotalMemory(forceFullCollection: true);

        var refreshes = chat.RowRefreshes;
        for (var i = 0; i < Flood; i++) Add(chat, i);
        // The only step after all 200 lines, so their drawings would have to fall together here.
        Scene.Step();

        Figure.AtMost("chat: time of the 10,000th line against the 100th", late.Time / early.Time, 1.5);
        Figure.AtMost("chat: bytes allocated for the 10,000th line against the 100th", late.Bytes / early.Bytes, 1.1);
        Figure.AtMost("chat: memory held after 10,000 lines against 350", (double)keptAtLast / keptWhenFull, 1.05);
        Figure.AtMost($"chat: drawings of the rows for {Flood} lines in one frame", chat.RowRefreshes - refreshes, 1);
    }

    private static ChatUxel Open()
    {
        var chat = new ChatUxel();
        chat.Show(true);
        chat.OpenInput();
        return chat;
    }

    /// <summary>One line a frame; the median cost of such a frame.</summary>
    private static (double Time, double Bytes) Lines(ChatUxel chat, int first, int count)
    {
        var canvas = Scene.All<Canvas>().Last();
        var times = new double[count];
        var bytes = new double[count];
        for (var i = 0; i < count; i++)
        {
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            Add(chat, first + i);
            Scene.Step();
            canvas.Batch();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        return (times.Median(), bytes.Median());
    }

    /// <summary>
    /// Five digits keep the lines equally long, 00100 like 10000, so their length doesn't tilt the
    /// comparison.
    /// </summary>
    private static void Add(ChatUxel chat, int number) => chat.AddLine($"[ผู้กล้า]: วันนี้ไปตีบอสกันไหม {number:00000}", ChatRules.Color(1));
}
