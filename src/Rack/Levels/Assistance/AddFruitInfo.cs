namespace CoreRack;

/// <summary>A wish to put a number of pieces of one class onto some of these cells.</summary>
public sealed class AddFruitInfo(Rack rack, RackTarget? target, string className, int amount, int foodIndex, List<Vector2> points)
{
    public RackTarget? Target = target;
    public string ClassName = className;
    public int Amount = amount;
    public int FoodIndex = foodIndex;
    public List<Vector2> PointsToReplace = points;
    public AddFruitComparer FruitComparer = new(rack, target);
}
