using System.Diagnostics.CodeAnalysis;

/// <summary>Moves at the fair have their own prices, and can bring other things with them.</summary>
public class GoldenTicketBaseDesperateBuy : BaseDesperateBuy
{
    internal const string Kingdom = "desp_buy_golden_ticket_postgame";

    public override string Name => "base_golden";

    internal static string[] Prices => Golden("desperatebuy_master_db_base_price");
    internal static string[] Packages => Golden("desperatebuy_master_db_base_pu_bundle");

    public override bool ShouldShow(DesperateBuyContext context, [NotNullWhen(true)] out DesperateBuyPackage? package)
    {
        if (!base.ShouldShow(context, out package)) return false;
        package.statData = ModeDesperateBuy.StatisticsOf(Kingdom, context);
        return true;
    }

    protected override string[] GetPrices() => Prices;
    protected override string[] GetPackages() => Packages;

    private static string[] Golden(string setting) => Array.ConvertAll(Tiers(setting), static tier => tier + "_golden");
}
