namespace VQ.UiKit;

/// <summary>How the hunt's windows name the rows of its settings.</summary>
public static class HuntControls
{
    /// <summary>The helper that heals, and so has a separate threshold.</summary>
    public const int HealingHelper = 9;

    /// <summary>In the order of <see cref="HuntSettings.potions"/>.</summary>
    public static readonly string[] PotionNames = ["เลือด 1", "เลือด 2", "เลือด 3", "ปราณ 1", "ปราณ 2", "เกราะ 1", "เกราะ 2"];

    public static readonly string[] PotionIds = ["LIFE1", "LIFE2", "LIFE3", "MAGIC1", "MAGIC2", "SHIELD1", "SHIELD2"];

    /// <summary>In the order of <see cref="HuntSettings.restPercent"/>.</summary>
    public static readonly string[] VitalNames = ["เลือด", "ปราณ", "เกราะ"];

    public static readonly (string Check, string Spin)[] RestIds =
    [
        ("OTI_CB_AUTOUNGI", "OTI_SP_AUTOHUNT_UNGI_HP"),
        ("OTI_CB_AUTOHUNT_UNGI_MP", "OTI_SP_AUTOHUNT_UNGI_MP"),
        ("OTI_CB_AUTOHUNT_UNGI_SP", "OTI_SP_AUTOHUNT_UNGI_SP"),
    ];

    /// <summary>In the order of <see cref="HuntSettings.helpers"/>.</summary>
    public static readonly string[] HelperIds =
    [
        "OTI_CB_AUTODOWNDEFENCE", "OTI_CB_AUTODOWNATTACK", "OTI_CB_AUTOFIRE", "OTI_CB_AUTOWATER", "OTI_CB_AUTOTREE", "OTI_CB_AUTOIRON",
        "OTI_CB_AUTOEARTH", "OTI_CB_AUTOEARTHGUARD", "OTI_CB_AUTOSKIPEFFECT", "OTI_CB_AUTOADDLIFESKILL", "OTI_CB_H_AUTOSKILL_FUMO",
        "OTI_CB_M_AUTOSKILL_BH", "OTI_CB_M_AUTOSKILL_LX", "OTI_CB_M_AUTOSKILL_JYING", "OTI_CB_M_AUTOSKILL_HM", "OTI_CB_M_AUTOSKILL_TM",
        "OTI_CB_M_AUTOSKILL_XX", "OTI_CB_H_AUTOSKILL_JG", "OTI_CB_H_AUTOSKILL_SZ", "OTI_CB_H_AUTOSKILL_JYANG", "OTI_CB_H_AUTOSKILL_TX",
        "OTI_CB_H_AUTOSKILL_BM", "OTI_CB_H_AUTOSKILL_FM",
    ];
}
