/*
 * Checks that a timed question closes during a map change and opens again afterwards while its
 * time runs. The server raises it for the hero, and ChangeMaps then fakes a change by swapping the
 * static InWorld delegate for a frame.
 */
using VQ.Game.Legacy;
using VQ.Game.Tests.Sync;

namespace VQ.Game.Tests;

public sealed class ReportedPlayerTests : UiTest
{
    [Fact]
    public async Task The_picture_question_is_open_again_after_a_change_of_maps_as_long_as_its_time_runs()
    {
        // Has to exist before the question arrives, as the dialog is drawn from it.
        TestDialog.Write("AutoAnswerDlg", """{"nodes":[{"kind":"DLG"}]}""");
        await using var fixture = new MultiplayerFixture();
        var inWorld = LegacyKit.InWorld;
        try
        {
            await fixture.Client.Server.Invoke(world => world.Orders.Run(world.Roster.Find(fixture.Game.HeroId)!.Hero!, "reported"));
            fixture.Client.Until(() => LegacyLiveMisc.AnswerOpen, "the question");
            ChangeMaps();
            Assert.True(LegacyLiveMisc.AnswerOpen);
            fixture.Client.Skip(fixture.Game.AutoNote.SecondsLeft + 1);
            fixture.Client.Until(() => !LegacyLiveMisc.AnswerOpen, "the end of its time");
            ChangeMaps();
            Assert.False(LegacyLiveMisc.AnswerOpen);
        }
        finally
        {
            // The delegate is shared by all tests, so it is restored even after a failed check.
            LegacyKit.InWorld = inWorld;
        }

        void ChangeMaps()
        {
            LegacyKit.InWorld = static () => false;
            // One frame outside the world closes the question; the next one inside may open it
            // again.
            fixture.Client.Frames(1);
            Assert.False(LegacyLiveMisc.AnswerOpen);
            LegacyKit.InWorld = inWorld;
            fixture.Client.Frames(1);
        }
    }
}
