/*
 * Checks that lines, questions and requests raised while no game services exist are written to the
 * log, and that both kinds of question then take their no path.
 */
namespace VQ.Game.Tests;

public sealed class GameMessagesTests
{
    [Fact]
    public void Without_the_games_services_texts_go_to_the_log_and_questions_are_answered_with_no()
    {
        List<string> log = [], answers = [];
        Log.Written += Hear;
        try
        {
            GameMessages.Line("the bag is full");
            GameMessages.Ask("really?", () => answers.Add("yes"), () => answers.Add("no"));
            GameMessages.Request(this, "will you come?", yes => answers.Add(yes ? "yes" : "no"));
        }
        finally
        {
            // Log.Written is static, so a handler left on it would go on hearing later tests.
            Log.Written -= Hear;
        }
        Assert.Equal(["no", "no"], answers);
        Assert.Equal(["the bag is full", "really?", "will you come?"], log.ConvertAll(line => line.Replace("[VQ] message: ", "")));

        void Hear(LogLevel level, string text) => log.Add(text);
    }
}
