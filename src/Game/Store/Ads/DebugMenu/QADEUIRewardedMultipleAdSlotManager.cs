/*
 * Tries out up to two rewarded slots on one page, each in a row with its own buttons and picture.
 * SlotName splits into the rows' names, the buttons call the manager by row index, and the
 * manager's events find their row again by slot name. Each step switches the row's buttons so that
 * only the sensible next ones can be pressed. The reward line is shared by the rows.
 */
using Orvane.Ads.Engine.Integration;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>Clips of several slots beside each other. Each row makes its own, and keeps it when the panel goes.</summary>
public sealed class QADEUIRewardedMultipleAdSlotManager : AdPanel
{
    /// <summary>
    /// Names beyond this count are dropped by SlotName.
    /// </summary>
    private const int Rows = 2;
    private const string NoReward = "Reward: None";

    private readonly AdSlotUI[] _adSlots = [.. Enumerable.Range(0, Rows).Select(static _ => new AdSlotUI())];
    private Label _rewardLabel = null!;

    /// <summary>The names of the slots, with commas between them.</summary>
    public override string SlotName
    {
        get;
        // "A,B,C" gives rows A and B; "A" gives one row and hides the other. Spaces are kept, so
        // "A, B" names the second slot " B". Layout has to be built first, as the names are
        // written into its labels. The empty starting value goes straight to the field and doesn't
        // pass through here.
        set
        {
            field = value;
            var names = value.Split(',');
            for (var i = 0; i < Rows; i++) _adSlots[i].SetName(names.ElementAtOrDefault(i) ?? "");
        }
    } = "";

    /// <summary>
    /// Each row gets actions bound to its own index, which SlotAt turns back into the row when a
    /// button is pressed.
    /// </summary>
    public override Element Layout() => Column(
        16,
        [.. _adSlots.Select((row, index) =>
            row.Layout(() => CreateRewardAd(index), () => PrecacheRewardAd(index), () => ShowRewardedAd(index), () => DisposeRewardedAd(index))),
        Text(NoReward, TextStyle.Lead).Named("Reward").With<Label>(label => _rewardLabel = label)]);

    public void CreateRewardAd(int index)
    {
        if (Ads.OrNull() is not { } ads || SlotAt(index) is not { } row) return;
        // What the slot had before is destroyed first, so Create starts afresh.
        ads.DestroyRewardedAd(row.Name);
        ads.CreateRewardedAd(row.Name);
        row.SetButtonInteractable(false, true, false, false);
    }

    public void PrecacheRewardAd(int index)
    {
        if (Ads.OrNull() is not { } ads || SlotAt(index) is not { } row) return;
        ads.PrecacheRewardedAd(row.Name);
        // Only Dispose is left until HandleAdLoaded or HandleAdFailedToLoad opens the next step.
        row.SetButtonInteractable(false, false, false, true);
    }

    public void ShowRewardedAd(int index)
    {
        if (Ads.OrNull() is not { } ads || SlotAt(index) is not { } row) return;
        ads.ShowRewardedAd(row.Name);
        row.SetButtonInteractable(false, false, false, true);
    }

    /// <summary>
    /// Brings the row back to where only Create can be pressed. The shared reward line is cleared
    /// too, whichever row it spoke of.
    /// </summary>
    public void DisposeRewardedAd(int index)
    {
        if (Ads.OrNull() is not { } ads || SlotAt(index) is not { } row) return;
        ads.DestroyRewardedAd(row.Name);
        Collect();
        row.Reset();
        _rewardLabel.Text = NoReward;
    }

    /// <summary>The first row of that slot, or -1.</summary>
    public int GetAdSlotUIIndex(string adSlotName) => Array.FindIndex(_adSlots, row => row.Name == adSlotName);

    /// <summary>
    /// The same events as on the page for one rewarded slot; both pages listen to the same manager.
    /// </summary>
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

    private static void Say(string message) => Commons.ShowDebugUI(Commons.DebugUIType.Toast, message);

    /// <summary>
    /// Null for an index out of range and for a row without a name, so the button actions do
    /// nothing there.
    /// </summary>
    private AdSlotUI? SlotAt(int index) => _adSlots.ElementAtOrDefault(index) is { Name: not "" } row ? row : null;
    /// <summary>
    /// An unknown slot gives index -1, for which ElementAtOrDefault returns null. If two rows have
    /// the same name, the first one gets the events.
    /// </summary>
    private AdSlotUI? RowOf(RewardedAd ad) => _adSlots.ElementAtOrDefault(GetAdSlotUIIndex(ad.SlotName));

    private void HandleAdClicked(RewardedAd ad, RewardedAdEventArgs e) => Say($"Ad clicked. At surface: '{e.SurfaceName}'");
    private void HandleAdDismissed(RewardedAd ad, RewardedAdEventArgs e) => Say($"Ad dismissed {(e.DidReceiveCredit ? "with" : "without")} credit.");
    private void HandleAdFailedToDisplay(RewardedAd ad, RewardedAdEventArgs e) => Say($"Ad failed to display. At surface:'{e.SurfaceName}'");

    private void HandleAdFailedMemoryThreshold(RewardedAd ad, RewardedAdEventArgs e) =>
        Say($"Ad failed to display: low memory at '{e.Stage}' at surface '{e.SurfaceName}' ");

    private void HandleAdLoaded(RewardedAd ad, RewardedAdEventArgs e)
    {
        // Said for any rewarded advertisement, also for one that has no row here.
        Say("Ad loaded.");
        if (RowOf(ad) is not { } row) return;
        // Show and Dispose can be pressed now, and the caption says that there is something to
        // show.
        row.SetButtonInteractable(false, false, true, true);
        row.SetTexts("Precache", "Show (Loaded)");
        if (Ads.OrNull()?.GetRewardedAdImageURL(ad.SlotName) is { } url) StartRoutine(row.Offer.createDismissableOfferImagePopUp(url));
    }

    private void HandleAdFailedToLoad(RewardedAd ad, EventArgs e)
    {
        Say("Ad failed to load.");
        // Precache can be tried again without going back to Create.
        RowOf(ad)?.SetButtonInteractable(false, true, false, true);
        RowOf(ad)?.SetTexts("Precache (Failed)", "Show");
    }

    private void HandleAdDisplayed(RewardedAd ad, RewardedAdEventArgs e)
    {
        Say($"Ad displayed. At surface: '{e.SurfaceName}'");
        // A clip is shown once: Show goes off, its caption loses "(Loaded)", and only Dispose is
        // left.
        RowOf(ad)?.SetButtonInteractable(false, false, false, true);
        RowOf(ad)?.SetTexts("Precache", "Show");
    }

    /// <summary>
    /// Neither answer is checked against the rows, so the line shows the latest one for any slot.
    /// </summary>
    private void HandleCreditValidationSuccess(CreditSuccessEventArgs e) => _rewardLabel.Text = $"Reward: {e.RewardType} = {e.RewardValue}";
    private void HandleCreditValidationFailure(CreditFailureEventArgs e) => _rewardLabel.Text = $"{e.ErrorCode}-{e.ErrorMessage}";

    /// <summary>The buttons of one slot.</summary>
    private sealed class AdSlotUI
    {
        public readonly OfferImage Offer = new();

        /// <summary>
        /// In the order in which Layout makes them: 0 Create, 1 Precache, 2 Show, 3 Dispose.
        /// SetButtonInteractable and SetTexts count on these places.
        /// </summary>
        private readonly List<Button> _buttons = [];
        private Label _adSlotLabel = null!;
        private SceneObject _row = null!;

        /// <summary>
        /// The label is the only place where the name is kept, so it has to show the slot's name
        /// and nothing else.
        /// </summary>
        public string Name => _adSlotLabel.Text;

        /// <summary>
        /// Reset runs in the row's callback because it needs the buttons that Press has collected
        /// by then.
        /// </summary>
        public Element Layout(Action create, Action precache, Action show, Action dispose) => Column(
            8, Text("", TextStyle.Headline.Sized(24)).With<Label>(label => (_adSlotLabel, label.HasMarkup) = (label, false)),
            Row(10, Press("Create", 120, create), Press("Precache", 215, precache), Press("Show", 215, show), Press("Dispose", 120, dispose)),
            Offer.Layout(60)).Do(row =>
            {
                _row = row;
                Reset();
            });

        /// <summary>A row without a slot isn't there.</summary>
        public void SetName(string name)
        {
            _adSlotLabel.Text = name;
            _row.IsActive = name != "";
        }

        public void Reset()
        {
            SetButtonInteractable(true, false, false, false);
            SetTexts("Precache", "Show");
            Offer.DismissBrandedHUD();
        }

        /// <summary>
        /// One value for each button, in the order of the list. Fewer values leave the last buttons
        /// as they are, more than four would run past the end.
        /// </summary>
        public void SetButtonInteractable(params ReadOnlySpan<bool> areUsable)
        {
            for (var i = 0; i < areUsable.Length; i++) _buttons[i].IsUsable = areUsable[i];
        }

        public void SetTexts(string precache, string show)
        {
            _buttons[1].Object.GetBelow<Label>(true)!.Text = precache;
            _buttons[2].Object.GetBelow<Label>(true)!.Text = show;
        }

        /// <summary>
        /// The object's name stays as given here, even when SetTexts changes the caption.
        /// </summary>
        private Element Press(string text, float width, Action action) => Button("blue", text, width).Named(text).OnClick(action).With<Button>(_buttons.Add);
    }
}
