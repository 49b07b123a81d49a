using System.Diagnostics;
using VQ.Data;
using VQ.Engine;
using VQ.Game.Hud;
using VQ.UiKit;

/// <summary>A chat that has run all evening costs what a fresh one does, and a flood of lines costs one drawing of the rows.</summary>
internal static class ChatBench
{
    private const int Sample = 100, Evening = 10_000, Flood = 200;

    public static void Run()
    {
        if (!Window.IsOpen) Window.Open("bench", 1280, 720);
        Db.Store(Db.Parse("image_emoji_icon", "[]"));
        var warmUp = Open();
        Lines(warmUp, 0, Evening);
        warmUp.Destroy();

        var chat = Open();
        Lines(chat, 0, Sample / 2);
        var early = Lines(chat, Sample / 2, Sample);
        Lines(chat, Sample * 3 / 2, Sample * 2);
        var keptWhenFull = GC.GetTotalMemory(forceFullCollection: true);
        Lines(chat, Sample * 7 / 2, Evening - Sample * 4);
        var late = Lines(chat, Evening - Sample / 2, Sample);
        var keptAtLast = GC.GetTotalMemory(forceFullCollection: true);

        var refreshes = chat.RowRefreshes;
        for (var i = 0; i < Flood; i++) Add(chat, i);
        Scene.Step();

        Console.WriteLine($"chat: time of the 10,000th line against the 100th | {late.Time / early.Time:0.00} | 1.50");
        Console.WriteLine($"chat: bytes allocated for the 10,000th line against the 100th | {late.Bytes / early.Bytes:0.00} | 1.10");
        Console.WriteLine($"chat: memory held after 10,000 lines against 350 | {(double)keptAtLast / keptWhenFull:0.00} | 1.05");
        Console.WriteLine($"chat: drawings of the rows for {Flood} lines in one frame | {chat.RowRefreshes - refreshes:0.00} | 1.00");
        Scene.Clear();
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
        return (times.Order().ElementAt(count / 2), bytes.Order().ElementAt(count / 2));
    }

    private static void Add(ChatUxel chat, int number) => chat.AddLine($"[ผู้กล้า]: วันนี้ไปตีบอสกันไหม {number:00000}", ChatRules.Color(1));
}
