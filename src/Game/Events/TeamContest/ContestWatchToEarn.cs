/*
 * Offers strokes in the race for watching a clip. ButtonFor draws the button if IsOffered allows
 * it, and a click runs Watch, which plays the clip, grants the points and then tells the caller.
 * The prefix in settings chooses which points, switch and cap a subclass uses.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>Strokes for a clip. Each place that offers them has settings and a count of its own.</summary>
public abstract class ContestWatchToEarn(string settings, string clicked, string watched) : WatchToEarn
{
    private const string AdPlacementId = "DurezerovizArudaruveAd";

    public int Points => JXProtoDatabase.GetSetting(settings + "points");

    public bool IsOffered => MeetsSurfacingRequirements() && RewardedAdManager.Instance.OrNull()?.AdsAvailable(AdPlacementId) == true;

    protected override bool _usesLTP => false;
    protected override bool _enabled => JXProtoDatabase.GetSetting(settings + "enabled");
    protected override int _levelLock => 0;
    protected override int _varioDecile => -1;
    protected override int _frequencyCap => JXProtoDatabase.GetSetting(settings + "freq_cap");

    /// <summary>
    /// The race's own conditions come first: points to give, a connection, an active race and an
    /// assigned team. If one fails, the base class isn't asked.
    /// </summary>
    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        Points > 0 && Packages.IsOnline && ZuzuvevedezUrizivFeatureManager.Instance.OrNull() is { State: ContestState.Active, Context.IsTeamAssigned: true }
            && base.MeetsSurfacingRequirements(shouldLog, isSourceLevelLoss);

    /// <summary>There is no button when there is nothing to watch, and none any more when it has paid.</summary>
    public Element ButtonFor(Action? whenPaid = null) =>
        !IsOffered ? Space(0) : Button("blue", $"+{LocaleFormatter.formatNumber(Points)}", 120, 52, "film").Named("Watch").Do(button =>
            button.Get<Button>()!.Clicked += () =>
            {
                // Switched off before the clip starts, so a second click can't start another.
                button.IsActive = false;
                StartRoutine(Watch(whenPaid));
            });

    private IEnumerator Watch(Action? whenPaid)
    {
        StatManager.TrackCount("W2E", "choc_champ_w2e", clicked, "", "", "", "", 1);
        var isEarned = false;
        yield return DisplayAdvertisement(success => isEarned = success, "DurezerovizArudaruve_ad");
        // The manager is looked up again after the clip, as it may be gone by then.
        if (!isEarned || ZuzuvevedezUrizivFeatureManager.Instance.OrNull() is not { } contest) yield break;
        StatManager.TrackCount("W2E", "choc_champ_w2e", watched, "", "", "", "", Points);
        // Points are granted before whenPaid runs, so the caller already finds them counted.
        contest.GrantPointsForW2E(Points);
        whenPaid?.Invoke();
        GameNotifications.RaiseRewardAdsRefreshed();
    }
}
