/*
 * Pins the byte layout of the wire records: the size of a fresh one and the offsets of chosen
 * fields. The text table holds the expected numbers, and Records cuts it into one theory case per
 * record. Each case creates the type by name and writes it blank, then writes a new instance for
 * each listed field with just that field changed. The first byte that differs from the blank
 * output is the field's offset. A record without a field list has only its size checked.
 */
using System.Reflection;
using Xunit;

namespace VQ.Net.Tests;

public class LayoutTests
{
    // A record's size in bytes while its lists are empty; below it, where its fields begin.
    private const string Layouts = """
        MSGBASE 4
        MSG_BYTE 5
        MSG_WORD 6
        MSG_WORD2 8
        MSG_WORD3 10
        MSG_WORD4 12
        MSG_INT 8
        MSG_DWORD 8
        MSG_DWORD2 16
        MSG_DWORD3 16
        MSG_DWORD4 20
        MSG_DWORD5 24
        MSG_DWORDBYTE 9
        MSG_DWORD2BYTE 13
        MSG_DWORD_WORD3 14
            dwData 4, wData1 8, wData2 10, wData3 12
        MSG_NAME 21
        MSG_NAME_DWORD 25
            Name 4, dwData 21
        MSG_NAME_DWORD2 29
        TESTMSG 132
        MSG_LEVEL 22
        MSG_EXPPOINT 13
        MSG_MONEY 17
        MSG_ABILLITY_EXPPOINT 9
        SYSTEMTIME 16
        VECTOR2 8
        VECTOR3 12
        MSG_LOGIN_SYN 354
            AuthKey 4, id 8, pw 25, pn 42, Mac 59, Version 77, IP 333, ServerNum 351, gate 353
        MSG_LOGIN_ACK 27
            agentip 4, agentport 20, userIdx 22, cbUserLevel 26
        MSGREG 660
            ID 0, pwd 20, tel 40, email 60, NewPwd 110, temp 130, Mac 642
        SEND_CHARSELECT_INFO 1368
            eninit 4, deinit 68, CharNum 132, StandingArrayNum 136, BaseObjectInfo 144, ChrTotalInfo 284
        CHARACTERMAKEINFO 63
            Name 4, UserID 21, SexType 25, BodyType 26, HairType 27, FaceType 28, StartArea 29, bDuplCheck 30, WearedItemIdx 34,
            StandingArrayNum 54, Height 55, Width 59
        MSG_CHANNEL_INFO 495
            PlayerNum 4, RegenRate 44, DropRate 124, ExpRate 204, AbilityExpRate 284, MoneyRate 364, bBattleChannel 444,
            bPKAllowChannel 464, wMoveMapNum 484, dwChangeMapState 486, dwUniqueIDinAgent 490, Count 494
        SEND_HERO_TOTALINFO 18435
            BaseObjectInfo 4, ChrTotalInfo 39, HeroTotalInfo 310, SendMoveInfo 400, UniqueIDinAgent 417, ShopItemOption 421,
            MugongTotalInfo 555, AbilityInfo 1995, ItemTotalInfo 2323, OptionNum 18405, RareOptionNum 18407, StoneOptionNum 18409,
            PetNum 18411, TitanNum 18413, TitanEndrncNum 18415, ServerTime 18417, AddableInfo 18433
        HERO_TOTALINFO 90
            wGenGol 0, wMinChub 2, wCheRyuk 4, wSimMek 6, wNaeRyuk 8, wMaxNaeRyuk 12, Fame 16, wKarma 20, ExpPoint 22,
            MaxMussangPoint 30, LevelUpPoint 34, Money 36, PartyID 40, KyungGongGrade 44, AbilityExp 46, Playtime 50,
            LastPKModeEndTime 54, MaxLevel 58, MunpaCanEntryDate 60, ExpFlag 71, MallMoney 72, GoldMoney 76, ReSet 80, ImageName 82,
            dwKillPlayerTimes 84, VipLevel 88
        MUGONGBASE 18
            dwDBIdx 0, wIconIdx 4, Position 6, ExpPoint 8, Sung 12, bWear 13, QuickPosition 14, OptionIndex 16
        MUGONG_TOTALINFO 1440
        ABILITY_TOTALINFO 328
            AbilityDataArray 0, AbilityQuickPositionArray 164
        BASEOBJECT_INFO 35
            dwObjectID 0, dwUserID 4, ObjectName 8, BattleID 25, BattleTeam 29, ObjectState 30, SingleSpecialState 31
        CHARACTER_TOTALINFO 271
            Life 0, MaxLife 4, Shield 8, MaxShield 12, Gender 16, FaceType 17, HairType 18, WearedItemIdx 19, Stage 39, Level 40,
            CurMapNum 42, LoginMapNum 44, bPeace 46, MapChangePoint_Index 47, LoginPoint_Index 49, MunpaID 51, PositionInMunpa 55,
            MarkName 56, bVisible 60, bPKMode 61, bMussangMode 62, BadFame 66, Height 70, Width 74, NickName 78, GuildName 95,
            MarryName 112, ShiTuName 129, ImageName 146, ShiTuId 148, FlashNameFlag 152, FlashName 154, genGoal 171, simmak 173,
            minchub 175, cheryuk 177, Fame 179, defenseRate 183, critical 185, minAttack 189, maxAttack 193, naeryuk 197,
            dwGuildUnionIdx 201, sGuildUnionName 205, dwGuildUnionMarkIdx 222, bRestraint 226, EventIndex 227, bNoAvatarView 228,
            ReStage 229, SafeStatic 231, TurnStageOne 235, TurnStageTwo 237, TurnStageThree 239, bForbidChat 241, dwKillPlayerTimes
            242, ExtraMugongSlot 246, VipLevel 248, FlgName 250, CustomizingName 254
        SEND_MOVEINFO 17
            CurPos 0, MoveMode 4, KyungGongIdx 5, AbilityKyungGongLevel 7, Move_Direction 9
        SEND_CHARACTER_TOTALINFO 468
            BaseObjectInfo 4, TotalInfo 39, MoveInfo 310, ShopItemOption 327, bInTitan 461, bLogin 465, AddableInfo 466
        SEND_MONSTER_TOTALINFO 73
            BaseObjectInfo 4, TotalInfo 39, MoveInfo 53, bLogin 70, AddableInfo 71
        SEND_NPC_TOTALINFO 73
            BaseObjectInfo 4, TotalInfo 39, MoveInfo 49, Angle 66, bLogin 70, AddableInfo 71
        SEND_PET_TOTALINFO 107
            BaseObjectInfo 4, TotalInfo 39, MoveInfo 66, MasterName 83, MasterID 100, bLogin 104, AddableInfo 105
        MONSTER_TOTALINFO 14
            Life 0, Shield 4, MonsterKind 8, Group 10, MapNum 12
        NPC_TOTALINFO 10
        PET_TOTALINFO 27
            PetMasterUserID 0, PetDBIdx 4, PetSummonItemDBIdx 8, PetKind 12, PetGrade 14, PetFriendly 16, PetStamina 20, bAlive 24,
            bSummonning 25, bRest 26
        TITAN_TOTALINFO 42
            TitanMasterUserID 0, TitanDBIdx 4, TitanCallItemDBIdx 8, TitanKind 12, TitanGrade 14, Fuel 16, Spell 20, RecallTime 24,
            RegisterCharacterIdx 28, bRiding 32, Scale 36, MaintainTime 38
        TITAN_ENDURANCE_ITEMINFO 20
        COMPRESSEDPOS 4
        COMPRESSEDTARGETPOS 1
        MOVE_ONETARGETPOS 17
        MOVE_ONETARGETPOS_FROMSERVER 12
        MOVE_TARGETPOS 13
        MOVE_POS 12
        ITEMBASE 86
            dwDBIdx 0, wIconIdx 4, Position 6, Durability 8, RareIdx 12, StoneIdx 16, QuickPosition 20, ItemParam 22, ItemStatic 26,
            ItemGrow 28, PowerUp 32, Green 49, Grade30 66, ItemQuality 70, ItemEntry1 74, ItemEntry2 78, ItemEntry3 82
        ITEM_TOTALINFO 16082
        ATTRIBUTE_VAL 24
        ITEM_OPTION_INFO 80
            dwOptionIdx 0, dwItemDBIdx 4, GenGol 8, MinChub 10, CheRyuk 12, SimMek 14, Life 16, NaeRyuk 20, Shield 22, AttrRegist
            26, PhyAttack 50, CriticalPercent 52, AttrAttack 54, PhyDefense 78
        ITEM_RARE_OPTION_INFO 78
            dwRareOptionIdx 0, dwItemDBIdx 4, GenGol 8, Life 16, NaeRyuk 20, Shield 22, PhyAttack 26, PhyDefense 28, AttrRegist 30,
            AttrAttack 54
        ITEM_STONE_OPTION_INFO 28
        SHOPITEMOPTION 134
            Avatar 0, Gengol 50, Life 58, AddExp 70, AddItemDrop 72, ExpPeneltyPoint 74, MoneyPeneltyPoint 75, AddSung 76,
            NeagongDamage 78, WoigongDamage 79, ComboDamage 80, RecoverRate 81, Critical 82, StunByCri 84, Decisive 85,
            ItemMixSuccess 87, StatePoint 88, UseStatePoint 90, RegistPhys 92, RegistAttr 93, NeaRyukSpend 94, SkillPoint 95,
            UseSkillPoint 99, ProtectCount 103, AddAbility 104, AddMugongExp 106, PlustimeExp 108, PlustimeAbil 109, PlustimeNaeruyk
            110, bKyungGong 111, KyungGongSpeed 112, EquipLevelFree 113, ReinforceAmp 114, bStreetStall 115, wSkinItem 116,
            dwStreetStallDecoration 130
        CAddableInfoList 2
        MAINTARGET 5
            MainTargetKind 0, dwMainTargetID 1
        SKILLOBJECT_INFO 40
            SkillObjectIdx 0, SkillIdx 4, Pos 6, StartTime 18, Direction 22, SkillLevel 23, Operator 24, MainTarget 28, BattleID 33,
            BattleKind 37, Option 38
        CTargetList 2
        MSG_SKILL_START_SYN 18
        MSG_SKILLOBJECT_ADD 47
        MSG_SKILL_SINGLE_RESULT 14
        MSG_SKILL_OPERATE 19
        NpcCodeSyn 25
        DEMAND_ITEM 8
        MSG_ITEM_BUY_SYN 36
        MSG_ITEM_SELL_SYN 16
        SEND_PYOGUK_ITEM_INFO 12922
        MSG_MUGONG_ADD_ACK 22
        MSG_MUGONG_MOVE_SYN 8
        MSG_MUGONG_REM_SYN 8
        MSG_MUGONGEXP 12
        MSG_QUICK_ADD_SYN 18
        MSG_QUICK_REM_SYN 12
        MSG_QUICK_MOVE_SYN 21
        MSG_QUICK_SET_SYN 10
        MSG_QUICK_ERROR 8
        MSG_SINGLE_SPECIAL_STATE 12
        MSG_SINGLE_SPECIAL_STATE_NACK 8
        INSDG_RANK_STATE 8
            dwRankTime 0, dwMonsterKillNum 4
        MSG_INSDG_ENTRANCE 16
            RankState 4, dwData 12
        MSG_INSDG_ENTER 32
            RankState 4, dwData1 12, dwData2 16, dwData3 20, dwData4 24, dwMapMovePoint 28
        MSG_INSDUNGEON_INFO 36
            dwChannel 4, dwPartyIDX 8, dwMunpaIDX 12, dwProgressTime 16, dwRequitalTime 20, dwCurMissionIDX 24, dwMissionCount 28,
            bMissionSuccess 32
        PARTY_ADDOPTION 45
            dwPartyIndex 4, szTheme 8, wMinLevel 37, wMaxLevel 39, bPublic 41, wLimitCount 42, bOption 44
        MSGNJQUESTITEMUSE 19
            dwItemDBidx 4, dwItemIdx 8, wPos 12, bType 14, bRepeat 15
        SHOPITEMBASE 98
            ItemBase 0, Param 86, BeginTime 90, Remaintime 94
        SEND_SHOPITEM_BASEINFO 106
            ShopItemBase 4, ShopItemPos 102, ShopItemIdx 104
        SEND_QUEST_IDX 20
            MainQuestIdx 4, SubQuestIdx 6, dwFlag 8, dwData 12, dwTime 16
        QMBASE 19
            QuestIdx 0, state 2, EndParam 6, Time 10, CheckType 14, CheckTime 15
        QSUBASE 12
            QuestIdx 0, SubQuestIdx 2, state 4, time 8
        QITEMBASE 8
            ItemIdx 0, Count 4, QuestIdx 6
        SEND_MAINQUEST_DATA 6
        SEND_SUBQUEST_DATA 6
        SEND_QUESTITEM 6
        TESTMSGID 136
        MSG_CHAT 149
        MSG_CHAT_WITH_SENDERID 153
        SEND_PARTY_CHAT 178
        stTime64t 12
        MSG_CHAT_WORD2 326
        SHOUTBASE 69
        SEND_SHOUTBASE 5
        MSG_ITEM_MOVE_SYN 12
        MSG_ITEM_COMBINE_SYN 18
        MSG_ITEM_DIVIDE_SYN 22
        MSG_ITEM_DISCARD_SYN 16
        MSG_ITEM_USE_SYN 12
        MSG_ITEM_ERROR 8
        ITEMOBTAINARRAY 15
        APPEARANCE_INFO 28
        MSG_ITEM_RAREITEM_GET 170
        """;

    /// <summary>
    /// Yields the type name, the size and the field list as a single string. The entry
    /// MSG_NAME_DWORD with its indented line becomes "MSG_NAME_DWORD", 25 and "Name 4, dwData 21";
    /// MSGBASE, which has no such line, becomes "MSGBASE", 4 and an empty string.
    /// </summary>
    public static TheoryData<string, int, string> Records()
    {
        var data = new TheoryData<string, int, string>();
        // The raw string loses the indentation of its closing quotes, so a record starts at column
        // 0 and its field lines keep four spaces. Joining on those four spaces pulls wrapped lines
        // back into one, even where the break falls between a field and its offset, as at
        // dwKillPlayerTimes and 242. Line endings are unified first, because a carriage return
        // would otherwise stay inside the joined text.
        foreach (var record in Layouts.ReplaceLineEndings("\n").Replace("\n    ", " ").Split('\n'))
        {
            // At most three parts, so the spaces inside the field list stay: the third part is
            // everything after the size.
            var words = record.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
            data.Add(words[0], int.Parse(words[1]), words.Length > 2 ? words[2] : "");
        }
        return data;
    }

    /// <summary>
    /// Runs once per record in the table. The size is compared before the fields, so a record of
    /// the wrong length fails there and its offsets are not looked at.
    /// </summary>
    [Theory]
    [MemberData(nameof(Records))]
    public void Fields_lie_where_the_servers_put_them(string name, int size, string fields)
    {
        // A name that the assembly lacks gives null here, and creating the instance then throws,
        // so a misspelt or renamed record fails its case instead of being passed over.
        Type type = typeof(MSGBASE).Assembly.GetType("VQ.Net." + name)!;
        // The reference for the whole case: since a new instance is made for each field, marks do
        // not add up and each difference belongs to one field.
        var blank = Written(type);
        Assert.Equal(size, blank.Length);
        // An empty field list yields no parts, so the loop does not run. Trimming removes the
        // space after each comma, which would otherwise become an empty first word in the split
        // below.
        foreach (var field in fields.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var at = field.Split(' ');
            // The number of equal leading bytes is the index of the first changed one. For dwData
            // in MSG_NAME_DWORD, the 4 header bytes and the 17 name bytes agree, which gives 21.
            // Had the mark changed nothing, the result would be the full length, which is no
            // field's offset. A marked record may be longer than the blank one, as only the common
            // part is compared.
            var first = Written(type, at[0]).AsSpan().CommonPrefixLength(blank);
            // Comparing name and offset as one text makes a failure show which field moved and
            // where it went.
            Assert.Equal(field, at[0] + " " + first);
        }
    }

    /// <summary>
    /// Writes a fresh record, with one public field changed first if its name is given. A name that
    /// the type does not have makes GetField return null, and Mark then throws.
    /// </summary>
    private static byte[] Written(Type type, string? marked = null)
    {
        var record = Activator.CreateInstance(type)!;
        if (marked != null) Mark(record, type.GetField(marked)!);
        return Bytes.Write((IWireStruct)record);
    }

    // Gives the field, or the first one inside it, a value whose first byte differs from a fresh record's.
    private static void Mark(object record, FieldInfo field)
    {
        // The order of the cases matters: filled record arrays and empty byte arrays would also
        // match the general array case. That case reads element 0, so an empty array of any other
        // type throws, and a list that starts empty cannot be named in the table unless it holds
        // bytes.
        switch (field.GetValue(record))
        {
            // The nested record is changed in place and not stored back in the field, so the mark
            // reaches the output only if the field holds a reference to it.
            case IWireStruct nested: MarkFirst(nested); break;
            case IWireStruct[] { Length: > 0 } nested: MarkFirst(nested[0]); break;
            // One byte is enough to change the length written ahead of the data. AddableInfo in
            // SEND_CHARACTER_TOTALINFO is therefore found at 466, where its two-byte count goes
            // from 0 to 1, and not at the data behind it.
            case byte[] { Length: 0 }: field.SetValue(record, new byte[] { 90 }); break;
            // Only element 0 is changed, because the start of the array is what the table states.
            case Array a: a.SetValue(Other(a.GetValue(0)!), 0); break;
            // This also catches null, for which Other throws; a listed text field must therefore
            // start as a non-null string.
            case var value: field.SetValue(record, Other(value!)); break;
        }
    }

    /// <summary>
    /// The new value has to show in the first byte written. As a little-endian integer, 90 puts 5A
    /// there and still fits a signed byte. As a float it would be 00 00 B4 42 and the field would
    /// seem to start two bytes late, whereas 0.1f is CD CC CC 3D. Convert.ChangeType throws for an
    /// enum, so a field of such a type needs its own case before it can be listed.
    /// </summary>
    private static object Other(object value) => value switch
    {
        string => "Z",
        bool => true,
        float => 0.1f,
        _ => Convert.ChangeType(90, value.GetType()),
    };

    /// <summary>
    /// Calls Mark again, so records nested several deep are followed down to a plain value:
    /// ShopItemBase leads to ItemBase and on to that record's first field, at offset 4 of
    /// SEND_SHOPITEM_BASEINFO. The first public field that reflection returns must also be the
    /// first one written, or the offset found would be too high.
    /// </summary>
    private static void MarkFirst(object record) =>
        Mark(record, record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)[0]);
}
