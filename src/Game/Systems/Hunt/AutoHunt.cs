using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The automatic hunt: its settings, and its start and end. What one hunt does is a <see cref="HuntRun"/>.</summary>
public sealed class AutoHunt(GameSystems hub) : Feature(hub)
{
    public const string PointRefused = "กรุณาเลือกพิกัดที่เดินได้ในแผนที่นี้";

    private const string SettingsName = "vq.hunt.";
    private const string Started = ".botst 1", Stopped = ".botst 0", StoppedByServer = "@BOTOFF@";
    private const string Empty = "ว่าง";
    private const int LeastLevel = 5;

    private static readonly string[] forbiddenMaps = ["NOAUTO", "EVENT", "TOURNAMENT", "QUEST", "SURVIVAL", "SIEGEWAR", "INSDUNGEON"];

    private uint huntHero;
    private HuntRun? run;

    /// <summary>Settings of the current character. The windows change this object in place and then save it.</summary>
    public HuntSettings Hunt { get; private set; } = new();

    public bool Hunting => run != null;

    public bool HuntResting => Map?.Rest.ForHunt == true;

    /// <summary>In cm.</summary>
    public Vector3 HuntCentre => Map?.Hunt.Origin ?? default;

    /// <summary>The server's reason for the last hunt that it ended.</summary>
    public int BotOffCode { get; private set; }

    private Visit? Map => World?.Shown;

    /// <returns>Why the hunt can't begin; empty when it has begun or ended.</returns>
    public string ToggleHunt()
    {
        if (Hunting)
        {
            StopHunt();
            return "";
        }
        if (!Hub.Visible || Map is not { Life.Dead: false, Talk.InDeal: false } map) return "ยังเริ่มล่าไม่ได้";
        if (map.Rest.Manual) return "กรุณาหยุดนั่งฟื้นพลังก่อนเริ่มล่า";
        if (map.Session.Level < LeastLevel) return "เริ่มล่าได้ตั้งแต่เลเวล 5";
        if (!AllowedOn(map.MapNum)) return "แผนที่นี้เปิดล่าอัตโนมัติไม่ได้";
        if (Hunt.fixedPoint && Hunt.map != map.MapNum) return "กรุณาบันทึกจุดล่าในแผนที่นี้";
        if (!map.Game.Chat.Command(Started)) return "ส่งสถานะบอทไม่ได้";
        map.Hunt.Begin(Hunt, Hunt.fixedPoint ? new(Hunt.x, 0, Hunt.z) : map.Hero.PositionCm);
        run = new(Hub, map, Hunt);
        return "";
    }

    /// <summary>As <see cref="ToggleHunt"/>, and tells the player the result.</summary>
    public string ToggleWithMessage()
    {
        var refusal = ToggleHunt();
        if (refusal != "")
        {
            Hub.Refuse(refusal);
            return refusal;
        }
        var result = Hunting ? "เปิดล่าอัตโนมัติแล้ว" : "หยุดล่าอัตโนมัติแล้ว";
        Hub.SystemLine(result);
        return result;
    }

    public void StopHunt()
    {
        if (run == null) return;
        run.End();
        run = null;
        if (Game?.World?.HeroId == huntHero) Game.Chat.Command(Stopped);
    }

    public void SaveHunt()
    {
        if (huntHero == 0) return;
        Settings.Set(HeroSettings.Key(SettingsName, huntHero), Hunt.ToJson());
        Settings.Save();
    }

    /// <summary>As <see cref="SaveHunt"/>, and waits for the disk.</summary>
    /// <returns>False when the settings could not be saved.</returns>
    public bool SaveHuntNow()
    {
        SaveHunt();
        return huntHero != 0 && Settings.SaveNow();
    }

    public void ResetHuntSettings()
    {
        StopHunt();
        Hunt = new();
        SaveHunt();
    }

    /// <summary>Where the hero stands becomes the fixed centre. The caller saves.</summary>
    public void MarkHuntPoint()
    {
        if (Map is { } map) Centre(map, map.Hero.PositionCm);
    }

    /// <returns>False when the place is not walkable.</returns>
    public bool SetHuntPoint(int x, int z)
    {
        if (Map is not { Scene.Grid: { } grid } map || !grid.IsWalkable((float)x, z)) return false;
        Centre(map, new(x, 0, z));
        SaveHunt();
        return true;
    }

    /// <summary>Saves a typed bounty, limited to the allowed range. A text that is not a number changes nothing.</summary>
    /// <returns>The new text of the field.</returns>
    public string SetBounty(string typed)
    {
        if (int.TryParse(typed, out var price)) Hunt.bountyPrice = Math.Clamp(price, HuntSettings.LeastBounty, HuntSettings.MostBounty);
        SaveHunt();
        return $"{Hunt.bountyPrice}";
    }

    /// <summary>The kinds of item on the trash list, and those in the bag that could be added to it.</summary>
    public List<int> TrashChoices() => Hub.Bag.Guards.TrashChoices(Hunt.trash);

    /// <summary>The learned skills that a rule can be given.</summary>
    /// <param name="self">Whether to return the skills that the hero uses on themselves, or all others.</param>
    public List<int> HuntSkills(bool self) =>
    [
        .. from art in Game?.Skills.All.AsEnumerable() ?? []
           where art.Sung > 0 && SkillDb.Get(art.wIconIdx) is { } skill && SkillReach.AimsAtHero(skill) == self
           orderby art.wIconIdx
           select (int)art.wIconIdx,
    ];

    public string HuntItemName(int slot) => Game?.Skills.Cell(slot) is { Kind: QuickPos.Item } cell ? ItemDb.Name(cell.SrcIdx) : Empty;

    public string HuntQuickSkillName(int slot) =>
        Game?.Skills.Cell(slot) is { Kind: QuickPos.Mugong } cell ? SkillDb.Name(cell.SrcIdx) : Empty;

    public int HuntRuleSkill(HuntRule? rule) => rule == null || Game == null ? 0 : HuntCasts.SkillOf(rule, Game.Skills);

    /// <summary>Casts an attack rule once, now.</summary>
    /// <returns>Why not; empty when it was cast.</returns>
    public string TestHuntSkill(int row)
    {
        if (row < 0 || row >= Hunt.attacks.Length || Map is not { } map) return "";
        var skill = HuntRuleSkill(Hunt.attacks[row]);
        if (skill == 0 || map.Game.Skills.LevelOf(skill) == 0) return "ช่องนี้ยังไม่ได้เลือกวิชา";
        if (!map.Hunt.SkillTargetValid(skill)) return "กรุณาเลือกมอนสเตอร์ก่อนทดสอบ";
        if (map.Checks.CooldownFraction(skill) > 0) return "วิชายังไม่พร้อมใช้";
        map.Casting.Use(skill, fromWindow: false);
        return "";
    }

    protected internal override void Bind(GameClient game) => game.Chat.FeatureSignal += OnSignal;

    protected internal override void Attach(GameClient game, WorldSync world)
    {
        StopHunt();
        huntHero = game.World?.HeroId ?? 0;
        Hunt = HuntSettings.FromJson(HeroSettings.Read(SettingsName, huntHero));
    }

    protected internal override void Show(bool on) => StopHunt();

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        if (run?.Step() == false) StopHunt();
    }

    private static bool AllowedOn(int map)
    {
        foreach (var row in Db.Get("mapkindinfo")?.Rows ?? default)
            if (row.Length >= 2 && row.Int(0) == map)
                return !Enumerable.Range(1, row.Length - 1).Any(cell => forbiddenMaps.Contains(row[cell]));
        return false;
    }

    private void Centre(Visit map, Vector3 cm)
    {
        Hunt.map = map.MapNum;
        Hunt.x = (int)MathF.Round(cm.X);
        Hunt.z = (int)MathF.Round(cm.Z);
        Hunt.fixedPoint = true;
        map.Hunt.Origin = cm;
    }

    private void OnSignal(string text)
    {
        if (!text.StartsWith(StoppedByServer, StringComparison.Ordinal)) return;
        BotOffCode = int.TryParse(text.AsSpan(StoppedByServer.Length).Trim(), out var code) ? code : 0;
        StopHunt();
        Hub.SystemLine(BotOffCode switch
        {
            1 => "ระบบบอทถูกปิดชั่วคราว",
            2 => "เลเวลยังไม่ถึงเกณฑ์ใช้บอท",
            3 => "ใช้บอทครบโควตาของวันนี้แล้ว",
            4 => "แมพนี้ใช้บอทไม่ได้",
            5 => "GM สั่งปิดบอท",
            _ => "บอทถูกปิดโดยเซิร์ฟเวอร์",
        });
    }
}
