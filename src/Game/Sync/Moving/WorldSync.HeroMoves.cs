using VQ.Net;

namespace VQ.Game.Sync;

// Where the hero goes: by his own orders, told to the server leg by leg, unless the server says otherwise.
public sealed partial class WorldSync
{
    private const int HeldIcon = 5, StillIcon = 6;      // buffs under which he can't move

    private double lastMoveOrder = -10;
    private bool probing;

    public int MovesSent { get; private set; }

    public int StopsSent { get; private set; }

    public int PathsFollowed { get; private set; }

    public int CorrectionsReceived { get; private set; }

    /// <summary>How far, in cm, the hero stood from where the server had him, at its last correction; -1 before one.</summary>
    public float LastServerPositionErrorCm { get; private set; } = -1;

    public float MaxServerPositionErrorCm { get; private set; } = -1;

    public Vector3 HeroPositionCm => scene?.HeroPositionCm ?? default;

    public bool HeroMoving => scene?.Mover is { IsMoving: true };

    /// <summary>He rests because the player told him to.</summary>
    public bool ManualRest { get; private set; }

    public bool HeroCannotMove => HeroStunned || HeroEngraving || HasBuffIcon(HeldIcon) || HasBuffIcon(StillIcon) || HeroTradeState;

    private bool GameInWorld => game is { State: GameState.InWorld };

    /// <summary>The player sends the hero somewhere, which ends whatever else he was about.</summary>
    /// <returns>False when he can't go.</returns>
    public bool MoveHeroTo(Vector3 targetCm)
    {
        if (!Ready || HeroDead || scene == null || InDeal || HeroCannotMove) return false;
        DropAttackTarget();
        CancelSkillIntent();
        (approaching, comboNum) = (false, 0);
        (talkTarget, talkWalking, FollowPlayer) = (null, false, 0);
        lastMoveOrder = Clock.Unscaled;
        return scene.RequestMoveTo(targetCm);
    }

    /// <summary>Stops a hero who walks, and tells the server where.</summary>
    public void HeroMoveStop()
    {
        if (!HeroMoving) return;
        scene!.StopHero();
        if (!GameInWorld) return;
        game!.StopAt(OnWire(HeroPositionCm));
        StopsSent++;
        if (session?.Hero?.SendMoveInfo.KyungGongIdx > 0) SendLightfoot(0);
    }

    /// <summary>Ends everything that leads him anywhere.</summary>
    private void HaltHero()
    {
        DropAttackTarget();
        CancelSkillIntent();
        HeroMoveStop();
    }

    /// <summary>Sits him down to rest, or lets him stand up.</summary>
    /// <returns>False when the server couldn't be told.</returns>
    public bool SetManualRest(bool sit)
    {
        if (session == null || game?.Send(MP.UNGIJOSIK, sit ? P.MP_UNGIJOSIK_START : P.MP_UNGIJOSIK_END, new MSGBASE(session.HeroId)) != true) return false;
        ManualRest = sit;
        RestPose(sit);
        return true;
    }

    /// <summary>Asks the server where it has the hero, by claiming that he stands somewhere else. For tests.</summary>
    public void ProbeServerPosition()
    {
        if (!Ready || game == null || HeroDead) return;
        var away = HeroPositionCm;
        away.X += away.X > 4000 ? -3000 : 3000;
        (probing, LastServerPositionErrorCm) = (true, -1);
        game.MoveTo(OnWire(away), OnWire(away));
    }

    private static COMPRESSEDPOS OnWire(Vector3 cm) => new(cm.X, cm.Z);

    private void HeroMoved(MoveKind kind)
    {
        if (kind is not (MoveKind.Warp or MoveKind.Correction)) return;     // he walks by his own orders
        var server = OnMap(session!.Position);
        pendingMove = null;
        if (kind == MoveKind.Correction)
        {
            LastServerPositionErrorCm = FlatDistance(HeroPositionCm, server);
            MaxServerPositionErrorCm = MathF.Max(MaxServerPositionErrorCm, LastServerPositionErrorCm);
            CorrectionsReceived++;
            (talkWalking, approaching) = (false, false);
            if (!probing) Say(Txt.MoveCorrected);
            probing = false;
        }
        scene?.StopHero(server);
    }

    /// <summary>A way was found: he takes it now, or when his motion has ended.</summary>
    private void HandleMoveRequested(Vector3[] waypoints)
    {
        if (!Ready || waypoints.Length == 0 || HeroDead || HeroCannotMove) return;
        if (HeroInSkill)
        {
            pendingMove = waypoints;
            return;
        }
        if (ManualRest && !SetManualRest(false)) return;
        PathsFollowed++;
        scene!.MoveHeroAlong(waypoints);
    }

    private void HandleMoveRejected(Vector3 target)
    {
        if (Ready) Say(Txt.MoveBlocked);
    }

    private void HandleLegStarted(int leg, Vector3 to)
    {
        if (!Ready || !GameInWorld) return;
        if (SelectedLightfoot != 0 && (leg > 0 || session!.Hero?.SendMoveInfo.KyungGongIdx != SelectedLightfoot)) SendLightfoot(SelectedLightfoot);
        game!.MoveTo(OnWire(HeroPositionCm), OnWire(to));
        MovesSent++;
    }
}
