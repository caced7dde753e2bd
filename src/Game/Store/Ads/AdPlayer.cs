using Orvane.Ads.Engine;

/// <summary>Plays a clip once, in silence, and says once whether it was seen to its end.</summary>
public sealed class AdPlayer
{
    public delegate void AdFinishedCallback(bool success);

    private static AdPlayer? _open;

    public readonly AdFinishedCallback? finishedCallback;
    public readonly RewardedAd? ad;

    /// <summary>A clip that isn't there ends the play at once, and calls nobody.</summary>
    public AdPlayer(RewardedAd? ad, AdFinishedCallback? finishedCallback = null)
    {
        AdSilence.Begin(this);
        if (ad is not { Available: true })
        {
            FinishedAd(false);
            return;
        }

        (_open, this.ad, this.finishedCallback) = (this, ad, finishedCallback);
        JXEngineNotifications.GameReload += Abandon;
        ad.AdFailedToDisplay += (_, _) => FinishedAd(false);
        ad.AdFailedToLoad += (_, _) => FinishedAd(false);
        ad.AdDismissedWithResult += (_, end) => FinishedAd(end.DidReceiveCredit);
        StartAd();
    }

    public static bool IsAnyOpen => _open != null;

    /// <summary>"Success" or "Cancel", as soon as it is over.</summary>
    public string Result { get; private set; } = "";

    public bool IsOpen { get; private set; } = true;

    public void StartAd()
    {
        if (Packages.IsOnline) ad?.Show();
        else FinishedAd(false);
    }

    public void FinishedAd(bool success)
    {
        if (!IsOpen) return;
        IsOpen = false;
        if (_open == this) _open = null;
        JXEngineNotifications.GameReload -= Abandon;
        Result = success ? "Success" : "Cancel";
        try
        {
            finishedCallback?.Invoke(success);
        }
        finally
        {
            AdSilence.End(this);
        }
    }

    /// <summary>The game loads itself anew: nobody would hear of the clip's end.</summary>
    private void Abandon() => FinishedAd(false);
}
