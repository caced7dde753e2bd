/// <summary>Power-ups with their full cost and discount.</summary>
public class ProtoPackage(List<string>? powerups = null, ProtoExpression? originalCost = null, ProtoExpression? discount = null)
{
    public List<string>? powerups { get; set; } = powerups;
    public ProtoExpression? originalCost { get; set; } = originalCost;
    public ProtoExpression? discount { get; set; } = discount;

    public int GetOriginalCost() => originalCost.EvaluateOrDefault(0);

    public int GetDiscount() => discount.EvaluateOrDefault(0);
}
