/*
 * Ticks a prompt whose refusal can't be sent and counts the attempts. Unsendable only raises a
 * counter where a real prompt would send, so the session still holds its question at the next
 * tick.
 */
using VQ.Game.Systems;
using VQ.Game.Tests.Sync;
using VQ.Net;

namespace VQ.Game.Tests;

public sealed class PartyPromptTests
{
    [Fact]
    public async Task A_question_that_lapses_while_nothing_can_be_sent_is_refused_once_a_frame()
    {
        await using var meeting = new Meeting();
        var prompt = new Unsendable((HudUxel)GameSystems.I!.Hud!);
        prompt.Tick();
        // The cast cuts off any fraction, so one more second is needed to pass the lapse.
        meeting.Road.Skip((int)IncomingQuestions.LapseSeconds + 1);
        prompt.Tick();
        prompt.Tick();
        Assert.Equal(2, prompt.Refusals);
    }

    /// <summary>Between two maps, a refusal changes nothing: the session keeps its question.</summary>
    private sealed class Unsendable(HudUxel hud) : PartyPrompt(hud, "unsendable", 0)
    {
        public int Refusals { get; private set; }

        protected override long Subject(DungeonSession session) => 1;

        protected override void Draw(RectNode layer, DungeonSession session) => Refuse(session, () => Refusals++);
    }
}
