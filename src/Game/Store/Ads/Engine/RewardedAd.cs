/*
 * Stands for one clip that pays, passes the game's requests and notes about offers to
 * NativeInterface, and turns messages back into events. The constructor enters the ad in
 * ExistingRewardeds, RaiseEventForNativeMessage finds it there by the first field, and Destroy
 * takes it out. The payment itself doesn't pass through here: NativeMessageReceiver gives credit
 * messages to Credit before it looks at any ad.
 */
using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>A clip that pays whoever watches it. What it pays with comes as a <see cref="Credit"/>.</summary>
public sealed class RewardedAd : AdBase
{
    private static WeakReferenceMap<RewardedAd> ExistingRewardeds = new();

    public RewardedAd(string slotName) : base(slotName, CreateRewardedAd(slotName)) => ExistingRewardeds.Add(Handle, this);

    public event EventHandler<RewardedAdEventArgs>? AdLoaded;
    public event EventHandler<RewardedAdEventArgs>? AdDisplayed;
    public event EventHandler<RewardedAdEventArgs>? AdClicked;
    public event EventHandler<RewardedAdEventArgs>? AdFailedToDisplay;
    public event EventHandler<RewardedAdEventArgs>? AdFailedMemoryThreshold;
    public event EventHandler<RewardedAdEventArgs>? AdDismissedWithResult;

    public bool Available => RewardedAdIsAvailable(Handle);
    public string? OfferImageUrl => RewardedAdOfferImageUrl(Handle);

    /// <summary>Known since it was loaded.</summary>
    public string? ImpressionId { get; private set; }

    public void Precache() => PrecacheRewardedAd(Handle);
    public void Show(string? surfaceName = null) => ShowRewardedAd(Handle, surfaceName);
    /// <summary>
    /// The class name is needed here and in the next three, because a method of the same name in
    /// this class hides the imported one.
    /// </summary>
    public void DidPrompt(string? surfaceName = null) => NativeInterface.DidPrompt(Handle, surfaceName);
    public void DidPromptAccept(string? surfaceName = null) => NativeInterface.DidPromptAccept(Handle, surfaceName);
    public void DidSurface(string? surfaceName = null) => NativeInterface.DidSurface(Handle, surfaceName);
    public void DidSurfaceClick(string? surfaceName = null) => NativeInterface.DidSurfaceClick(Handle, surfaceName);
    public void DidNotOfferAd() => DidNotOfferRewardedAd(Handle);

    protected override void Destroy()
    {
        // The handle is needed for both steps: first to end the counterpart, then to find the
        // entry in the map.
        DestroyRewardedAd(Handle);
        ExistingRewardeds.Remove(Handle);
    }

    internal static void RaiseEventForNativeMessage(string name, string[] fields)
    {
        if (ExistingRewardeds.Get(fields[0]) is not { } ad)
        {
            Logger.LogWarning("RaiseEventForNativeMessage() RewardedAd handle not found.");
            return;
        }

        switch (name, fields)
        {
            case ("OnRewardedAdLoaded", [_, var id, ..]):
                // Set before the event is raised, so that a listener can already read ImpressionId
                // from the ad. Later messages carry their own id and leave this one alone.
                ad.ImpressionId = id;
                ad.AdLoaded?.Invoke(ad, new(null, false, id));
                break;
            case ("OnRewardedAdDisplayed", [_, var surface, var id, ..]): ad.AdDisplayed?.Invoke(ad, new(surface, false, id)); break;
            case ("OnRewardedAdClicked", [_, var surface, var id, ..]): ad.AdClicked?.Invoke(ad, new(surface, false, id)); break;
            // Only "1" counts as paid. "42:1:shop:abc" gives surface shop, true and id abc; with
            // "0" or anything else in second place it gives false. With fewer than four fields no
            // event is raised.
            case ("OnRewardedAdDismissed", [_, var credit, var surface, var id, ..]):
                ad.AdDismissedWithResult?.Invoke(ad, new(surface, credit == "1", id));
                break;
            case ("OnRewardedAdFailedToLoad", _): ad.OnAdFailedToLoad(); break;
            case ("OnRewardedAdFailedToDisplay", [_, var surface, var id, ..]): ad.AdFailedToDisplay?.Invoke(ad, new(surface, false, id)); break;
            // The stage comes before the surface, and no impression id is passed on with it.
            case ("OnRewardedAdFailedMemoryThreshold", [_, var stage, var surface, ..]):
                ad.AdFailedMemoryThreshold?.Invoke(ad, new(surface, stage: stage));
                break;
        }
    }
}
