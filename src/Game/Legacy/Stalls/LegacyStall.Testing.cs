using VQ.Net;
using static VQ.Game.Legacy.StallKit;

namespace VQ.Game.Legacy;

// What test runs press in place of a player.
public sealed partial class LegacyStall
{
    public static string TestStallTitle => I?.title.Text ?? "";

    /// <summary>
    /// -1 means that no stall is shown, which keeps it apart from a count of 0.
    /// </summary>
    public static int TestTitleFaces => I?.Shown?.TitleFaces ?? -1;

    public static int TestTipFaces => I?.titles.Faces ?? 0;

    public static void TestChooseKind(int kind)
    {
        if (KindSelectOpen) Get().kind.Choose(kind);
    }

    public static void TestCancelKind() => TestChooseKind(StallSession.KindNull);

    public static void TestCloseStall() => I?.Shown?.Close();

    public static bool TestToggleFaces() => I?.Shown?.ToggleFaces() == true;

    public static void TestAddFace(int cell) => I?.Shown?.AddFace(cell);

    public static void TestOpenReg()
    {
        if (I is { buying.Open: true }) Get().buying.Register();
    }

    public static void TestCloseReg() => I?.wanted.Cancel();

    public static void TestSearchAll()
    {
        if (FindOpen) Get().search.SearchAll();
    }

    public static void TestCloseFind() => I?.search.Hide();

    /// <summary>A stall of the hero's that no server knows of.</summary>
    public static void TestLocalStall(int kind, string title)
    {
        if (I is not { } windows || Session is not { } stall) return;
        // Comes first, because ShowStall picks the selling or buying window from the session's
        // kind.
        stall.TestLocalOwn(kind, title);
        windows.title.Begin(title);
        windows.ShowStall(stall);
    }

    public static void TestLocalStallEnd()
    {
        I?.HideStall();
        I?.title.Reset();
        Session?.TestLocalClose();
    }
}
