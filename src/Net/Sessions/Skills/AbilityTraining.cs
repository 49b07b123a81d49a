/*
 * Sends the hero's requests to train an ability or shift points, and writes the granted results
 * into the hero's record. Train and Redistribute check the cost locally and go through Ask, which
 * keeps the single pending request. Receive routes each answer to OnAnswer, which matches it with
 * that request and lets Raise or Lower change level, points and experience. An experience message
 * may arrive before the answer, and expAlreadyUpdated carries that fact over to Raise.
 */
namespace VQ.Net;

/// <summary>
/// Raising abilities with ability experience, and moving points between them. One request waits at a time. Levels and
/// points are those of the hero's record, and change in place.
/// </summary>
internal sealed class AbilityTraining(GameClient game) : GameSession(game)
{
    /// <summary>
    /// A level is stored as one character counted from 'A', so 'A' is level 0 and 'D' level 3. Each
    /// hundred of ids takes GroupSize slots.
    /// </summary>
    private const int GroupSize = 41, LevelZero = 'A', TopLevel = 30;
    private const int RageAbility = 129, Leadership = 411, GuildMaster = 50;

    private readonly PendingRequest<Request> asked = new(game.PendingRequests, "an ability's training");

    /// <summary>The server has told the experience since the request: what it cost is taken off already.</summary>
    private bool expAlreadyUpdated;

    private enum Operation { Train, Up, Down }

    public bool Pending => asked.Waiting;

    public string Notice { get; private set; } = "";

    public uint Exp => Game.World?.Hero?.HeroTotalInfo.AbilityExp ?? 0;

    /// <summary>
    /// A stored character below 'A' reads as level 0, as does an unknown id or a missing hero.
    /// </summary>
    public int Level(int id) => IsAbility(id) && Game.World?.Hero is { } hero
        ? Math.Max(0, hero.AbilityInfo.AbilityDataArray[SlotOf(id)] - LevelZero)
        : 0;

    public void Load()
    {
        asked.Cancel();
        Notice = "";
    }

    public bool Train(int id, int cost) =>
        cost >= 0 && IsAbility(id) && Exp >= cost && Ask(P.MP_CHAR_ABILITY_UPGRADE_SYN, new(Operation.Train, id, (uint)cost, 0));

    public bool Redistribute(int id, int level, int cost, bool down)
    {
        // Negative costs must be turned away before the casts to uint below. The last index of
        // each group, 40, is an ability elsewhere but cannot be redistributed.
        if (Game.World?.Hero is not { } hero || cost < 0 || id % 100 >= GroupSize - 1) return false;
        // The caller's level has to equal the recorded one, so a cost worked out for an outdated
        // level is not sent.
        if (id is not (>= 100 and < 300 or 400 or >= 407 and < 500) || level != Level(id)) return false;
        var points = hero.ShopItemOption;
        if (points is { SkillPoint: 0, UseSkillPoint: 0 }) return false;
        // Freed points pay first: with a cost of 5 and UseSkillPoint at 3, FromPoints is 3 and
        // experience has to cover the other 2.
        var request = new Request(down ? Operation.Down : Operation.Up, id, (uint)cost, Math.Min((uint)cost, points.UseSkillPoint));
        if (!down) return level < TopLevel && Exp >= cost - request.FromPoints && Ask(P.MP_CHAR_ABILITY_UPGRADE_SKPOINT_SYN, request);
        // A guild master may not lower Leadership.
        var leads = id == Leadership && hero.ChrTotalInfo.PositionInMunpa == GuildMaster;
        return level > 0 && points.SkillPoint >= cost && !leads && Ask(P.MP_CHAR_ABILITY_DOWNGRADE_SKPOINT_SYN, request);
    }

    /// <param name="balance">
    /// The hero's training experience when the reset was requested. If it has changed since, the server has already paid the
    /// refund.
    /// </param>
    public void Reset(int id, uint balance, uint refund)
    {
        // Nothing is refunded or cleared unless Unlearn succeeds.
        if (Game.World?.Hero is not { } hero || !hero.AbilityInfo.Unlearn(id)) return;
        if (Exp == balance) hero.HeroTotalInfo.AbilityExp += refund;
        if (id == RageAbility) Game.Skills.EmptyMussang();
        // Without this the ability's cells would stay on the quick bar after it is unlearned.
        Game.Skills.Quick.Sources.ForgetAbility(id);
        Game.Skills.Touch();
    }

    /// <returns>Whether the message is about abilities.</returns>
    public bool Receive(Packet p, SEND_HERO_TOTALINFO hero, out bool changed)
    {
        changed = false;
        switch (p.Protocol)
        {
            case P.MP_CHAR_ABILITYEXPPOINT_ACK:
                // A message too short to hold the experience is consumed without a change.
                changed = p.Length > MSG_WORD.Length + 1;
                if (changed) OnExp(hero, p.Read(new MSG_ABILLITY_EXPPOINT()).ExpPoint);
                return true;
            case P.MP_CHAR_ABILITY_UPGRADE_ACK or P.MP_CHAR_ABILITY_UPGRADE_NACK:
                changed = OnAnswer(p, hero, Operation.Train, p.Protocol == P.MP_CHAR_ABILITY_UPGRADE_ACK);
                return true;
            case P.MP_CHAR_ABILITY_UPGRADE_SKPOINT_ACK or P.MP_CHAR_ABILITY_UPGRADE_SKPOINT_NACK:
                changed = OnAnswer(p, hero, Operation.Up, p.Protocol == P.MP_CHAR_ABILITY_UPGRADE_SKPOINT_ACK);
                return true;
            case P.MP_CHAR_ABILITY_DOWNGRADE_SKPOINT_ACK or P.MP_CHAR_ABILITY_DOWNGRADE_SKPOINT_NACK:
                changed = OnAnswer(p, hero, Operation.Down, p.Protocol == P.MP_CHAR_ABILITY_DOWNGRADE_SKPOINT_ACK);
                return true;
            default:
                return false;
        }
    }

    private static bool IsAbility(int id) => id is >= 100 and < 500 && id % 100 < GroupSize;

    /// <summary>
    /// The groups lie one after another: id 129 gives slot 29, and id 411 gives 3 * 41 + 11 = 134.
    /// </summary>
    private static int SlotOf(int id) => (id / 100 - 1) * GroupSize + id % 100;

    private bool Ask(int protocol, Request request)
    {
        // Sending comes last in the condition, so nothing goes out while a request waits or the
        // hero is outside the world.
        if (Pending || !InWorld || !Game.Send(MP.CHAR, protocol, new MSG_WORD { dwObjectID = HeroId, wData = (ushort)request.Id }))
            return false;
        asked.Begin(request, Game.Skills.AnswerTimeoutMs, _ => Notice = "กำลังรอผลจากเซิร์ฟเวอร์");
        // Only experience told after this request may count as its payment.
        expAlreadyUpdated = false;
        Notice = "";
        return true;
    }

    private void OnExp(SEND_HERO_TOTALINFO hero, uint exp)
    {
        hero.HeroTotalInfo.AbilityExp = exp;
        expAlreadyUpdated = true;
    }

    private bool OnAnswer(Packet p, SEND_HERO_TOTALINFO hero, Operation operation, bool granted)
    {
        if (operation == Operation.Train ? p.Length < MSG_WORD.Length : p.Length != MSG_WORD.Length) return false;
        int id = p.Read(new MSG_WORD()).wData;
        // An answer counts only when both operation and ability match the waiting request; the
        // costs then come from that request, as the answer carries just the id.
        if (asked.CompleteMatching(asked => asked.Kind == operation && asked.Id == id) is not { } request) return false;
        if (operation == Operation.Train) Notice = granted ? "ฝึกทักษะสำเร็จ" : "เซิร์ฟเวอร์ปฏิเสธการฝึกทักษะ";
        else Notice = granted ? "จัดสรรแต้มสำเร็จ" : "เซิร์ฟเวอร์ปฏิเสธการจัดสรรแต้ม";
        if (!granted) return operation == Operation.Train;
        if (operation == Operation.Down) Lower(hero, request);
        else Raise(hero, request);
        return true;
    }

    private void Raise(SEND_HERO_TOTALINFO hero, Request request)
    {
        hero.AbilityInfo.SetAbilityByte(SlotOf(request.Id), (byte)(LevelZero + Level(request.Id) + 1));
        // The values are unsigned, so each subtraction is capped at what is there to keep it from
        // wrapping round.
        hero.ShopItemOption.UseSkillPoint -= Math.Min(hero.ShopItemOption.UseSkillPoint, request.FromPoints);
        // Training takes its cost off here in either case; a redistribution does so only if no
        // experience message came first.
        if (request.Kind == Operation.Train || !expAlreadyUpdated)
            hero.HeroTotalInfo.AbilityExp -= Math.Min(Exp, request.Cost - request.FromPoints);
    }

    private void Lower(SEND_HERO_TOTALINFO hero, Request request)
    {
        hero.AbilityInfo.SetAbilityByte(SlotOf(request.Id), (byte)(LevelZero + Level(request.Id) - 1));
        if (request.Id == RageAbility) Game.Skills.EmptyMussang();
        hero.ShopItemOption.SkillPoint -= Math.Min(hero.ShopItemOption.SkillPoint, request.Cost);
        // Lowering turns spent points into freed ones, which a later raise uses before experience.
        hero.ShopItemOption.UseSkillPoint += request.Cost;
        // At level 0 the ability is unlearned as well. Passing the present experience with a
        // refund of 0 leaves the experience as it is.
        if (Level(request.Id) == 0) Reset(request.Id, Exp, 0);
    }

    /// <param name="FromPoints">The part of the cost that freed skill points pay, ahead of experience.</param>
    private sealed record Request(Operation Kind, int Id, uint Cost, uint FromPoints);
}
