/*
 * Ties the control ids of the options window to the option values they stand for. Each entry
 * returns a reference, so the same delegate both reads and writes: flag(values) gives the state,
 * and flag(values) = true sets it. The tables hold no option state themselves; OptionsDialog
 * passes in the copy it is editing. An id that is missing here gives a control that shows off or 0
 * and changes nothing.
 */
namespace VQ.Game.Legacy;

/// <summary>The option that a control of the options window shows and changes.</summary>
internal delegate ref T OptionField<T>(GameOptions.Values values);

/// <summary>The options by the ids of their controls.</summary>
internal static class OptionControls
{
    /// <summary>
    /// The keys must match the layout's ids exactly, including case. Returning a reference works
    /// only while Values is a class; a member of a struct parameter couldn't be returned this way.
    /// A repeated key would silently replace the earlier entry.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, OptionField<bool>> Checks = new Dictionary<string, OptionField<bool>>
    {
        ["OTI_CB_NODEAL"] = v => ref v.NoDeal,
        ["OTI_CB_NOPARTY"] = v => ref v.NoParty,
        ["OTI_CB_NOFRIEND"] = v => ref v.NoFriend,
        ["OTI_CB_NOFIGHT"] = v => ref v.NoVimu,
        ["OTI_CB_OTHERSNAME"] = v => ref v.NameOthers,
        ["OTI_CB_MEMBERDAMAGE"] = v => ref v.NoMemberDamage,
        ["OTI_CB_GAMETIP"] = v => ref v.GameTip,
        ["OTI_CB_MUNPAPR"] = v => ref v.MunpaIntro,
        ["OTI_CB_NOWHISPER"] = v => ref v.NoWhisper,
        ["OTI_CB_NOCHATTING"] = v => ref v.NoChatting,
        ["OTI_CB_NOBALLOON"] = v => ref v.NoBalloon,
        ["OTI_CB_AUTOHIDE"] = v => ref v.AutoHide,
        ["OTI_CB_WORLDHIDE"] = v => ref v.NoShout,
        ["OTI_CB_MUNPAHIDE"] = v => ref v.NoGuild,
        ["OTI_CB_ALLMUNPAHIDE"] = v => ref v.NoAlliance,
        ["OTI_CB_NOSYSTEMMSG"] = v => ref v.NoSystemMsg,
        ["OTI_CB_NOACQUIREMSG"] = v => ref v.NoExpMsg,
        ["OTI_CB_NOITEMMSG"] = v => ref v.NoItemMsg,
        ["OTI_CB_GAMMA"] = v => ref v.Gamma,
        ["OTI_CB_HEROSHADOW"] = v => ref v.ShadowHero,
        ["OTI_CB_MONSTERSHADOW"] = v => ref v.ShadowMonster,
        ["OTI_CB_OTHERSSHADOW"] = v => ref v.ShadowOthers,
        ["OTI_CB_AVATA"] = v => ref v.NoAvatarView,
        ["OTI_CB_SNOWEFFECT"] = v => ref v.Snow,
        ["OTI_CB_HIDEPET"] = v => ref v.HidePet,
        ["OTI_CB_HIDENPC"] = v => ref v.HideNpc,
        ["OTI_CB_HIDEMONSTER"] = v => ref v.HideMonster,
        ["OTI_CB_VSYNC"] = v => ref v.VSync,
        ["OTI_CB_FPS"] = v => ref v.Fps60,
        ["OTI_CB_BGMSOUND"] = v => ref v.Bgm,
        ["OTI_CB_ENVSOUND"] = v => ref v.Env,
    };

    /// <summary>
    /// No range is enforced here: the slider's number is stored as it comes.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, OptionField<int>> Gauges = new Dictionary<string, OptionField<int>>
    {
        ["OTI_GB_SIGHT"] = v => ref v.Sight,
        ["OTI_GB_GAMMA"] = v => ref v.GammaValue,
        ["OTI_GB_BGMSOUND"] = v => ref v.BgmVolume,
        ["OTI_GB_ENVSOUND"] = v => ref v.EnvVolume,
    };
}
