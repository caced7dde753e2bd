/// <summary>A field of the wheel.</summary>
public sealed class LumaraReward
{
    /// <summary>The name of its picture.</summary>
    public string Icon = "";

    /// <summary>Its weight in the draw.</summary>
    public int DropRate;

    /// <summary>What kind of prize it is.</summary>
    public string ItemId { get; set; } = "";

    public int Quantity { get; set; }

    public string LocalizedName => QLoc.T("Dialogs", "GR_" + ItemId + (Quantity > 1 ? "_plural" : ""));

    public string FormattedQuantity => LocaleFormatter.formatNumber(Quantity);
}
