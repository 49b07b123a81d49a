namespace VQ.Net;

/// <summary>
/// The hero's martial arts by their slots, the special states that some of them switch, and the hero's rage. The records are
/// those of the hero's data, and change in place.
/// </summary>
public sealed partial class SkillSession(GameClient game) : GameSession(game)
{
    /// <summary>How long a move or a removal may wait for its answer.</summary>
    public int AnswerTimeoutMs = PendingRequests.AnswerMs;

    private readonly Dictionary<int, MUGONGBASE> mugong = [];

    /// <summary>Grows with every change of an art.</summary>
    public int Version { get; private set; }

    /// <summary>Extensions of the first slots that the hero has bought.</summary>
    public int ExtraMugongSlot { get; private set; }

    /// <summary>Answers that were dropped: of a wrong length, or about a slot that doesn't hold that art.</summary>
    public int Guarded { get; private set; }

    public event Action? Changed;

    public int Count => mugong.Count;
    public Dictionary<int, MUGONGBASE>.ValueCollection All => mugong.Values;

    public MUGONGBASE? At(int pos) => mugong.GetValueOrDefault(pos);

    public MUGONGBASE? Find(int skillIdx)
    {
        foreach (var art in mugong.Values)
            if (art.wIconIdx == skillIdx) return art;
        return null;
    }

    /// <summary>0 for an art that the hero hasn't learned. Every hero knows the basic attacks, on foot and on a titan.</summary>
    public int LevelOf(int skillIdx) => skillIdx is < 100 or >= 10000 and < 10100 ? 1 : Find(skillIdx)?.Sung ?? 0;

    /// <summary>At every game-in.</summary>
    public void Load(SEND_HERO_TOTALINFO h)
    {
        ResetMussang();
        mugong.Clear();
        move.Complete();
        removal.Complete();
        ExtraMugongSlot = h.ChrTotalInfo.ExtraMugongSlot;
        foreach (var art in h.MugongTotalInfo.mugong)
            if (art.dwDBIdx != 0) mugong[art.Position] = art;
        Quick.Load(h);
        Training.Load();
        LoadStates(h.BaseObjectInfo.SingleSpecialState);
        Touch();
    }

    /// <summary>Tells everybody that an art has changed.</summary>
    public void Touch()
    {
        Version++;
        Changed?.Invoke();
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load(hero);

    internal bool CountDropped()
    {
        Guarded++;
        return true;
    }
}
