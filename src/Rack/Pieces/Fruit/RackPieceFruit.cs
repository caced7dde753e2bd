/*
 * Makes and runs the plain coloured piece. CreatePiece sets it up through Init and may give it
 * sugar; AddCustomFruitParts may start a tornado countdown and shows its number. A hit from a
 * neighbour goes through the same Trigger as a direct one, which queues the rope action, runs the
 * shared trigger and claims the piece. TryEnablePopAdjacent and TryDisablePopAdjacent switch
 * matching and neighbour hits in opposite directions, so both flags must change together.
 */
namespace CoreRack;

/// <summary>The plain coloured piece.</summary>
public class RackPieceFruit : RackPiece
{
    public static RackPieceFruit CreatePiece(Rack rack, int x, int y, RackTarget? target, int sugarChance)
    {
        var fruit = new RackPieceFruit { _rack = rack };
        fruit.Init(x, y, target);
        // With a chance of 30, a roll of 29 gives sugar and a roll of 30 doesn't. A chance of 0
        // draws no random number.
        if (sugarChance > 0) fruit.HasSugar = sugarChance - fruit._rack.RandomInt(100) > 0;
        return fruit;
    }

    /// <summary>
    /// Paint and Sludge are left out because fruit is painted rather than cleared, and sludge takes
    /// it without being named.
    /// </summary>
    public override HitBy HitBy => HitBy.Twister | HitBy.Shovel | HitBy.Specials | HitBy.Helpers | HitBy.Walkers | HitBy.Frogs;

    public override PieceTraits Traits => PieceTraits.ClearsMud | PieceTraits.ClearsWay;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override string GetID() => "fruit";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "fruit";
        _isMatchable = true;
    }

    public override void AddCustomFruitParts()
    {
        if (GetCountdownModifier == null) TryBeginCountdown();
        // Dragger and Wizard countdowns get no counter here.
        if (GetCountdownModifier is not { Type: CountdownModifier.CountdownType.Tornado or CountdownModifier.CountdownType.TornadoCollapse } countdown) return;
        AddCounter("TwisterCounters");
        ShowCount(countdown.Value);
        fruit.OrNull()?.AddTornadoMark();
    }

    /// <summary>Frozen through, it is freed by what happens beside it.</summary>
    public override void TryEnablePopAdjacent()
    {
        _isMatchable = false;
        IsPopAdjacentTriggerEnabled = true;
    }

    public override void TryDisablePopAdjacent()
    {
        _isMatchable = true;
        IsPopAdjacentTriggerEnabled = false;
    }

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered) => Trigger(parentAction, false);

    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        // Tested before the base call, so it sees the flags as they were before this hit.
        if (!WasTriggered && !WasTriggeredBySuper && !WasPowerUpTriggered)
            RackActionConsumeRope.QueueAction(_rack, null, RackActionConsumeRope.CellDividerConsumeType.AllSides, Position, new Vector2(-1, -1), false, 0);
        base.Trigger(parentAction, isDragChain);
        ClaimPiece(parentAction);
    }

    /// <summary>
    /// A fruit without a target passes the second test.
    /// </summary>
    public override bool IsValidPlumpPiece() => FrostCount == 0 && RackTarget is not ({ AvatarName: "TellmarHand" } or { IsLumaraTarget: true });

    /// <summary>Some fruit of a windy level carry a countdown, until there are enough of them.</summary>
    private void TryBeginCountdown()
    {
        var rackDef = _rack.RackDef;
        if (_rack.IsRestoring || rackDef.tornadoFruitChance == 0 || rackDef.tornadoPiecesCount >= rackDef.tornadoMaxPieceCount) return;
        if (RackTarget != null || isPiecePrizedFruit || HasSplitter || FrostCount > 0) return;
        // Rolled only after the other checks, so a fruit that is ruled out uses up no random
        // number.
        if (_rack.RandomInt(100) >= rackDef.tornadoFruitChance) return;
        // With 5 and 8 as the limits, this is 5 plus RandomInt(3).
        var countdown = rackDef.tornadoMinCountdown + _rack.RandomInt(rackDef.tornadoMaxCountdown - rackDef.tornadoMinCountdown);
        SetCountdownModifier(countdown, CountdownModifier.CountdownType.Tornado, false, false, false);
    }
}
