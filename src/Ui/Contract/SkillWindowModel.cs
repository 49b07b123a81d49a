using VQ.Net;

namespace VQ.UiKit;

/// <summary>Everything that the skill windows show. It is refilled ten times a second; windows only read it.</summary>
public sealed class SkillWindowModel
{
    private readonly List<BuffIconView> buffViews = [];

    /// <summary>The touch layout's combat buttons are shown.</summary>
    public bool MobileCombatVisible;
    public bool InTitan;

    /// <summary>The hero rests because the player chose to.</summary>
    public bool ManualRest;
    public bool WalkMode;
    public bool WarMode;

    /// <summary>How far the special power has charged, 0 to 1.</summary>
    public float Mussang01;
    public bool MussangReady;
    public bool MussangOn;
    public string MussangText = "";
    public uint HeroId;
    public uint AbilityExp;
    public byte[] AbilityLevels = [];
    public int CharacterLevel;
    public int CharacterStage;
    public int HighestLevel;

    /// <summary>The chosen movement skill.</summary>
    public int SelectedLightfoot;
    public bool TrainingPending;
    public string TrainingNotice = "";

    /// <summary>The learned skills by their position in the book.</summary>
    public Dictionary<int, SkillSlotView> Slots = [];

    /// <summary>How many places of the book's first two pages can be used.</summary>
    public int UsablePage1 = 10;
    public int UsablePage2;

    /// <summary>The hero knows a formation.</summary>
    public bool HasJinbub;
    public bool HasTitan;
    public QuickCellView[] Quick = [.. Enumerable.Range(0, QuickCells).Select(slot => new QuickCellView { Slot = slot })];

    /// <summary>0 to 3.</summary>
    public int QuickPage;
    public int CastingSkillId;
    public List<BuffIconView> Buffs = [];

    /// <summary>The server hasn't answered a skill request yet.</summary>
    public bool Busy;

    public static int QuickCells => HudLayout.WindowsHud ? 20 : 10;

    /// <summary>Only what the abilities ask about a character.</summary>
    public static SkillWindowModel Of(WorldSession world)
    {
        var model = new SkillWindowModel();
        model.TakeCharacter(world);
        return model;
    }

    public void TakeCharacter(WorldSession world)
    {
        HeroId = world.HeroId;
        CharacterLevel = world.Level;
        CharacterStage = world.Hero?.ChrTotalInfo.Stage ?? 0;
        HighestLevel = world.Hero?.HeroTotalInfo.MaxLevel ?? 0;
        AbilityExp = world.Hero?.HeroTotalInfo.AbilityExp ?? 0;
        AbilityLevels = world.Hero?.AbilityInfo.AbilityDataArray ?? [];
    }

    /// <summary>Adds to <see cref="Buffs"/>, with a view of the last filling where there is one.</summary>
    /// <param name="seconds">The number on the icon; 0 shows none.</param>
    public BuffIconView AddBuff(int icon, long seconds = 0, int skillIdx = 0, int itemIdx = 0, bool blink = false)
    {
        if (Buffs.Count >= buffViews.Count) buffViews.Add(new());
        var view = buffViews[Buffs.Count];
        view.Icon = icon;
        view.SkillIdx = skillIdx;
        view.ItemIdx = itemIdx;
        view.Blink = blink;
        if (seconds > 0) CachedText.Write(ref view.Text, $"{seconds}");
        else view.Text = "";
        Buffs.Add(view);
        return view;
    }

    public BuffIconView? BuffWithIcon(int icon)
    {
        foreach (var buff in Buffs)
            if (buff.Icon == icon) return buff;
        return null;
    }

    public bool HasBuffOfSkill(int skillIdx)
    {
        foreach (var buff in Buffs)
            if (buff.SkillIdx == skillIdx) return skillIdx != 0;
        return false;
    }

    public bool HasBuffOfItem(int itemIdx)
    {
        foreach (var buff in Buffs)
            if (buff.ItemIdx == itemIdx) return itemIdx != 0;
        return false;
    }
}

/// <summary>A learned skill.</summary>
public sealed class SkillSlotView
{
    public int Pos;
    public int SkillIdx;

    /// <summary>Numbers of the small and the large icon, -1 for none.</summary>
    public int Low = -1;
    public int High = -1;
    public string Name = "";

    /// <summary>The skill's level.</summary>
    public int Sung;

    /// <summary>Progress to the next level, 0 to 1.</summary>
    public float Exp01;
    public string ExpText = "";

    /// <summary>What remains of it, 1 to 0.</summary>
    public float Cooldown;
    public string CoolText = "";
    public bool Unusable;
}

public sealed class QuickCellView
{
    // Its kinds.
    public const int Empty = 0, Skill = 1, Item = 2, Ability = 3;

    public int Slot;
    public int Kind;

    /// <summary>The skill, or the ability's id.</summary>
    public int SkillIdx;
    public int ItemIdx;

    /// <summary>Numbers of the small and the large icon, -1 for none.</summary>
    public int Low = -1;
    public int High = -1;
    public string Count = "";

    /// <summary>What remains of it, 1 to 0.</summary>
    public float Cooldown;
    public string CoolText = "";
    public bool Unusable;
}

/// <summary>An effect that lasts for a while.</summary>
public sealed class BuffIconView
{
    /// <summary>It is about to end.</summary>
    public bool Blink;

    /// <summary>The skill that it comes from, 0 for none.</summary>
    public int SkillIdx;
    public int Icon;

    /// <summary>The item that it comes from, 0 for none.</summary>
    public int ItemIdx;
    public string Text = "";
}
