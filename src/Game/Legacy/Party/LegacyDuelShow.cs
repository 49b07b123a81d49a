using System.Numerics;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>What stands over a duel: the count-down, the fight's clock and the result.</summary>
public sealed class LegacyDuelShow() : LegacyKit("Legacy duel show", 7)
{
    private const float Width = 1024, Height = 768, DigitStep = 36;
    private const float ReadySeconds = 6, FightSeconds = 60, DigitFade = 0.5f, ResultAfter = 2.5f, ResultGone = 6.5f;
    private const int None = -1;

    private static LegacyDuelShow? i;

    private readonly List<RawImage> digits = [];
    private RectNode? overlay;
    private LocalizedLabel? title;
    private (int State, int Number) shown = (None, None);
    private int shownTitle = None;
    private float? fadeStart;

    public static LegacyDuelShow Get() => The(ref i);

    public static void Attach()
    {
        DungeonSession.Clock = static () => (float)Clock.Unscaled;
        if (LegacyLayout.Packaged(BattleOverlay.Document)) Get();
    }

    protected override void Tick()
    {
        var duel = InWorld() ? Game?.Dungeon : null;
        if (duel is not { VimuState: >= BattlePhase.Ready } || Refitted) Clear();
        if (duel is not { VimuState: >= BattlePhase.Ready } || LegacyLayout.Load(BattleOverlay.Document) is not { } layout) return;
        overlay ??= NewOverlay();
        var now = DungeonSession.VelmoClock();
        var seconds = now - duel.VimuStateAt;
        int Left(float of) => (int)Math.Clamp(of - seconds, 0, of - 1); // not the whole time, even in a state's first frame
        switch (duel.VimuState)
        {
            case BattlePhase.Ready:
                var counting = shown.State == BattlePhase.Ready;
                if (Digits(layout, (BattlePhase.Ready, Left(ReadySeconds)), new(504, 150), 3)) fadeStart = counting ? now : null;
                var alpha = Math.Clamp(1 - (now - fadeStart ?? 0) / DigitFade, 0, 1);
                foreach (var digit in digits) digit.Color = Color.White.WithAlpha(alpha);
                SetTitle(None, 1);
                break;
            case BattlePhase.Fight:
                Digits(layout, (BattlePhase.Fight, Left(FightSeconds)), new(544, 130), 1);
                SetTitle(BackgroundCaptions.BattleBegins, 1);
                break;
            default:
                Digits(layout, (duel.VimuState, None), default, 1);
                var due = duel.VimuResult == DuelTitle.Draw || seconds > ResultAfter;
                SetTitle(due ? duel.VimuResult : None, Math.Clamp(ResultGone - seconds, 0, 1));
                break;
        }
    }

    private void Clear()
    {
        Destroy(ref overlay);
        digits.Clear();
        title = null;
        shown = (None, None);
        shownTitle = None;
    }

    private RectNode NewOverlay()
    {
        var scale = Scale(Width, Height);
        var node = Ui.Box(Ui.Node(Root.Rt, "duel"), (Root.Width - Width * scale) / 2, (Root.Height - Height * scale) / 2, Width, Height);
        node.Scale = new Vector3(scale);
        return node;
    }

    /// <param name="ones">The upper left corner of the last digit.</param>
    /// <returns>False when they stand there already.</returns>
    private bool Digits(LegacyLayout layout, (int State, int Number) wanted, Vector2 ones, float scale)
    {
        if (wanted == shown) return false;
        shown = wanted;
        foreach (var old in digits) old.Node.Destroy();
        digits.Clear();
        if (wanted.Number != None) Add(wanted.Number % 10, ones.X);
        if (wanted.State == BattlePhase.Fight) Add(wanted.Number / 10, ones.X - DigitStep * scale);
        return true;

        void Add(int digit, float x)
        {
            if (layout.Picture(overlay!, BattleOverlay.DigitImage(digit), x, ones.Y, "digit", sx: scale, sy: scale) is { } image)
                digits.Add(image);
        }
    }

    private void SetTitle(int id, float alpha)
    {
        if (id != shownTitle)
        {
            title?.Node.Destroy();
            title = id > 0 ? BackgroundCaptions.BattleTitle(overlay!, id) : null;
            shownTitle = id;
        }
        title?.Color = title.Color.WithAlpha(alpha);
    }
}
