namespace VQ.Net;

/// <summary>Why the server refused the hero's skill, as its byte codes.</summary>
public enum SkillError
{
    Refused = 0,
    SkillInfoMissing = 1,
    SkillLevelZero = 2,
    StateCannotUseSkill = 3,
    NoTarget = 4,
    ComboTest = 5,
    OutOfRange = 6,
    Evade = 7,
}

/// <summary>Why the hero may not leave the world now, as the server's byte codes.</summary>
public enum ExitCode
{
    Ok = 0,
    PkMode = 1,
    Looting = 2,
    SpeedHack = 3,
    DieOnExit = 4,
    NotAllowState = 5,
    NotInLoginMap = 6,
}
