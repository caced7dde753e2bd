/// <summary>The helpers that can be taken along into a level: which there are, when each opens, what was chosen for the next start.</summary>
public partial class PrelevelPowerupManager : Component
{
    private static PrelevelPowerupManager? _instance;

    /// <summary>Another dialog covers the one before the level (false), or has gone again.</summary>
    public static event Action<bool>? OnPrelevelPowerupBuyDialog;
    public static void EventPrelevelPowerupBuyDialog(bool show) => OnPrelevelPowerupBuyDialog?.Invoke(show);

    public static event Action<string>? EventTriggerAnimator;
    public static void TriggerAnimator(string trigger) => EventTriggerAnimator?.Invoke(trigger);

    public static event Action? EventTryPlayLevel;
    public static void TryPlayLevel() => EventTryPlayLevel?.Invoke();

    public static event Action? EventCloseDialog;
    public static void CloseGTPrelevelDialog() => EventCloseDialog?.Invoke();

    public static PrelevelPowerupManager? Instance => _instance.OrNull();

    public bool FeatureEnabled { get; private set; }

    /// <summary>The first purchase is a present.</summary>
    public bool HasSeenPurchaseFtue { get; set; }

    public int PrelevelPowerUpFtueCount { get; private set; }

    /// <summary>The level that the open dialog is about.</summary>
    public int _cachedLevelNumber { get; private set; }

    public bool QueueEocPrelevelDialog { get; set; }

    public List<string> FtueSteps { get; private set; } = [];
    public Queue<string> FtueStepsQueue { get; } = new();
    public List<string> PrelevelPowerupIdList { get; } = [];
    public List<ProtoPowerup?> PrelevelPowerupList { get; } = [];

    /// <summary>By the power-ups' ids: the level at which each opens for this player.</summary>
    public OrderedDictionary<string, int> LevelUnlockDict { get; } = [];

    /// <summary>Chosen for the next start of a level.</summary>
    public List<string> ActivatedPrelevelPowerupIds { get; } = [];

    public List<string> WatchToEarnPrelevelPowerupIds { get; } = [];

    /// <summary>Not one of those that are chosen before a level.</summary>
    public static bool IsInvalidPrelevelPowerup(string? powerupId) =>
        powerupId is not ("powerup_surprisebox" or "powerup_taffyshower" or "powerup_crossbeam" or "powerup_prelevel_plus3");

    public bool IsEligibleForGranting(string rewardId) => throw new NotImplementedException();

    public static int GetPrelevelPowerupCost(string? powerupId) => throw new NotImplementedException();

    public static int GetCorrectPrelevelPowerupCost(string? powerupId) => throw new NotImplementedException();

    public int PreLevelQuantity(ProtoPowerup powerup, bool isReady = false) => throw new NotImplementedException();

    public static string GetStatPhylum(int levelNumber) => "pre_level";

    public void SetupLevelLoadPrelevelBoosts(LevelLoadParameters lvlParams, ProtoArcadeLevel? level) => throw new NotImplementedException();

    protected override void OnCreated() => _instance = this;
}
