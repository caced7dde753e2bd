/*
 * Wraps one native banner. The constructor creates it and registers it under its handle;
 * positioning, showing and hiding pass that handle on. Native messages arrive at the static
 * RaiseEventForNativeMessage, which finds the banner by handle and raises the matching event from
 * AdEventBase.
 */
using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>A strip that stays on the screen, above the game. It begins hidden.</summary>
public sealed class BannerAd : AdEventBase
{
    public const int DefaultMaxAdWidth = -1;
    public const int DefaultMaxAdHeight = -1;

    /// <summary>
    /// Leads from a native handle back to its banner, which the static message handler needs
    /// because a message carries only the handle.
    /// </summary>
    private static WeakReferenceMap<BannerAd> ExistingBanners = new();

    public BannerAd(string slotName, int maxAdWidth = DefaultMaxAdWidth, int maxAdHeight = DefaultMaxAdHeight)
        : base(slotName, CreateBannerAd(slotName, maxAdWidth, maxAdHeight)) => ExistingBanners.Add(Handle, this);

    /// <summary>Without a place it stays where it is.</summary>
    public void SetPosition(BannerRectangle? bannerRectangle)
    {
        if (bannerRectangle is { } place) SetPosition(place.X, place.Y, place.Width, place.Height);
        else Logger.LogWarning($"SetPosition() of Banner Ad for {SlotName} given null bannerRectangle.");
    }

    /// <summary>In pixels of the window, from its upper left.</summary>
    public void SetPosition(int x, int y, int width, int height) => SetBannerAdPosition(Handle, x, y, width, height);

    public void Show() => ShowBannerAd(Handle);
    public void Hide() => HideBannerAd(Handle);

    protected override void Destroy()
    {
        DestroyBannerAd(Handle);
        // From here on, a late message for this handle finds no banner and ends in a warning
        // instead of an event.
        ExistingBanners.Remove(Handle);
    }

    internal static void RaiseEventForNativeMessage(string name, string[] fields)
    {
        // The first field must be there, as it holds the handle; an empty array would throw.
        if (ExistingBanners.Get(fields[0]) is not { } ad)
        {
            Logger.LogWarning("RaiseEventForNativeMessage() bannerAd handle not found.");
            return;
        }

        switch (name, fields)
        {
            case ("OnBannerAdDisplayed", _): ad.OnAdDisplayed(); break;
            case ("OnBannerAdClicked", _): ad.OnAdClicked(); break;
            case ("OnBannerAdFailedToDisplay", _): ad.OnAdFailedToDisplay(); break;
            // Needs a second field for the stage. Without it, or with an unknown name, no case
            // matches and nothing is raised.
            case ("OnBannerAdFailedMemoryThreshold", [_, var stage, ..]): ad.OnAdFailedMemoryThreshold(stage); break;
        }
    }
}
