/*
 * Ties the shared full-screen page to rewarded advertisements, and adds a line for the reward and
 * a picture of the offer. Besides creating and showing, it reports to the manager when an offer is
 * put before the player and when it is accepted. Loading brings the picture and the first reports,
 * Show sends the others. Whether the reward was granted comes later, in the credit events, which
 * name a slot instead of handing over an advertisement.
 */
using Orvane.Ads.Engine.Integration;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>A clip that pays, and what it has paid.</summary>
public sealed class QADEUIRewardedManager : FullScreenAdPanel
{
    private const string NoReward = "Reward: None";

    private readonly OfferImage _offer = new();
    private Label _rewardLabel = null!;

    /// <summary>
    /// Has to be built before Dispose or a credit event, because both write to the label that is
    /// set here.
    /// </summary>
    public override Element Layout() => Column(
        22, base.Layout(), Text(NoReward, TextStyle.Lead).Named("Reward").With<Label>(label => _rewardLabel = label), _offer.Layout());

    /// <summary>Where in the game it is said to be shown; nowhere, if the settings say so.</summary>
    public static string? SurfaceNameIfEnabled(string slot) => QADEUISettingsManager.SurfaceNameEnabled ? slot + "_SHOW_BUTTON" : null;

    /// <summary>
    /// The base lets the advertisement go first; then the picture and the reward that belonged to
    /// it are cleared.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        _offer.DismissBrandedHUD();
        _rewardLabel.Text = NoReward;
    }

    protected override bool Exists(QADEManager ads) => ads.IsRewardedAdExists(SlotName);
    protected override void Create(QADEManager ads) => ads.CreateRewardedAd(SlotName);
    protected override void Precache(QADEManager ads) => ads.PrecacheRewardedAd(SlotName);
    protected override void Destroy(QADEManager ads) => ads.DestroyRewardedAd(SlotName);

    protected override void Show(QADEManager ads)
    {
        // For a slot "ABC" this is "ABC_SHOW_BUTTON", or null when surface names are switched off.
        // Acceptance and click are reported before the clip starts, with the same surface, so that
        // the three calls belong together.
        var surface = SurfaceNameIfEnabled(SlotName);
        ads.DidPromptAcceptRewardedAd(SlotName, surface);
        ads.DidSurfaceClickRewardedAd(SlotName, surface);
        ads.ShowRewardedAd(SlotName, surface);
    }

    /// <summary>
    /// Puts away a picture left over from an earlier visit. The reward's text stays until Dispose.
    /// </summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        _offer.DismissBrandedHUD();
    }

    protected override void Listen(QADEManager ads, bool isOn)
    {
        Hear(ref ads.OnRewardedAdClicked, HandleAdClicked, isOn);
        Hear(ref ads.OnRewardedAdDismissedWithResult, HandleAdDismissed, isOn);
        Hear(ref ads.OnRewardedAdDisplayed, HandleAdDisplayed, isOn);
        Hear(ref ads.OnRewardedAdFailedMemoryThreshold, HandleAdFailedMemoryThreshold, isOn);
        Hear(ref ads.OnRewardedAdFailedToDisplay, HandleAdFailedToDisplay, isOn);
        Hear(ref ads.OnRewardedAdFailedToLoad, HandleAdFailedToLoad, isOn);
        Hear(ref ads.OnRewardedAdLoaded, HandleAdLoaded, isOn);
        Hear(ref ads.OnCreditValidationFailure, HandleCreditValidationFailure, isOn);
        Hear(ref ads.OnCreditValidationSuccess, HandleCreditValidationSuccess, isOn);
    }

    private void HandleAdClicked(RewardedAd ad, RewardedAdEventArgs e) => HandleEvent(ad, $"Ad clicked. At surface: '{e.SurfaceName}'");
    private void HandleAdDisplayed(RewardedAd ad, RewardedAdEventArgs e) => HandleEvent(ad, $"Ad displayed. At surface: '{e.SurfaceName}'");
    private void HandleAdFailedToDisplay(RewardedAd ad, RewardedAdEventArgs e) => HandleEvent(ad, $"Ad failed to display. at surface: '{e.SurfaceName}'");
    private void HandleAdFailedToLoad(RewardedAd ad, EventArgs e) => HandleEvent(ad, "Ad failed to load.", Commons.GetAutomationUIType());

    private void HandleAdFailedMemoryThreshold(RewardedAd ad, RewardedAdEventArgs e) =>
        HandleEvent(ad, $"Ad failed memory threshold: low memory at '{e.Stage}' at surface: '{e.SurfaceName}'");

    private void HandleAdDismissed(RewardedAd ad, RewardedAdEventArgs e) =>
        HandleEvent(ad, $"Ad dismissed {(e.DidReceiveCredit ? "with" : "without")} credit. At surface: '{e.SurfaceName}'");

    private void HandleAdLoaded(RewardedAd ad, RewardedAdEventArgs e)
    {
        HandleEvent(ad, "Ad loaded.", Commons.GetAutomationUIType());
        // The manager's events come for other slots too, so the picture and the reports are only
        // for the slot of this page.
        if (!DoesSlotNameMatch(ad) || Ads.OrNull() is not { } ads) return;
        // Without an address there is no picture, but the reports below are still made.
        if (ads.GetRewardedAdImageURL(SlotName) is { } url) StartRoutine(_offer.createDismissableOfferImagePopUp(url));
        var surface = SurfaceNameIfEnabled(SlotName);
        ads.DidPromptRewardedAd(SlotName, surface);
        ads.DidSurfaceRewardedAd(SlotName, surface);
    }

    /// <summary>
    /// There is no advertisement to give to HandleEvent, so the page checks for itself that it is
    /// open and that the slot is its own. A type "Coins" and a value of 5 read "Reward: Coins = 5".
    /// </summary>
    private void HandleCreditValidationSuccess(CreditSuccessEventArgs e)
    {
        if (!Object.IsActiveInScene || e.SlotName != SlotName) return;
        var reward = $"{e.RewardType} = {e.RewardValue}";
        Commons.ShowDebugUI(Commons.GetAutomationUIType(), $"Credit Validation adSlot {e.SlotName} for surface {e.SurfaceName} Success: {reward}");
        _rewardLabel.Text = "Reward: " + reward;
    }

    /// <summary>
    /// Checked like the success. The fault takes the place of the reward: code 3 with "Timeout"
    /// reads "3 - Timeout".
    /// </summary>
    private void HandleCreditValidationFailure(CreditFailureEventArgs e)
    {
        if (!Object.IsActiveInScene || e.SlotName != SlotName) return;
        var fault = $"{e.ErrorCode} - {e.ErrorMessage}";
        Commons.ShowDebugUI(Commons.GetAutomationUIType(), $"Credit Validation adSlot {e.SlotName} for surface {e.SurfaceName} Failed: {fault}");
        _rewardLabel.Text = fault;
    }
}
