/// <summary>
/// What happens in the game around the board, for whoever wants to know. Handlers run at once, in the order in which they
/// subscribed; an error in one is logged, and the others hear of it all the same. Whoever subscribes also unsubscribes
/// when it is destroyed.
/// </summary>
public static partial class GameNotifications
{
    // Level results and progress

    /// <summary>A level was won.</summary>
    public static event Action<ProtoArcadeLevel, int, float>? GameProgress;
    public static void RaiseGameProgress(ProtoArcadeLevel level, int score, float stars) => GameProgress.Tell(level, score, stars);

    /// <summary>A level's best star count rose.</summary>
    public static event Action<int, int, int>? StarsEarned;
    public static void RaiseStarsEarned(int newStars, int previousStars, int level) => StarsEarned.Tell(newStars, previousStars, level);

    /// <summary>A level was won for the first time.</summary>
    public static event Action<string>? CompletedNewLevel;
    public static void RaiseCompletedNewLevel(string levelName) => CompletedNewLevel.Tell(levelName);

    public static event Action<ProtoArcadeLevel, int>? CheckFriendPassedOnMap;
    public static void RaiseCheckFriendPassedOnMap(ProtoArcadeLevel level, int previousScore) => CheckFriendPassedOnMap.Tell(level, previousScore);

    public static event Action<string>? MainMenuRefresh;
    public static void RaiseMainMenuRefresh(string reason) => MainMenuRefresh.Tell(reason);

    // The running level and its win

    public static event Action? PreGameStinger;
    public static void RaisePreGameStinger() => PreGameStinger.Tell();

    public static event Action? BonusModeStarted;
    public static void RaiseBonusModeStarted() => BonusModeStarted.Tell();

    public static event Action? BonusModeEnded;
    public static void RaiseBonusModeEnded() => BonusModeEnded.Tell();

    public static event Action? LumaraModeStarted;
    public static void RaiseLumaraModeStarted() => LumaraModeStarted.Tell();

    public static event Action? LumaraModeEnded;
    public static void RaiseLumaraModeEnded() => LumaraModeEnded.Tell();

    public static event Action? LegendMeterFull;
    public static void RaiseLegendMeterFull() => LegendMeterFull.Tell();

    public static event Action? IncomingPlump;
    public static void RaiseIncomingPlump() => IncomingPlump.Tell();

    public static event Action? OnBannerReady;
    public static void RaiseBannerReady() => OnBannerReady.Tell();

    public static event Action? OnBannerPhaseOneDone;
    public static void RaiseBannerPhaseOneDone() => OnBannerPhaseOneDone.Tell();

    public static event Action? OnBannerFullyDone;
    public static void RaiseBannerFullyDone() => OnBannerFullyDone.Tell();

    /// <summary>The hard currency counted so far.</summary>
    public static event Action<int>? OnWinSequenceHCCollected;
    public static void RaiseWinSequenceHCCollected(int total) => OnWinSequenceHCCollected.Tell(total);

    /// <summary>The sugar bags counted so far.</summary>
    public static event Action<int>? OnWinSequenceSugarCollected;
    public static void RaiseWinSequenceSugarCollected(int total) => OnWinSequenceSugarCollected.Tell(total);

    public static event Action? HeroModeHUDActivated;
    public static void RaiseHeroModeHUDActivated() => HeroModeHUDActivated.Tell();

    public static event Action? OnHardCurrencyPurchaseConfirmed;
    public static void RaiseOnHardCurrencyPurchaseConfirmed() => OnHardCurrencyPurchaseConfirmed.Tell();

    public static event Action? OnDesperateBuySucceeded;
    public static void RaiseDesperateBuySucceeded() => OnDesperateBuySucceeded.Tell();

    public static event Action? OnDesperateBuyFailed;
    public static void RaiseDesperateBuyFailed() => OnDesperateBuyFailed.Tell();

    // Lives

    public static event Action? LivesChanged;
    public static void RaiseLivesChanged() => LivesChanged.Tell();

    /// <summary>A friend was sent a life; without a friend, a whole batch has gone out.</summary>
    public static event Action<string?, bool>? LeaderboardSendLife;
    public static void RaiseLeaderboardSendLife(string? playerID, bool playSound) => LeaderboardSendLife.Tell(playerID, playSound);

    public static event Action? ToggleSendLivesAllButton;
    public static void RaiseToggleSendLivesAllButton() => ToggleSendLivesAllButton.Tell();

    public static event Action? OnCommunityLifeRequested;
    public static void RaiseCommunityLifeRequested() => OnCommunityLifeRequested.Tell();

    // Special cases

    private static Action<string>? _levelUnlocked;

    /// <summary>A handler counts once, however often it subscribes.</summary>
    public static event Action<string>? LevelUnlocked
    {
        add => _levelUnlocked = _levelUnlocked - value + value;
        remove => _levelUnlocked -= value;
    }

    public static void RaiseLevelUnlocked(string level) => _levelUnlocked.Tell(level);

    public static event Action<int>? EventStarsUpdated;
    public static void UpdateStarCount(int stars) => EventStarsUpdated.Tell(stars);

    public static event Action<int>? EventFinalCalculatedScore;
    public static void UpdateFinalCalculatedScore(int finalScore) => EventFinalCalculatedScore.Tell(finalScore);

    /// <summary>A gadget has changed nothing and comes back.</summary>
    public static event Action<OrderBoardPowerup>? OnOBPowerupFailedAttempt;
    public static void RaiseOnOBPowerupFailedAttempt(OrderBoardPowerup obPowerup) => OnOBPowerupFailedAttempt.Tell(obPowerup);
}
