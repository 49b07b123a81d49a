namespace VQ.Game.Sync;

/// <summary>The blow or skill that the hero has asked for. One at a time: until its motion has ended and the server has answered.</summary>
internal sealed class SkillRequest
{
    private const double AnswerTime = 10;       // seconds
    private const int UnknownMotionMs = 500;

    private bool awaitingAnswer;
    private double busyUntil;                   // game time

    public bool Running { get; private set; }

    /// <summary>The skill of the last request, also after that has ended.</summary>
    public int SkillIdx { get; private set; }

    public double SentTime { get; private set; } = double.MinValue;

    /// <summary>It is still running, but nothing is left to wait for.</summary>
    public bool Due => Running && Clock.Time >= busyUntil && (!awaitingAnswer || Clock.Time > SentTime + AnswerTime);

    public void Begin(int skill, int motionMs)
    {
        Running = true;
        awaitingAnswer = true;
        SkillIdx = skill;
        SentTime = Clock.Time;
        busyUntil = SentTime + (motionMs < 1 ? UnknownMotionMs : motionMs) / 1000.0;
    }

    public void OnAnswered() => awaitingAnswer = false;

    public void End() => Running = false;
}
