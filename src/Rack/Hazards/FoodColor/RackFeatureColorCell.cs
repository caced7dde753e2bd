using System.Collections;

namespace CoreRack;

/// <summary>Puddles of food colouring: each dyes what stands in it, until the goal of its colour is met.</summary>
public sealed class RackFeatureColorCell(RackDef rackDef) : RackFeature(rackDef)
{
    private readonly Dictionary<Vector2, int> _parsedFoodIndicies = [];

    /// <summary>The colours of the puddles that are left.</summary>
    public Dictionary<Vector2, int> FoodIndicies { get; } = [];

    public override bool IsEnabled => FoodIndicies.Count > 0;

    public override void Parse(RackScript script)
    {
        foreach (var (sign, coord) in script.GetMarks("food_coloring"))
            if (RackColorSet.ConvertFruitCodeToIndex(sign) is >= 0 and var color) _parsedFoodIndicies[coord] = color;
        Refill();
    }

    /// <summary>What stands in them would match after each move, for ever.</summary>
    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        foreach (var (cell, color) in _parsedFoodIndicies)
        {
            bool Has(int x, int y) => _parsedFoodIndicies.TryGetValue(cell + new Vector2(x, y), out var other) && other == color;
            if (!(Has(1, 0) && Has(2, 0) || Has(0, 1) && Has(0, 2) || _rackDef.SquareMatchEnabled && Has(1, 0) && Has(0, 1) && Has(1, 1))) continue;
            yield return new LevelFault("food_coloring", "puddles of one colour make a match by themselves");
            yield break;
        }
    }

    /// <summary>Also those come back that an earlier board has used up.</summary>
    public override void Initialize() => Refill();

    /// <summary>-1 where no puddle is.</summary>
    public int FoodIndex(Vector2 coord) => FoodIndicies.GetValueOrDefault(coord, -1);

    /// <summary>Puddles whose goal is met dry up, as far as they show.</summary>
    public void RemoveCompletedGoals()
    {
        if (!rack.Exists()) return;
        foreach (var (coord, color) in FoodIndicies.ToArray())
        {
            if (!rack.IsCoordVisible((int)coord.X, (int)coord.Y)) continue;
            if (rack.FindTargetForFoodIndex(color) is not { GoalComplete: true }) continue;
            FoodIndicies.Remove(coord);
            rack.Signs.RaisePuddleDried(coord);
        }
    }

    public override FeatureTurn Turn => FeatureTurn.AfterAction;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        RackActionColorCell.QueueAction(rack, null);
        yield return rack.WaitWhileBusy();
        onComplete(rack.QueueNewMatches());
    }

    private void Refill()
    {
        FoodIndicies.Clear();
        foreach (var (coord, color) in _parsedFoodIndicies) FoodIndicies.Add(coord, color);
    }
}
