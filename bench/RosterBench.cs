/*
 * Fills a guild's roster in a BenchWorld and times how long sorting and scrolling take, each with
 * the frame and the canvas batch that follow. The local Median does this for both and takes the
 * middle of 200 rounds.
 */
using VQ.Engine;
using VQ.Game.Legacy;
using VQ.Net;
using VQ.UiKit;

/// <summary>The main window of a guild of the largest size, which is rebuilt for each sort and each notch of the mouse wheel.</summary>
internal static class RosterBench
{
    private const int Members = GuildSession.MaxLevel * GuildSession.MembersPerLevel + GuildSession.StudentMax, Rounds = 200;

    public static void Run()
    {
        Window.Open("bench", 1280, 720);
        using var world = new BenchWorld(0, 0);
        world.Enter();
        LegacyKit.Connection = () => world.Game;
        // Levels run from 1 to 90 in mixed order (1, 38, 75, 22), so the sort has work to do.
        for (uint i = 0; i < Members; i++)
            world.Game.Guild.Roster.AddMember(100 + i, $"Member{i}", (ushort)(1 + i * 37 % 90), GuildSession.MemberRank, i % 3 == 0);
        var window = new GuildMainWindow(LegacyGuild.Get());
        window.Begin();
        world.RunHiddenFrame(0.02);

        Figure.AtMost($"roster of {Members} sorted, in frames of 60 a second", Median(_ =>
        {
            window.List.SortByLevel(world.Game.Guild);
            window.Redraw();
        }), 0.5);
        Figure.AtMost($"roster of {Members} scrolled, in frames of 60 a second", Median(round => Wheel(round / 40 % 2 == 0 ? 1 : -1)), 0.5);

        // Looks the list up each time, because every rebuild replaces the frame and its wheel
        // handler.
        void Wheel(int rows) => window.Frame!.Find("GD_MEMBERLIST")!.Get<LegacyKit.Wheel>()!.Scroll!(rows);

        double Median(Action<int> change)
        {
            var times = new double[Rounds];
            for (var round = 0; round < Rounds; round++)
            {
                var before = window.Frame;
                times[round] = Cost.OfThread(() =>
                {
                    change(round);
                    world.RunHiddenFrame(0.02);
                    LegacyGuild.Get().Root.Canvas.Batch();
                });
                // A change that left the old frame standing would give a time that is far too
                // good, so it stops the bench.
                if (window.Frame == before) throw new InvalidOperationException("the roster was not built anew");
            }
            // In frames of 16.67 ms, so the limit of 0.5 means 8.33 ms.
            return times.Median() / Cost.Frame;
        }
    }
}
