/// <summary>
/// What happens in the game around the board, for whoever wants to know. Handlers run at once, in the order in which they
/// subscribed; an error in one reaches the raiser. Whoever subscribes also unsubscribes when it is destroyed.
/// </summary>
public static partial class GameNotifications
{
    // Level results and progress

    /// <summary>A level was won.</summary>
    public static event Action<ProtoArcadeLevel, int, float>? GameProgress;
    public static void RaiseGameProgress(ProtoArcadeLevel level, int score, float stars) => GameProgress?.Invoke(level, score, stars);

    /// <summary>A level's best star count rose.</summary>
    public static event Action<int, int, int>? StarsEarned;
    public static void RaiseStarsEarned(int newStars, int previousStars, int level) => StarsEarned?.Invoke(newStars, previousStars, level);

    /// <summary>A level was won for the first time.</summary>
    public static event Action<string>? CompletedNewLevel;
    public static void RaiseCompletedNewLevel(string levelName) => CompletedNewLevel?.Invoke(levelName);

    public static event Action<ProtoArcadeLevel, int>? CheckFriendPassedOnMap;
    public static void RaiseCheckFriendPassedOnMap(ProtoArcadeLevel level, int previousScore) => CheckFriendPassedOnMap?.Invoke(level, previousScore);

    public static event Action<string>? MainMenuRefresh;
    public static void RaiseMainMenuRefresh(string reason) => MainMenuRefresh?.Invoke(reason);

    // The running level and its win

    public static event Action? PreGameStinger;
    public static void RaisePreGameStinger() => PreGameStinger?.Invoke();

    public static event Action? BonusModeStarted;
    public static void RaiseBonusModeStarted() => BonusModeStarted?.Invoke();

    public static event Action? BonusModeEnded;
    public static void RaiseBonusModeEnded() => BonusModeEnded?.Invoke();

    public static event Action? LumaraModeStarted;
    public static void RaiseLumaraModeStarted() => LumaraModeStarted?.Invoke();

    public static event Action? LumaraModeEnded;
    public static void RaiseLumaraModeEnded() => LumaraModeEnded?.Invoke();

    public static event Action? LegendMeterFull;
    public static void RaiseLegendMeterFull() => LegendMeterFull?.Invoke();

    public static event Action? IncomingPlump;
    public static void RaiseIncomingPlump() => IncomingPlump?.Invoke();

    public static event Action? OnBannerReady;
    public static void RaiseBannerReady() => OnBannerReady?.Invoke();

    public static event Action? OnBannerPhaseOneDone;
    public static void RaiseBannerPhaseOneDone() => OnBannerPhaseOneDone?.Invoke();

    public static event Action? OnBannerFullyDone;
    public static void RaiseBannerFullyDone() => OnBannerFullyDone?.Invoke();

    /// <summary>The hard currency counted so far.</summary>
    public static event Action<int>? OnWinSequenceHCCollected;
    public static void RaiseWinSequenceHCCollected(int total) => OnWinSequenceHCCollected?.Invoke(total);

    /// <summary>The sugar bags counted so far.</summary>
    public static event Action<int>? OnWinSequenceSugarCollected;
    public static void RaiseWinSequenceSugarCollected(int total) => OnWinSequenceSugarCollected?.Invoke(total);

    public static event Action? HeroModeHUDActivated;
    public static void RaiseHeroModeHUDActivated() => HeroModeHUDActivated?.Invoke();

    public static event Action? OnHardCurrencyPurchaseConfirmed;
    public static void RaiseOnHardCurrencyPurchaseConfirmed() => OnHardCurrencyPurchaseConfirmed?.Invoke();

    public static event Action? OnDesperateBuySucceeded;
    public static void RaiseDesperateBuySucceeded() => OnDesperateBuySucceeded?.Invoke();

    public static event Action? OnDesperateBuyFailed;
    public static void RaiseDesperateBuyFailed() => OnDesperateBuyFailed?.Invoke();

    // Lives

    public static event Action? LivesChanged;
    public static void RaiseLivesChanged() => LivesChanged?.Invoke();

    /// <summary>A friend was sent a life; without a friend, a whole batch has gone out.</summary>
    public static event Action<string?, bool>? LeaderboardSendLife;
    public static void RaiseLeaderboardSendLife(string? playerID, bool playSound) => LeaderboardSendLife?.Invoke(playerID, playSound);

    public static event Action? ToggleSendLivesAllButton;
    public static void RaiseToggleSendLivesAllButton() => ToggleSendLivesAllButton?.Invoke();

    public static event Action? OnCommunityLifeRequested;
    public static void RaiseCommunityLifeRequested() => OnCommunityLifeRequested?.Invoke();

    // Special cases

    private static Action<string>? _levelUnlocked;

    /// <summary>A handler counts once, however often it subscribes.</summary>
    public static event Action<string>? LevelUnlocked
    {
        add => _levelUnlocked = _levelUnlocked - value + value;
        remove => _levelUnlocked -= value;
    }

    public static void RaiseLevelUnlocked(string level) => _levelUnlocked?.Invoke(level);

    public static event Action<int>? EventStarsUpdated;
    public static void UpdateStarCount(int stars) => EventStarsUpdated?.Invoke(stars);

    public static event Action<int>? EventFinalCalculatedScore;
    public static void UpdateFinalCalculatedScore(int finalScore) => EventFinalCalculatedScore?.Invoke(finalScore);
}
