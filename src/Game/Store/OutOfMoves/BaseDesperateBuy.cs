using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>
/// Moves for gold: what everybody is offered when nothing better comes first. Each one that was offered in a try of the level makes the next one dearer.
/// </summary>
public class BaseDesperateBuy : Component, IDesperateBuy
{
    public const string NAME = "base";

    private const string Offer = "desperatebuy_master_db_base_";
    private const int TIERS = 5;

    public virtual string Name => NAME;

    public virtual bool ShouldShow(DesperateBuyContext context, [NotNullWhen(true)] out DesperateBuyPackage? package)
    {
        BuildPackageFromType(context, CountRelevantDesperateBuys(context.TypesShownSoFarThisAttempt), out package);
        if (package.powerups.Count == 0) return false; // nobody pays for nothing
        package.display = typeof(BaseDesperateBuyUI);
        package.chargeAndGrantCallback = OnChargeAndGrantPowerups;
        return true;
    }

    protected override void OnCreated() => DesperateBuyManager.Instance.OrNull()?.RegisterDesperateBuy(this);

    /// <param name="offers">Such offers so far, in this try of the level.</param>
    protected virtual DesperateBuyPackage BuildPackageFromType(DesperateBuyContext context, int offers, out DesperateBuyPackage package)
    {
        package = new DesperateBuyPackage(Name) { originalCost = GetPriceBasedOnExperiment(offers) };
        GetPowerupsBasedOnExperiment(offers, package);
        package.discount = GetDiscount(offers, package.originalCost);
        return package;
    }

    protected virtual int GetDiscount(int offers, int originalCost) => 0;

    protected virtual void GetPowerupsBasedOnExperiment(int offers, DesperateBuyPackage package)
    {
        string bundle = JXProtoDatabase.GetSetting(GetPackages()[Tier(offers)]);
        foreach (var id in bundle.Split(','))
        {
            if (GamePowerupManager.Instance.OrNull()?.GetPowerupDef(id) is { } powerup) package.powerups.Add(powerup);
            else JXDebugLog.SplunkLog($"Powerup[{id}] not found for offer[{Tier(offers)}] from powerupVario[{bundle}]", "DESPERATEBUY");
        }
    }

    /// <summary>The settings that hold the prices, from the first offer to the sixth and all later ones.</summary>
    protected virtual string[] GetPrices() => Tiers(Offer + "price");

    /// <summary>The same for what is in them.</summary>
    protected virtual string[] GetPackages() => Tiers(Offer + "pu_bundle");

    protected static string[] Tiers(string setting) =>
        [.. Enumerable.Range(1, TIERS).Select(tier => string.Create(CultureInfo.InvariantCulture, $"{setting}_{tier}")), setting + "_6_plus"];
    protected static int Tier(int offers) => Math.Clamp(offers, 0, TIERS);

    /// <summary>Clips and packs for money don't make moves for gold dearer.</summary>
    protected static int CountRelevantDesperateBuys(List<string> types) =>
        types.Count(static type => DesperateBuyManager.Instance.OrNull()?.IsSubClassOrSame(type, NAME) == true);

    /// <summary>A price that is missing would give moves away for ever: then the offer costs one.</summary>
    protected virtual int GetPriceBasedOnExperiment(int offers) => Math.Max(1, (int)JXProtoDatabase.GetSetting(GetPrices()[Tier(offers)]));

    /// <summary>
    /// Gold and goods change hands together, or not at all. Who has too little gold can get some, and has bought the moves when he comes back with enough.
    /// </summary>
    protected IEnumerator OnChargeAndGrantPowerups(DesperateBuyPackage package, Action<DesperateBuyResult> completed)
    {
        var currency = GameProtoDatabase.GetHardCostCurrencyName();
        if (InventoryHelper.GetHardCurrencyOwned() is var owned
            && owned < package.FinalCost
            && GameHelper.OnPurchaseOrSpend("Desperate_Buy_" + Name, currency, package.FinalCost))
        {
            InventoryHelper.PushOutOfCurrencyState(currency, package.FinalCost - owned);
            yield return OutOfCurrencyState.WaitUntilLeft();
        }

        completed(ChargeAndGrantPowerups(package) ? DesperateBuyResult.success : DesperateBuyResult.fail);
    }

    private bool ChargeAndGrantPowerups(DesperateBuyPackage package)
    {
        var currency = GameProtoDatabase.GetHardCostCurrencyName();
        if (InventoryHelper.GetHardCurrencyOwned() < package.FinalCost) return false;
        if (GamePowerupManager.Instance.OrNull() is not { } powerups || DesperateBuyManager.Instance.OrNull() is not { } manager) return false;
        var context = manager.GetCurrentContext();
        var level = context.Rack.OrNull()?.RackDef.LevelName ?? "";
        var played = (GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level) ?? 0).ToString(CultureInfo.InvariantCulture);
        var reason = StatManager.econReasonField(
            "purchase",
            GoldenTicketManager.InGoldenTicketLevel ? "post_golden_level" : "post_level",
            package.type, level, played,
            context.SurfaceCountForCurrentLevelAttempt.ToString(CultureInfo.InvariantCulture));
        var bundle = package.powerups.GroupBy(static powerup => powerup.id!).ToDictionary(static group => group.Key, static group => group.Count());
        return powerups.PurchasePowerupBundle(bundle, currency, package.FinalCost, reason, level, played);
    }
}
