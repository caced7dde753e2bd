/// <summary>Says where another game is recommended.</summary>
public class CrossPromoManager : Component
{
    public bool isQADESurfacing(AdManager.SurfacingPoint point) => false;
}
