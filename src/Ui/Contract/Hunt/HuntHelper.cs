namespace VQ.UiKit;

/// <summary>A family of skills that the hunt can keep up.</summary>
/// <param name="Skills">Skill numbers, the best first. The windows show the name of the last one for the whole family.</param>
/// <param name="Icon">Icon of the buff that shows that the skill is already active; 0 for none.</param>
public sealed record HuntHelper(int[] Skills, int Icon, HuntHelper.Need Needs)
{
    /// <summary>In the order of <see cref="HuntSettings.helpers"/>.</summary>
    public static readonly IReadOnlyList<HuntHelper> All =
    [
        new([1202], 0, Need.Target),
        new([1203], 0, Need.Target),
        new([712, 702], 19, Need.Nothing),
        new([812, 802], 20, Need.Nothing),
        new([911, 902], 21, Need.Nothing),
        new([1012, 1002], 22, Need.Nothing),
        new([1112, 1102], 23, Need.Nothing),
        new([1110, 1100], 9, Need.Nothing),
        new([61, 60], 133, Need.Nothing),
        new([910, 900], 0, Need.Wounds),
        new([2013], 8, Need.Party),
        new([5055, 5035, 5015, 1279, 1259, 1239, 1219], 34, Need.StageGeuk),
        new([5043, 5023, 5003, 1267, 1247, 1227, 1207], 40, Need.StageGeuk),
        new([5059, 5039, 5019, 1283, 1263, 1243, 1223], 36, Need.StageGeuk),
        new([5041, 5021, 5001, 1265, 1245, 1225, 1205], 39, Need.StageGeuk),
        new([5057, 5037, 5017, 1281, 1261, 1241, 1221], 35, Need.StageGeuk),
        new([5047, 5027, 5007, 1271, 1251, 1231, 1211], 45, Need.StageGeuk),
        new([5054, 5034, 5014, 1278, 1258, 1238, 1218], 34, Need.StageHwa),
        new([5042, 5022, 5002, 1266, 1246, 1226, 1206], 40, Need.StageHwa),
        new([5058, 5038, 5018, 1282, 1262, 1242, 1222], 36, Need.StageHwa),
        new([5056, 5036, 5016, 1280, 1260, 1240, 1220], 35, Need.StageHwa),
        new([5046, 5026, 5006, 1270, 1250, 1230, 1210], 37, Need.StageHwa),
        new([5040, 5020, 5000, 1264, 1244, 1224, 1204], 39, Need.StageHwa),
    ];

    public enum Need { Nothing, Target, Wounds, Party, StageHwa, StageGeuk }
}
