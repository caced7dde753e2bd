/// <summary>An event's offer to watch a clip. To whom it is made, and how often, the event's data says.</summary>
public abstract class BaseEvent_WatchToEarn : WatchToEarn
{
    private const string kDefaultStatKingdom = "events";
    private const string kDefaultAdPlacementId = "rewardedvideo_OOL";

    /// <summary>Seconds that offers leave before an event's end.</summary>
    public const int EVENT_EPOCH_OFFSET = 45;

    public virtual string AdPlacementId => _w2eData?.AdPlacementId ?? kDefaultAdPlacementId;
    public virtual string KingdomId => _w2eData?.StatKingdom ?? kDefaultStatKingdom;

    /// <summary>It can be watched now.</summary>
    public bool IsReady => MeetsSurfacingRequirements(false) && RewardedAdManager.Instance.OrNull()?.AdsAvailable(AdPlacementId) == true;

    protected abstract EventTypeManager? Manager { get; }
    protected BaseEvent_W2EData? _w2eData => Manager.OrNull()?.Context?.CurrentEventInstance?.W2EData;
    protected override bool _usesLTP => _w2eData?.UsesLTP ?? true;
    protected override bool _enabled => _w2eData?.Enabled ?? false;
    protected override int _levelLock => _w2eData?.LevelLock ?? 0;
    protected override int _varioDecile => _w2eData?.DecileLevel ?? 0;
    protected override int _frequencyCap => _w2eData?.FrequencyCap ?? 0;

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        Packages.IsOnline && base.MeetsSurfacingRequirements(shouldLog, isSourceLevelLoss);

    public override void TrackStat(string phylum = "", string classValue = "", string family = "", string genus = "", string attribute = "", bool force = false)
    {
        _kingdomId = KingdomId; // it may be another event by now
        base.TrackStat(phylum, classValue, family, genus, attribute, force);
    }

    /// <summary>What becomes of it after a level.</summary>
    /// <param name="what">"display" or "click".</param>
    public virtual void TrackOffer(bool playerWon, string what)
    {
        if (what == "click") TrackStat("video_option_click", "", "hud", FurthestLevel);
        TrackStat(playerWon ? "post_win" : "post_loss", what, "", FurthestLevel, force: true);
    }

    /// <summary>Whether the offer is shown now.</summary>
    public virtual bool Enabled(bool shouldLog = true, bool isSourceLevelLoss = false)
    {
        if (!MeetsSurfacingRequirements(shouldLog, isSourceLevelLoss) || RewardedAdManager.Instance.OrNull() is not { } ads) return false;
        if (!ads.AdsAvailable(AdPlacementId))
        {
            if (shouldLog) ads.DidNotOfferAd(AdPlacementId);
            return false;
        }

        ads.DidOfferAd(AdPlacementId);
        if (shouldLog) TrackStat(STAT_ELIGIBLE_PHYLUM, "5_ad_inventory", "", FurthestLevel);
        TrackStat(STAT_ELIGIBLE_PHYLUM, "display", "", FurthestLevel);
        return true;
    }
}
