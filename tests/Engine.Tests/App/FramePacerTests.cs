/*
 * Checks how many screen refreshes one frame lasts: 144 for 30 is 4.8 and gives 5, and 165 for 60
 * gives 3, which is 55 frames a second.
 */
namespace VQ.Engine.Tests;

public sealed class FramePacerTests
{
    [Theory]
    [InlineData(60, 30, 2)]
    [InlineData(59.94, 60, 1)]
    [InlineData(60, 0, 1)]
    [InlineData(90, 60, 1)]     // 45 would be too few
    [InlineData(120, 60, 2)]
    [InlineData(144, 30, 5)]
    [InlineData(165, 60, 3)]
    [InlineData(24, 30, 1)]
    public void With_vertical_sync_a_screen_shows_each_frame_often_enough_for_the_chosen_rate(double screen, int chosen, int refreshes) =>
        Assert.Equal(refreshes, FramePacer.RefreshesPerFrame(screen, chosen));
}
