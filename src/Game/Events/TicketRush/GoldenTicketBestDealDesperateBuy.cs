using System.Diagnostics.CodeAnalysis;

/// <summary>For those who play the same stall again and again.</summary>
public class GoldenTicketBestDealDesperateBuy : BestDealDesperateBuy
{
    public override string Name => "golden_ticket_best_deal";

    protected override string MasterSetting => "desperatebuy_master_best_deal_master_golden";

    public override bool ShouldShow(DesperateBuyContext context, [NotNullWhen(true)] out DesperateBuyPackage? package)
    {
        if (!base.ShouldShow(context, out package)) return false;
        package.statData = ModeDesperateBuy.StatisticsOf(GoldenTicketBaseDesperateBuy.Kingdom, context);
        package.display = typeof(GoldenTicketBestDealDesperateBuyUI);
        return true;
    }

    protected override int GetBestDealSurfaceThreshold() => JXProtoDatabase.GetSetting("desperatebuy_master_best_deal_threshold_golden");

    /// <summary>Whoever can't pay the full price.</summary>
    protected override bool IsTooDear(int price) => InventoryHelper.GetHardCurrencyOwned() < price;

    protected override string[] GetPrices() => GoldenTicketBaseDesperateBuy.Prices;
    protected override string[] GetPackages() => GoldenTicketBaseDesperateBuy.Packages;
}

public class GoldenTicketBestDealDesperateBuyUI : BaseDesperateBuyUI
{
    protected override void SetupStarburst() => ShowStarburst("GoldenTicketBestDealDespBuyStarbusrt");
}
