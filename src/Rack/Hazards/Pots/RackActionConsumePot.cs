using System.Collections;

namespace CoreRack;

/// <summary>A pot bursts and throws fruit of its colour onto the cells around it, the nearer ones first.</summary>
public sealed class RackActionConsumePot : RackActionBaseFruitUtil
{
    private readonly record struct PotTarget(Vector2 position, int priority);

    private const float kFruitLandDelay = 0.02f;
    private const float UntilReleased = 1000;
    private const float Shrink = 0.3f;
    private const int RingWidth = 4;

    /// <summary>A flight that is never heard of again doesn't hold the board.</summary>
    private const float LongestFlight = 5;

    private RackPiecePot? _potPiece;
    private RackFeaturePots.RackDefPot _potDef = null!;
    private int _fruitFlyProcessingCount;
    private int _FruitsInflightCount;
    private bool _doSpread;

    public static RackActionConsumePot? QueueAction(RackAction? parent, RackPiece pot) =>
        pot._rack.OrNull()?.ActionManager.QueueAction<RackActionConsumePot>(parent, pot);

    public override void InitParams(object?[] args)
    {
        _potPiece = args[0] as RackPiecePot;
        if (_potPiece?.PotDef is { } def) _potDef = def;
    }

    public override bool CanBeExecuted() => _potPiece is { PotDef: not null } pot && pot.IsThere && rack.GetPiece(pot.Position) == pot;

    protected override IEnumerator DoAction()
    {
        var pot = _potPiece!;
        var turn = RackActionMatchEndDelay.QueueAction(rack, this, UntilReleased);
        try
        {
            pot.ClaimedBySuperLevel = 1;
            _doSpread = pot.HasSpreadOnTile();
            yield return new WaitForSeconds(CoreRackSettings.GetSetting("CrownPot_FX_Delay"));
            var targets = ChooseTargets(pot);
            if (targets.Count > 0) yield return Throw(pot, targets);
        }
        finally
        {
            if (turn != null) turn._delay = 0; // however it ends, the turn goes on
        }

        OnActionComplete();
    }

    private List<PotTarget> ChooseTargets(RackPiecePot pot)
    {
        var targets = new List<PotTarget>();
        var wanted = rack.CollectTargetFoodIndicies();
        var awards = rack.GetPendingAwards();
        foreach (var cell in rack.PanelCoordList)
            if (rack.GetPiece(cell) is { } piece ? IsWorthless(piece) : rack.GetCell(cell) is { } empty && !empty.IsFallThroughOrOOB()) targets.Add(At(cell));
        SortRings(targets);
        if (targets.Count >= _potDef.number) return targets[.._potDef.number];

        var own = new List<PotTarget>();
        foreach (var cell in rack.PanelCoordList)
            if (rack.GetPiece(cell) is { } piece && piece.FoodIndex == _potDef.foodIndex) own.Add(At(cell));
        SortRings(own);
        return [.. targets, .. own.Take(_potDef.number - targets.Count)];

        PotTarget At(Vector2 cell) => new(cell, ((int)MathF.Round(Vector2.Distance(pot.Position, cell)) - 1) / RingWidth);

        bool IsWorthless(RackPiece piece) =>
            piece is { IsVisibleFruit: true, ClaimedBySuperLevel: 0, WasTriggered: false, WasSplitterTriggered: false, FrostCount: 0, isPieceFruitOnly: true }
            && piece.FoodIndex != _potDef.foodIndex && !wanted.Contains(piece.FoodIndex) && !rack.PendingAwardAtPosition(awards, piece.Position);
    }

    private void SortRings(List<PotTarget> targets)
    {
        rack.Shuffle(targets);
        var sorted = targets.OrderBy(static target => target.priority).ToList();
        targets.Clear();
        targets.AddRange(sorted);
    }

    private IEnumerator Throw(RackPiecePot pot, List<PotTarget> targets)
    {
        rack.Notifications.RaiseAudio("CrownPotTriggered");
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_TriggerPot, pot.Position);
        foreach (var target in targets)
            if (rack.GetPiece(target.position) is { } piece) piece.ClaimedBySuperLevel = 1;
        foreach (var target in targets)
        {
            LaunchFruit(pot.Position, target.position);
            yield return null;
        }

        yield return ShrinkAndDestroyFruit(pot, Shrink, false, false);
        for (var waited = 0f; _fruitFlyProcessingCount > 0 && waited < LongestFlight; waited += Time.deltaTime) yield return null;
    }

    private void LaunchFruit(Vector2 start, Vector2 cell)
    {
        if (rack.MakeRackPiece(start, null, "", 0, false, RackPiece.SpecialType.NA, _potDef.foodIndex, 0) is not { } piece) return;
        rack.Show(piece);
        _fruitFlyProcessingCount++;
        _FruitsInflightCount++;
        var multiplier = _potDef.plumpMin + rack.RandomInt(_potDef.plumpMax - _potDef.plumpMin + 1);
        if (multiplier > 1)
        {
            var plumper = new PlumperModifier(piece) { Multiplier = multiplier };
            piece.AddModifier(plumper);
            rack.Bonuses.MultipliersAwardedThisTurn.Add(plumper);
            piece.SetPlumper(multiplier);
        }

        StartRoutine(Fly(piece, cell));
    }

    private IEnumerator Fly(RackPiece piece, Vector2 cell)
    {
        yield return new PotFlight(piece, cell).Fly(rack);
        _FruitsInflightCount--;
        if (piece.IsThere) yield return CompletedFlyTo(piece, cell);
        _fruitFlyProcessingCount--;
    }

    private IEnumerator CompletedFlyTo(RackPiece piece, Vector2 cell)
    {
        var order = _FruitsInflightCount;
        rack.Notifications.RaiseAudio("CrownPotLand");
        ApplyFlyToEffects(cell, true);
        piece.Position = cell;
        var splitter = rack.GetPiece(cell)?.GetSplitter?.Direction;
        rack.PieceManager.RemoveAndDestroyPieceAt(cell, "");
        rack.PieceManager.AddRackPiece(cell, piece);
        if (splitter is { } direction) rack.AddSplitter(this, cell, direction);
        if (_doSpread) RackFeatureSpread.DoSpread(rack, cell, this);
        while (_FruitsInflightCount > 0) yield return null;
        if (order > 0) yield return new WaitForSeconds(order * kFruitLandDelay);
    }
}
