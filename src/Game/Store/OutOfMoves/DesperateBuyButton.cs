using System.Globalization;

/// <summary>What the offer costs; a price that was higher stands beside it, crossed out.</summary>
public class DesperateBuyButton : Component
{
    public SceneObject OriginalCost = null!;
    public Label OriginalCostLabel = null!;
    public Label FinalCostLabel = null!;
    public SceneObject CoinIcon = null!;

    public void Setup(int originalCost, int discount)
    {
        OriginalCost.IsActive = discount != 0;
        OriginalCostLabel.Text = LocaleFormatter.formatNumber(originalCost, "number");
        FinalCostLabel.Text = (originalCost - discount).ToString(CultureInfo.InvariantCulture);
    }
}
