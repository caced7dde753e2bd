namespace CoreRack;

/// <summary>A medal whose owner helps when it has been brought down. The wizard's must be down before its count runs out.</summary>
public sealed class RackPieceDropMedallion : RackPieceDrop
{
    public const string WIZARD_MEDALLION = "wizard";

    private RackTarget? _target;

    public bool IsWizard { get; private set; }

    public static new RackPieceDropMedallion CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var drop = new RackPieceDropMedallion { _rack = rack };
        drop.Init(x, y, target);
        return drop;
    }

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "dropBalloon";
        _isAbleToPopAdjacent = true;
        _target = target;
        IsWizard = target?.IsLegendTarget(WIZARD_MEDALLION) == true;
        if (target is { BalloonDropMax: > 0, BalloonDropNotif.Length: > 0 })
            NumberToDrop = target.BalloonDropMin + _rack.RandomInt(target.BalloonDropMax - target.BalloonDropMin);
        if (!IsWizard) return;
        IsPopAdjacentTriggerEnabled = true;
        SetCountdownModifier(target!.BalloonDropMax, CountdownModifier.CountdownType.Wizard, false, false, false);
    }

    public override void AddCustomFruitParts()
    {
        if (!IsWizard) return;
        AddCounter("TwisterCounters");
        ShowCount(CountdownValue);
    }

    /// <summary>Noise beside it stops the count for a turn.</summary>
    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        if (GetCountdownModifier is not { } countdown) return;
        countdown.SkipNextDecrement = true;
        FruitEffects.AddRattle(fruit);
        _rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_HazardStunEffect, Position);
        _rack.Notifications.RaiseAudio("medallion_stunned");
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        base.Trigger(parentAction, isDragChain);
        if (GetCountdownModifier is { } countdown) countdown.SkipNextDecrement = true;
        RackActionUpdateSpread.QueueAction(_rack, null, Position);
    }

    public override void EndOfTurn(bool didMove)
    {
        base.EndOfTurn(didMove);
        if (!didMove || GetCountdownModifier is not { Value: 0 }) return;
        HideNotif();
        _rack.CountdownTriggeredPieces.Add(this);
    }

    /// <summary>What it brings along isn't said any more.</summary>
    public void HideNotif() => fruit.OrNull()?.HideTicket();
}
