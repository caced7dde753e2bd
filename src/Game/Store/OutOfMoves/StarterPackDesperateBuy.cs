using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Orvane.Payments.IAP;

/// <summary>The starter pack, with the moves on top: for who has no gold that could pay them.</summary>
public class StarterPackDesperateBuy : Component, IDesperateBuy
{
    private const string Offer = "desperatebuy_master_starterpack_";
    private const string ExtraMoves = "powerup_extramoves";

    public string Name => "starter_pack";

    public bool ShouldShow(DesperateBuyContext context, [NotNullWhen(true)] out DesperateBuyPackage? package)
    {
        package = null;
        if (!CheckRequirements(context)
            || StarterPackHelper.GetPackage() is not { } pack
            || GamePowerupManager.Instance.OrNull()?.GetPowerupDef(ExtraMoves) is not { } moves)
            return false;
        package = new DesperateBuyPackage(Name)
        {
            packs = [pack.ItemCode],
            powerups = [moves],
            display = typeof(StarterPackDesperateBuyUI),
            chargeAndGrantCallback = ChargeRealMoneyAndGrantStarterPack,
        };
        return true;
    }

    public bool CheckRequirements(DesperateBuyContext context) =>
        InventoryHelper.GetHardCurrencyOwned() <= JXProtoDatabase.GetSetting(Offer + "hc_limit")
        && StarterPackHelper.ExperimentAllows()
        && context.SurfaceCountForCurrentLevelAttempt == 1
        && JXProtoDatabase.GetSetting(Offer + "master") > 0
        && GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(
            DevLoadingManager.GetLevelFromName(FormattableString.Invariant($"{(int)JXProtoDatabase.GetSetting(Offer + "level_lock") + 1}"))) == true
        && Random.Shared.Next(100) < JXProtoDatabase.GetSetting(Offer + "chance");

    protected override void OnCreated()
    {
        DesperateBuyManager.Instance.OrNull()?.RegisterDesperateBuy(this);
        JXEngineNotifications.GameDidLoad += OwedMoves.PayWhatIsDue;
    }

    protected override void OnDestroyed() => JXEngineNotifications.GameDidLoad -= OwedMoves.PayWhatIsDue;

    /// <summary>However the purchase ends, the level goes on or is lost: it never waits.</summary>
    private IEnumerator ChargeRealMoneyAndGrantStarterPack(DesperateBuyPackage package, Action<DesperateBuyResult> completed)
    {
        StarterPackHelper.starterPackPurchaseState = StarterPackHelper.purchaseState.started;
        var isRefused = false;
        JXInAppPurchaseManager.PurchaseCancelled += OnCancelled;
        JXInAppPurchaseManager.PurchaseFailed += OnFailed;
        try
        {
            OwedMoves.Promise(JXProtoDatabase.GetSetting("desperatebuy_master_db_base_price_1"));
            StarterPackHelper.BuyStarterPack("", package.packs[0]);
            yield return OutOfCurrencyState.WaitUntilLeft();
        }
        finally
        {
            JXInAppPurchaseManager.PurchaseCancelled -= OnCancelled;
            JXInAppPurchaseManager.PurchaseFailed -= OnFailed;
        }

        if (StarterPackHelper.starterPackPurchaseState != StarterPackHelper.purchaseState.finished)
        {
            OwedMoves.End(!isRefused);
            StarterPackHelper.starterPackPurchaseState = StarterPackHelper.purchaseState.cancelled;
            completed(DesperateBuyResult.failandrestart);
            yield break;
        }

        JXGameManager.SaveTogether(() =>
        {
            foreach (var powerup in package.powerups)
                GamePowerupManager.Instance.OrNull()?.AwardPowerup(
                    powerup.id, 1, StatManager.econReasonField("purchase", "starterpack_despbuy", powerup.StatsId ?? "", "", "", "", "", "", "1"));
            OwedMoves.End(false);
        });
        completed(DesperateBuyResult.success);

        void OnCancelled(PurchaseCanceledEventArgs args) => isRefused = true;

        void OnFailed(PurchaseFailedEventArgs args) => isRefused = true;
    }
}

public class StarterPackDesperateBuyUI : BaseDesperateBuyUI
{
    protected override void SetupPowerups()
    {
        base.SetupPowerups();
        if (StarterPackHelper.GetPackage() is not { } pack) return;
        foreach (var (icon, label) in pack.Sprites.Zip(pack.ItemLabels))
            Stage.Ui.Column(2, Stage.Ui.Icon(icon, 56), Stage.Ui.Text(label, TextStyle.Figure.Sized(20))).Build(dialog.PowerupRow);
    }

    protected override void SetupButtons()
    {
        dialog.ContinueButton.OriginalCost.IsActive = false;
        dialog.ContinueButton.CoinIcon.IsActive = dialog.ContinueButton.FinalCostLabel.Object.IsActive = false;
        dialog.ContinueButtonWidget.Find("Text")!.Get<Label>()!.Text = IAPPackageModel.ButtonText;
    }

    protected override void SetupStats()
    {
        (dialog.Kingdom, dialog.Phylum, dialog.ClassValue, dialog.Genus) =
            ("starter_pack", "view", "desperate_buy", GameProgressManager.GetLastUnlockedLevelName());
        StatManager.TrackCount(dialog.Counter, dialog.Kingdom, dialog.Phylum, dialog.ClassValue, dialog.Family, dialog.Genus, dialog.Milestone, dialog.Val);
    }
}
