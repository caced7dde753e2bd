/// <content>The five lives of the fair. They come back while it is open, and a stall that is won gives back the one that it took.</content>
public sealed partial class GoldenTicketManager : ILevelLives
{
    public const int MaxLives = 5;

    private const int SecondsForRefill = 1800;

    /// <summary>Whoever sets his clock to and fro has none sooner.</summary>
    private long _nextLivesRefillTime;

    public static int NumLives => InventoryHelper.Currency?.GetCount(LivesItem) ?? 0;

    public int GetTimeUntilNextLife() => (int)Math.Clamp(_nextLivesRefillTime - JXTime.SteadyUnix, 0, SecondsForRefill);

    /// <summary>The evening isn't over.</summary>
    private bool IsCandleBurning => RushHelper.ActiveRush is { HasRushExpired: false, HasRushEnded: false };

    /// <summary>There is time, he has a life left, and the stall at which he plays is still open to him.</summary>
    public bool CanUseLife() => NumLives > 0 && IsCandleBurning
        && (!InGoldenTicketLevel || IndexOf(GameSession.Rack!.RackDef.LevelName) <= RushHelper.ActiveRush!.LastLevelBeat);

    bool ILevelLives.InfiniteLivesActive() => false;

    void ILevelLives.Spend(string levelName)
    {
        if (NumLives >= MaxLives) _nextLivesRefillTime = JXTime.SteadyUnix + SecondsForRefill;
        JXInventoryManager.Instance.OrNull()?.Debit(LivesItem, 1, Reason, true);
        JXCrashReportingManager.LeaveBreadcrumb("GT Life Deducted");
        StatManager.TrackCount("golden_life", "spend", "level_attempt", "level_started", "", levelName, 1);
        RushHelper.ActiveRush?.LevelStarted(IndexOf(levelName));
    }

    void ILevelLives.GiveBack(string levelName)
    {
        StatManager.TrackCount("golden_life", "earn", "level_attempt", "level_won", "", levelName, 1);
        JXCrashReportingManager.LeaveBreadcrumb($"GT Level {levelName} Won");
        GoldenTicketLevelWon(levelName);
    }

    void ILevelLives.OfferMore(ProtoArcadeLevel level)
    {
        if (NumLives > 0) LeaveForMap(); // the evening is over for him
        else GetGoldenLivesState.Push(level);
    }

    public void SetToMaxLives(string reason)
    {
        if (NumLives < MaxLives) JXInventoryManager.Instance.OrNull()?.Credit(LivesItem, MaxLives - NumLives, reason == "" ? Reason : reason, true);
        _nextLivesRefillTime = 0;
        GameNotifications.RaiseLivesChanged();
    }

    /// <summary>Gold and lives change hands in one save, or not at all.</summary>
    public bool BuyLives()
    {
        if (GoldenTicketLivesPrice is not (> 0 and var price) || JXInventoryManager.Instance.OrNull() is not { } inventory) return false;
        var reason = StatManager.econReasonField("golden_life_refill", "", $"{NumLives}", GameProgressManager.GetLastUnlockedLevelName(), null);
        return JXGameManager.TrySaveTogether(() =>
        {
            if (!inventory.Debit(GameProtoDatabase.GetHardCostCurrencyName(), price, reason, true)) return false;
            SetToMaxLives("Purchase");
            StatManager.TrackCount("golden_life", "earn", "game_grant", "purchase", 1);
            return true;
        });
    }

    /// <summary>The life comes back, and the stall's gift is his: all in the save that knows of the win.</summary>
    private void GoldenTicketLevelWon(string levelName) => JXGameManager.SaveTogether(() =>
    {
        GiveLife();
        if (RushHelper.ActiveRush is not { HasRushEnded: false } rush || !rush.LevelWon(IndexOf(levelName))) return;
        RewardHelper.GrantStall(rush.LastLevelBeat);
        Records.SaveDataInLevelGrantDataDict(rush.LastLevelBeat);
        StatManager.TrackCount("gt_level_issue_track",
            GetRegionData()?.id, $"{rush.LastLevelBeat}", $"{NumberOfLevelsInStage - rush.LastLevelBeat}", RushesCompleted + 1);
    });

    /// <summary>From the stall back to the street, or home.</summary>
    internal static void LeaveForMap()
    {
        if (TransitionManager.Instance.OrNull() is not { IsGameState: true } transitions) return;
        transitions.LoadLevels = false;
        transitions.ToggleBetweenGameAndOtherStates(null);
    }

    private static string Reason => StatManager.econReasonField("rush", null, null, null, null);

    private void RefillLives()
    {
        if (!IsEventOngoing || NumLives >= MaxLives) return;
        _nextLivesRefillTime = Math.Min(_nextLivesRefillTime, JXTime.SteadyUnix + SecondsForRefill); // older saves went by the clock
        if (JXTime.SteadyUnix < _nextLivesRefillTime) return;
        _nextLivesRefillTime += SecondsForRefill;
        GiveLife();
        StatManager.TrackCount("golden_life", "earn", "game_grant", "regeneration", 1);
        JXGameManager.RequestSaveUserBlob();
    }

    private void GiveLife()
    {
        if (NumLives < MaxLives) JXInventoryManager.Instance.OrNull()?.Credit(LivesItem, 1, Reason, true);
        GameNotifications.RaiseLivesChanged();
    }
}
