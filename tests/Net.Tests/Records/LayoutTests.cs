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
        """;

    public static TheoryData<string, int, string> Records()
    {
        var data = new TheoryData<string, int, string>();
        foreach (string record in Layouts.ReplaceLineEndings("\n").Replace("\n    ", " ").Split('\n'))
        {
            string[] words = record.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
            data.Add(words[0], int.Parse(words[1]), words.Length > 2 ? words[2] : "");
        }
        return data;
    }

    [Theory]
    [MemberData(nameof(Records))]
    public void Fields_lie_where_the_servers_put_them(string name, int size, string fields)
    {
        Type type = typeof(MSGBASE).Assembly.GetType("VQ.Net." + name)!;
        byte[] blank = Bytes(type, null);
        Assert.Equal(size, blank.Length);
        foreach (string field in fields.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            string[] at = field.Split(' ');
            int first = Bytes(type, at[0]).AsSpan().CommonPrefixLength(blank);
            Assert.Equal(field, at[0] + " " + first);
        }
    }

    private static byte[] Bytes(Type type, string? marked)
    {
        object record = Activator.CreateInstance(type)!;
        if (marked != null) Mark(record, type.GetField(marked)!);
        var w = new ByteWriter();
        ((IWireStruct)record).Write(w);
        return w.ToArray();
    }

    // Gives the field, or the first one inside it, a value whose first byte differs from a fresh record's.
    private static void Mark(object record, FieldInfo field)
    {
        switch (field.GetValue(record))
        {
            case string: field.SetValue(record, "Z"); break;
            case bool: field.SetValue(record, true); break;
            case float: field.SetValue(record, 0.1f); break;
            case byte[] { Length: 0 }: field.SetValue(record, new byte[] { 90 }); break;
            case Array { Length: > 0 } a when a.GetValue(0) is IWireStruct first: MarkFirst(first); break;
            case Array a: a.SetValue(a is bool[]? true : a is float[]? 0.1f : Convert.ChangeType(90, a.GetType().GetElementType()!), 0); break;
            case IWireStruct nested: MarkFirst(nested); break;
            case var number: field.SetValue(record, Convert.ChangeType(90, number!.GetType())); break;
        }
    }

    private static void MarkFirst(object record) =>
        Mark(record, record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)[0]);
}
