/*
 * Makes, shows, hides and destroys one banner, and keeps its size and place in step with the
 * window. Create places the banner and starts a routine that looks at the window's size again and
 * again; a change runs SetBannerPosition once more. Dispose destroys the banner and stops the
 * routine. What the engine tells of the banner comes in through Listen and goes out as notices.
 */
using System.Collections;
using System.Runtime.InteropServices;
using Orvane.Ads.Engine.Integration;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>A strip above the game, and how large it is. It follows the window.</summary>
public sealed class QADEUIBannerManager : AdPanel
{
    private const float LookInterval = .1f;

    /// <summary>Where the next one goes.</summary>
    public static BannerRectangle.BannerPosition bannerPosition;

    private readonly RoutineHandle _monitor = new();
    /// <summary>
    /// Calculated anew in place and handed to the engine each time, so it holds the latest
    /// measures.
    /// </summary>
    private readonly BannerRectangle _rectangle = new();
    private Label _screenWidthLabel = null!;
    private Label _screenHeightLabel = null!;
    private Label _bannerWidthLabel = null!;
    private Label _bannerHeightLabel = null!;

    /// <summary>
    /// The order of the Press calls gives the order of the flags below: Create, Show, Hide,
    /// Dispose.
    /// </summary>
    public override Element Layout() => Column(
        22, Heading(), Row(16, Press("Create", Create), Press("Show", Show), Press("Hide", Hide), Press("Dispose", Dispose)),
        Column(
            8, Text($"Device Name: <{RuntimeInformation.RuntimeIdentifier.ToLowerInvariant()}>"),
            Row(36,
                Text("Screen Width: 0").With<Label>(label => _screenWidthLabel = label),
                Text("Screen Height: 0").With<Label>(label => _screenHeightLabel = label)),
            Row(36,
                Text("Banner Width: 0").With<Label>(label => _bannerWidthLabel = label),
                Text("Banner Height: 0").With<Label>(label => _bannerHeightLabel = label))));

    public override void Create()
    {
        if (Ads.OrNull() is not { } ads) return;
        // The banner is made first, because SetBannerPosition then names its slot to the engine.
        ads.CreateBannerAd(SlotName);
        SetBannerPosition();
        _monitor.Start(MonitorScreenOrientationChange(), this);
        SetButtonInteractable(false, true, false, false);
    }

    public override void Show()
    {
        if (Ads.OrNull() is not { } ads || !ads.IsBannerAdExists(SlotName)) return;
        ads.ShowBannerAd(SlotName);
        SetButtonInteractable(false, false, true, true);
    }

    public override void Hide()
    {
        if (Ads.OrNull() is not { } ads || !ads.IsBannerAdExists(SlotName)) return;
        ads.HideBannerAd(SlotName);
        SetButtonInteractable(false, true, false, true);
    }

    public override void Dispose()
    {
        // AdPanel calls this also when the panel is disabled, so it has to bear that there is no
        // engine or no banner.
        if (Ads.OrNull() is not { } ads || !ads.IsBannerAdExists(SlotName)) return;
        ads.DestroyBannerAd(SlotName);
        _monitor.Stop();
        Collect();
        SetButtonInteractable(true, false, false, false);
    }

    public void SetBannerPosition()
    {
        // The position is static and read at each call, so a new choice takes effect at the next
        // Create or change of the window.
        _rectangle.CalculateDimensions(bannerPosition, Commons.UseSafeAreaForBanners);
        _screenWidthLabel.Text = $"Screen Width: {_rectangle.ScreenWidthInPoints()}";
        _screenHeightLabel.Text = $"Screen Height: {_rectangle.ScreenHeightInPoints()}";
        _bannerWidthLabel.Text = $"Banner Width: {_rectangle.Width}";
        _bannerHeightLabel.Text = $"Banner Height: {_rectangle.Height}";
        Ads.OrNull()?.SetBannerPosition(SlotName, _rectangle);
    }

    protected override void OnEnabled()
    {
        SetButtonInteractable(true, false, false, false);
        base.OnEnabled();
    }

    protected override void Listen(QADEManager ads, bool isOn)
    {
        // The field goes by reference, because adding or removing a listener makes a new delegate
        // that has to be stored back.
        Hear(ref ads.OnBannerAdClicked, HandleAdClicked, isOn);
        Hear(ref ads.OnBannerAdDisplayed, HandleAdDisplayed, isOn);
        Hear(ref ads.OnBannerAdFailedToDisplay, HandleAdFailedToDisplay, isOn);
        Hear(ref ads.OnBannerAdFailedMemoryThreshold, HandleAdFailedMemoryThreshold, isOn);
    }

    /// <summary>A window can take any shape, not only the two of something that is turned.</summary>
    private IEnumerator MonitorScreenOrientationChange()
    {
        // Create has just placed the banner for this size, so only a later difference calls for a
        // new calculation.
        var size = Screen.Size;
        while (true)
        {
            // This wait also gives control back on each turn; without it the endless loop would
            // hold up the game.
            yield return Wait.Seconds(LookInterval);
            if (size == Screen.Size) continue;
            size = Screen.Size;
            SetBannerPosition();
        }
    }

    private void HandleAdClicked(BannerAd ad, EventArgs e) => HandleEvent(ad, "Ad clicked.");
    /// <summary>
    /// Shown or failed is what a test waits for, so these two become dialogs when automation
    /// dialogs are on, while a click stays a toast.
    /// </summary>
    private void HandleAdDisplayed(BannerAd ad, EventArgs e) => HandleEvent(ad, "Ad displayed.", Commons.GetAutomationUIType());
    private void HandleAdFailedToDisplay(BannerAd ad, EventArgs e) => HandleEvent(ad, "Ad failed to display.", Commons.GetAutomationUIType());
    private void HandleAdFailedMemoryThreshold(BannerAd ad, AdEventArgs e) => HandleEvent(ad, $"Ad failed to display: low memory at '{e.Stage}'");
}
