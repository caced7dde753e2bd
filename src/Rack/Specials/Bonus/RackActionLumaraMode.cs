using System.Collections;

namespace CoreRack;

/// <summary>
/// The friend's meter is full: fruit all over the board turns into bursts, which go off one after the other; what falls in afterwards has few colours
/// for a while.
/// </summary>
public class RackActionLumaraMode : RackActionBaseFruitUtil
{
    private const int LeastSquaredDistance = 9;
    private const int UsualColors = 3;
    private const float PauseBeforeBursts = 0.3f;
    private const float BetweenBursts = 5f / 60;

    /// <summary>What was made and hasn't gone off yet, in its order.</summary>
    protected readonly List<RackPiece> _superList = [];

    private int _bombs;
    private int _numCascades;

    protected static WaitForFrames SuperDelay => new WaitForSeconds(CoreRackSettings.GetSetting("LumaraCreateSuper_Delay"));

    /// <param name="parentAction">None: nobody waits for it.</param>
    /// <param name="bombs">How many bursts there are.</param>
    /// <param name="roundsApplied">For so many falls only few colours come.</param>
    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, int bombs, int roundsApplied) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionLumaraMode>(parentAction, bombs, roundsApplied);

    public override void InitParams(object?[] args) => (_bombs, _numCascades) = ((int)args[0]!, (int)args[1]!);

    public override void Destroy()
    {
        if (rack.Exists()) rack.LegendModeActive = false; // also when it was ended in the middle
        base.Destroy();
    }

    protected override IEnumerator DoAction()
    {
        rack.LegendModeActive = true;
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("LumaraBomb_Delay"));
        yield return CreatePrizedFruits(_bombs);
        yield return new WaitForSeconds(PauseBeforeBursts);
        while (_superList.Count > 0) yield return ExplodePrizedFruit();
        ReduceColors();
        rack.LegendModeActive = false;
        OnActionComplete();
    }

    /// <summary>Away from each other, as long as there is a choice.</summary>
    private IEnumerator CreatePrizedFruits(int count)
    {
        yield return WaitForAboveActionsToComplete();
        var places = GetValidNeighborPoints(1);
        for (var i = 0; i < places.Count && _superList.Count < count; i++)
        {
            if (rack.GetPiece(places[i]) is not { isPieceFruitOnly: true } piece || !piece.IsConsumeable()) continue;
            var hasChoice = count - _superList.Count < places.Count - (i + 1);
            if (hasChoice && _superList.Exists(other => Vector2.DistanceSquared(other.Position, piece.Position) <= LeastSquaredDistance)) continue;
            if (TurnIntoPrizedFruit(piece)) yield return SuperDelay;
        }

        for (var i = 0; i < places.Count && _superList.Count < count; i++)
        {
            if (rack.GetPiece(places[i]) is not { isPieceFruit: true } piece
                || _superList.Contains(piece)
                || !piece.isPiecePrizedFruit && !piece.IsConsumeable())
                continue;
            if (TurnIntoPrizedFruit(piece)) yield return SuperDelay;
        }
    }

    protected IEnumerator ExplodePrizedFruit()
    {
        yield return WaitForAboveActionsToComplete();
        if (_superList is [RackPiecePrizedFruit prized, ..]) prized.UsesRemaining = 1;
        FireFirst();
        yield return new WaitForSeconds(BetweenBursts);
    }

    /// <summary>The pieces fall after the last one.</summary>
    protected void FireFirst()
    {
        var piece = _superList[0];
        _superList.RemoveAt(0);
        RackActionProcessMatches.QueueAction(rack, this, [new PieceMatch(piece)], _superList.Count == 0, false, true, true);
    }

    private bool TurnIntoPrizedFruit(RackPiece piece)
    {
        var (place, target) = (piece.Position, piece.RackTarget);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_SuperSpawn, place);
        rack.Signs.RaiseShaken(place, FruitEffects.ShakeStyle.FruitExplosionFour);
        if (rack.MakeRackPiece(place, target, "prized", 0, true, RackPiece.SpecialType.PrizedFruit, piece.FoodIndex, 0) is not { } prized) return false;
        prized.RackTarget = target;
        rack.Show(prized);
        _superList.Add(prized);
        return true;
    }

    /// <summary>What the goals still want comes first.</summary>
    private void ReduceColors()
    {
        var count = rack.Host.Legends?.BonanzaReduceColorCount ?? UsualColors;
        if (count < 1 || _numCascades < 1) return;
        var colors = (rack.Targets ?? []).Where(static goal => goal is { IsWinCondition: true, GoalComplete: false, FoodIndex: >= 0 })
            .Select(static goal => goal.FoodIndex)
            .Concat(rack.ColorSet.ValidColors).Distinct().Take(count).ToList();
        if (rack.ColorSet.IsUsingReducedColorSet()) rack.ColorSet.RestoreTempReducedColor();
        rack.ReducedColorSetCascades = _numCascades;
        rack.ColorSet.SetTempReducedColor(count, colors);
        rack.Progress.ColorList.RebuildColorList();
    }
}
