using VQ.Game.Hud;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

// How the rest of the game reaches the guild's windows.
public sealed partial class LegacyGuild
{
    public static LegacyGuild? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Load(GuildMainWindow.Name) != null;

    public static bool HoldsDeal => I is { AnyHoldsDeal: true };

    public static bool MainOpen => I is { main.Open: true };

    public static bool WarehouseOpen => I is { warehouse.Open: true };

    public static bool TraineeOpen => I is { catalogue.Open: true };

    public static bool InviteShown =>
        Game?.Guild.Invitation is { InviteOpen: true } invitation && GameSystems.I?.Incoming.IsShown(invitation) == true;

    public static int MemberRows => I?.main.List.Count ?? 0;

    public static LegacyGuild Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    public static void ToggleMain()
    {
        if (Game is not { World.Hero: not null } game || game.Dungeon.BattleKind == PartyBattleKind.GuildTournament || !Available) return;
        if (MainOpen) Get().main.Close();
        else if (game.Guild.HeroGuild == 0) GuildText.Chat(GuildText.NoGuild);
        else Get().main.Begin();
    }

    /// <summary>Founds a guild; for a guild's master, changes its introduction.</summary>
    public static void OpenCreate() => Get().create.Begin();

    public static void OpenLevelUp() => Get().level.Show();

    public static void OpenWarehouse() => Get().warehouse.Begin();

    public static void OpenMark() => Get().mark.Begin(union: false);

    public static void OpenUnionMark() => Get().mark.Begin(union: true);

    /// <summary>The catalogue opens when its first page has come.</summary>
    public static void AskTraineePage() => Get().catalogue.Begin();

    public static void UnionChanged() => I?.main.Redraw();

    /// <summary>What a running bonus of a kind is called; empty for an unknown kind.</summary>
    public static string PlusTimeName(int kind) => GuildText.PlusTimeName(kind);

    /// <summary>The name that the hero's guild gives to a rank.</summary>
    public static string RankName(int rank) => Game?.Guild.RankNameMsg(rank) is > 0 and int msg ? ItemDb.Msg(msg) : "";

    /// <summary>Null until the server has sent it: ask again at the next rebuild.</summary>
    public static Texture2D? MarkTexture(uint mark) => MarkTextures.Guild(Game, mark);

    public static void TestOpenMain() => Get().main.Begin();

    public static void TestFuncMode(bool func) => I?.main.Turn(func);

    public static void TestCloseAll() => I?.Leave();
}
