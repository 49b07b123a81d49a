using static VQ.Net.SiegeWarSession;

namespace VQ.Net;

/// <summary>The message for each refusal in a siege.</summary>
internal static class SiegeRefusals
{
    /// <returns>0 for a code without a line, null for a protocol that is no refusal.</returns>
    public static int? Message(int protocol, uint code) => protocol switch
    {
        P.MP_SIEGEWAR_MOVEIN_NACK or P.MP_SIEGEWAR_MOVEOUT_NACK or P.MP_SIEGEWAR_BATTLEJOIN_NACK or P.MP_SIEGEWAR_OBSERVERJOIN_NACK
            or P.MP_SIEGEWAR_TAXRATE_NACK => 932,
        P.MP_SIEGEWAR_DEFENCE_REGIST_NACK => code switch
        {
            ErrNoGuildInfo or ErrOverGuildCount => 1039,
            ErrNoCastleGuild => 1056,
            ErrAlreadyDefenceProposal => 1042,
            ErrAlreadyAttackRegist => 1038,
            ErrMyUnionIsCastleUnion => 1040,
            ErrMyUnionIsOtherTeam => 1041,
            ErrNoProposalTime => 1036,
            _ => 0,
        },
        P.MP_SIEGEWAR_ATTACK_REGIST_NACK => code switch
        {
            ErrNoGuildInfo or ErrAlreadyDefenceProposal or ErrOverGuildCount => 1035,
            ErrAlreadyAttackRegist => 1038,
            ErrMyUnionIsCastleUnion or ErrMyUnionIsOtherTeam => 1037,
            ErrNoProposalTime => 1036,
            _ => 0,
        },
        P.MP_SIEGEWAR_REGISTTIME_NACK =>
            code switch { ErrNoGuildMaster or ErrNoCastleGuild => 1052, ErrFailedRegistTime => 1053, ErrNoProposalTime => 1051, _ => 0 },
        P.MP_SIEGEWAR_PROPOSALLIST_NACK => code switch { ErrNoGuildInfo or ErrNoGuildMaster => 1048, ErrError => 1047, _ => 0 },
        P.MP_SIEGEWAR_GUILDLIST_NACK => 1045,
        P.MP_SIEGEWAR_ACCEPTGUILD_NACK => code switch
        {
            ErrNoGuildInfo or ErrNoProposalGuild => 1054,
            ErrNoGuildMaster or ErrNoCastleGuild => 1052,
            ErrNoAcceptTime => 1049,
            _ => 0,
        },
        P.MP_SIEGEWAR_ENGRAVE_NACK => code switch
        {
            ErrNoGuildInfo => 1013,
            ErrNoGuildMaster => 1010,
            ErrCastleGuild => 1012,
            ErrNoPerfectGuild => 1011,
            ErrOtherPlayerEngrave => 1014,
            ErrNoBaseVillage => 1015,
            ErrNoSiegeWarTime => 1016,
            ErrObserver => 1055,
            _ => 0,
        },
        P.MP_SIEGEWAR_TIMEINFO_NACK => 1177,
        P.MP_SIEGEWAR_UPGRADE_GATE_NACK => code switch { <= 2 => 726, 3 => 117, 4 => 1479, 5 => 1478, _ => 0 },
        _ => null,
    };
}
