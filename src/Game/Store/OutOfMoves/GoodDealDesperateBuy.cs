using System.Diagnostics.CodeAnalysis;

/// <summary>Now and then the first offer in a try of the level costs a little less.</summary>
public class GoodDealDesperateBuy : BaseDesperateBuy
{
    private const string Offer = "desperatebuy_master_good_deal_";

    public override string Name => "good_deal";

    public override bool ShouldShow(DesperateBuyContext context, [NotNullWhen(true)] out DesperateBuyPackage? package)
    {
        package = null;
        if (JXProtoDatabase.GetSetting(Offer + "master") <= 0 || CountRelevantDesperateBuys(context.TypesShownSoFarThisAttempt) > 0) return false;
        if (Random.Shared.Next(1, 100) > JXProtoDatabase.GetSetting(Offer + "chance")) return false;
        if (!base.ShouldShow(context, out package)) return false;
        package.display = typeof(GoodDealDesperateBuyUI);
        return true;
    }

    protected override string[] GetPackages() => Tiers(Offer + "pu_bundle");

    protected override int GetDiscount(int offers, int originalCost)
    {
        int discount = JXProtoDatabase.GetSetting(Tiers(Offer + "discount")[Tier(offers)]);
        return discount < originalCost ? discount : 0;
    }
}
