using System.Collections;
using System.Globalization;

/// <summary>
/// When cards come: at home, and between the end of a level and the way back. One thing asks for the player's attention at a time. A card gives way to
/// all others, and after a moment that had one comes a moment without.
/// </summary>
public partial class InterstitialManager
{
    private const string Settings = "interstitial_manager_master_";
    private const string MissingContent = nameof(InterstitialType.DLCRequired);
    private const float Pause = 1; // whoever has more to say begins in it
    private const int SecondsInAMinute = 60;

    private readonly RoutineHandle _arrival = new();
    private bool _hasBeenHome;
    private bool _cameLast;
    private List<ProtoInterstitial> _qualified = [];

    /// <summary>While set, no card comes.</summary>
    public bool BlockInterstitials { get; set; }

    /// <summary>A card has come, and the player is still busy with it.</summary>
    public bool InterstitialsActive { get; private set; }

    /// <summary>The last moment for cards had one: whoever else has something to offer waits for the next.</summary>
    public static bool CameLast => Instance.OrNull() is { _cameLast: true };

    /// <summary>Until then only those come that wait for nothing.</summary>
    public long MasterCooldownExpiration { get; private set; }

    /// <summary>The player leaves the level, and not for another one.</summary>
    public void OnPostLevelDialogClosed(Rack board)
    {
        if (TakeTurn()) ShowInterstitials(SurfacingPoint.AfterLevelAttempt, board);
    }

    /// <summary>Shows what is due at that point, the most important first.</summary>
    public void ShowInterstitials(SurfacingPoint point, Rack? board)
    {
        if (BlockInterstitials || InterstitialsActive || ByItself.HasCome || !IsFree(point)
            || point == SurfacingPoint.AfterLevelAttempt && IsBlacklisted(board) || ProcessPrestitial(point)
            || GetPriorityList(point) == null)
            return;
        var hasShown = false;
        foreach (var card in GetQualified(point))
        {
            if (!ShowQueued(card.interstitialType, point)) ShowInterstitialDialog(card.interstitialType, point);
            card.BeginCooldown();
            card.TrackFirstSeen();
            card.viewCount++;
            hasShown = true;
            if (card.BlockFurtherInterstitials) break;
        }

        if (hasShown)
        {
            BeginMasterCooldown();
            ByItself.Take();
            InterstitialsActive = _cameLast = true;
            StartRoutine(WaitForInterstitialsFinished(point == SurfacingPoint.GameLoaded));
        }

        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>Looks which cards would come at that point, and shows none. While content is missing, only the one that says so would.</summary>
    public void SetQualifyinginterstitial(SurfacingPoint point) =>
        _qualified = GetMaxPrompts(point) > 0 && GetCard(MissingContent) is { } card && card.CheckRequirements(point) ? [card] : [.. GetQualified(point)];

    /// <summary>One of that kind would.</summary>
    public bool DidQualify(InterstitialType type) => _qualified.Exists(card => card.interstitialType == type);

    private bool HasCard(SurfacingPoint point) =>
        !_cameLast && !BlockInterstitials && !InterstitialsActive && !ByItself.HasCome && IsFree(point) && GetQualified(point).Any();

    private static bool IsFree(SurfacingPoint point) => !FTUEManager.AnyFTUEActive && JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == false
        && GoldenTicketManager.Instance.OrNull() is not { RewardHelper.IsRewardingItem: true } && (point == SurfacingPoint.AfterLevelAttempt || IsFreeAtHome());

    private static bool IsFreeAtHome() => ZoneEnd.IsQuiet() && ZoneEnd.Waiting == null && GlobalHelper.CanShowDialog(strictlyOnline: false)
        && JXGameStateManager.Instance.OrNull()?.IsTypeInStack<LevelNodesBarState>() == false;

    private static bool IsBlacklisted(Rack? board) =>
        board.OrNull()?.RackDef.LevelName is { Length: > 0 } level
            && ((string?)JXProtoDatabase.GetSetting("Interstitial_Blacklist_Levels") ?? "").Split(',').Contains(level);

    private static int GetMaxPrompts(SurfacingPoint point) => point switch
    {
        SurfacingPoint.GameLoaded => JXProtoDatabase.GetSetting(Settings + "max_prompt_after_loading"),
        SurfacingPoint.AfterLevelAttempt => JXProtoDatabase.GetSetting(Settings + "max_prompt_after_level_attempt"),
        SurfacingPoint.Map => JXProtoDatabase.GetSetting(Settings + "max_prompt_map"),
        _ => 1,
    };

    private static IReadOnlyList<string>? GetPriorityList(SurfacingPoint point) => point switch
    {
        SurfacingPoint.GameLoaded => GetNames("interstitials_afterLoading"),
        SurfacingPoint.AfterLevelAttempt => GetNames("interstitials_afterLevelAttempt"),
        SurfacingPoint.Map => GetNames("interstitials_map"),
        _ => [],
    };

    private static bool IsOnBypassList(string name) => name == MissingContent || GetNames("interstitials_bypassList")?.Contains(name) == true;

    /// <summary>The publisher's list goes before the one that the game brings along.</summary>
    private static IReadOnlyList<string>? GetNames(string key) =>
        JXQRuntime.GetList<string>(key) ?? (IReadOnlyList<string>?)JXProtoDatabase.GetSetting(key)?.stringValue?.Split(',', StringSplitOptions.TrimEntries);

    /// <summary>The most important first, and no more than may come there. Each is looked at when its turn comes.</summary>
    private IEnumerable<ProtoInterstitial> GetQualified(SurfacingPoint point) => (GetPriorityList(point) ?? [])
        .Where(name => GetCard(name)?.CheckRequirements(point) == true && (IsOnBypassList(name) || PassesMasterGates()))
        .Select(name => GetCard(name)!)
        .Take(GetMaxPrompts(point));

    private bool PassesMasterGates() =>
        new Rest(MasterCooldownExpiration, SecondsOfRest).IsOver(Now) && GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(
            ((int)JXProtoDatabase.GetSetting(Settings + "level_lock") + 1).ToString(CultureInfo.InvariantCulture)) == true;

    private static int SecondsOfRest => JXProtoDatabase.GetSetting(Settings + "cooldown") * SecondsInAMinute;

    private void BeginMasterCooldown()
    {
        if (SecondsOfRest is > 0 and var seconds) MasterCooldownExpiration = Now + seconds;
    }

    private bool TakeTurn()
    {
        var isMine = !_cameLast;
        _cameLast = false;
        return isMine;
    }

    private void OnRails(bool enabled) => BlockInterstitials = enabled;

    private void OnRoomStands()
    {
        _arrival.Start(Arrive(!_hasBeenHome), this);
        _hasBeenHome = true;
    }

    /// <summary>What he is given goes before what he is offered.</summary>
    private IEnumerator Arrive(bool isFirst)
    {
        do yield return null;
        while (TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == true || IncentivizedLinksManager.Instance.OrNull() is { IsAsking: true });
        yield return Wait.Seconds(Pause);
        do
        {
            while (ByItself.IsHandBusy) yield return null;
            if (HasCard(SurfacingPoint.Map) || isFirst && HasCard(SurfacingPoint.GameLoaded)) yield return ByItself.Announce();
        }
        while (ByItself.IsHandBusy);
        if (!TakeTurn()) yield break;
        if (isFirst && !IsRewardDialogWaiting) ShowInterstitials(SurfacingPoint.GameLoaded, null);
        ShowInterstitials(SurfacingPoint.Map, null);
    }

    /// <summary>What he buys on a card belongs to it.</summary>
    private IEnumerator WaitForInterstitialsFinished(bool hidesHud)
    {
        if (hidesHud) HUDTween.RaiseTween(HUDTweenType.disperse);
        while (JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true || JXGameStateManager.Instance.OrNull()?.IsTypeInStack<PurchaseFlowState>() == true)
            yield return null;
        InterstitialsActive = false;
        if (hidesHud) HUDTween.RaiseReset(HUDTweenType.disperse);
    }
}
