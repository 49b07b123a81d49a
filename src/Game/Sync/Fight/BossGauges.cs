using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>The life and shield of bosses, which the server reports separately from hits.</summary>
internal sealed class BossGauges(Visit visit)
{
    /// <summary>Kinds of bosses are grouped into types, and one message reports the life of all bosses of a type.</summary>
    private static int BossType(int kindIndex) => kindIndex switch { 151 or 158 => 0, 181 => 1, 182 => 2, 183 => 3, 184 => 4, _ => -1 };

    public void OnBossKindLife(MSG_DWORD2 m)
    {
        var type = BossType((int)m.dwData2);
        if (type < 0) return;
        foreach (var a in visit.Actors.All)
            if (a.Kind == WorldObjectKind.BossMonster && BossType(a.KindIndex) == type) SetLife(a, m.dwData1);
    }

    public void OnBossLife(MSG_DWORD3 m)
    {
        if (visit.Actors.Find(m.dwData3) is { } a) SetLife(a, m.dwData1);
    }

    public void OnBossShield(MSG_DWORD3 m)
    {
        if (visit.Actors.Find(m.dwData3) is not { } a || a.KindIndex != m.dwData2) return;
        a.Shield = m.dwData1;
        if (a == visit.Selection.Selected) visit.Selection.ShowOnHud();
    }

    private void SetLife(NetActor a, long life)
    {
        a.Life = life;
        if (a == visit.Selection.Selected) visit.Selection.ShowOnHud();
    }
}
