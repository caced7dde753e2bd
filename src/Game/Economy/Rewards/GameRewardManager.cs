using System.Globalization;
/// <summary>Gives the player what a <see cref="GameReward"/> promises, now or later.</summary>
public partial class GameRewardManager : Component, IUserBlobCallbacks2
{
    private readonly OrderedDictionary<SourceType, List<GameReward>> _pendingRewardsDict = [];
    private GameReward? _latestReward;
    private List<GrantedReward> _grantedRewards = [];

    private static GameRewardManager? _instance;

    /// <summary>A reward that had been waiting was handed out.</summary>
    public static event Action<GameReward>? onRewardGranted;

    public static GameRewardManager? Instance => _instance.OrNull();

    public GameReward? GetLatestReward() => _latestReward;

    /// <summary>They are the player's, and what follows from that stands in the same save: whenever the game ends, he has them, and once.</summary>
    public static void Give(IEnumerable<GameReward> rewards, Action? andThen = null) => JXGameManager.SaveTogether(() =>
    {
        foreach (var reward in rewards) Instance.OrNull()?.GrantRewardImmediate(reward);
        andThen?.Invoke();
    });

    /// <summary>False when the player can't get it: because nothing here knows what it is, or its feature isn't there.</summary>
    public bool GrantRewardImmediate(GameReward? reward)
    {
        if (reward == null || reward.Duration < 0) return false; // less than nothing is a slip of whoever wrote it
        if (reward.MaximumGrant > 0 && reward.Quantity > reward.MaximumGrant)
        {
            JXDebugLog.SplunkLog("[GameReward] Clamping reward.", "",
                $"reward={reward.RewardId}&feature={reward.Source}&quantity_found={reward.AmountOrDuration}&max_quantity={reward.MaximumGrant}",
                JXDebugLog.LogLevel.WARNING);
            reward.Quantity = reward.MaximumGrant;
        }

        var isGranted = reward.RewardType switch
        {
            GameRewardType.Powerup => GrantPowerup(reward),
            GameRewardType.Currency => GrantCurrency(reward),
            GameRewardType.UnlimitedLives => GrantUnlimitedLives(reward),
            GameRewardType.Inventory => GrantInventoryItem(reward),
            GameRewardType.Combo => GrantComboReward(reward),
            GameRewardType.InfinitePowerup => GrantInfinitePowerup(reward),
            GameRewardType.SugarMachine => GrantMachine(reward),
            GameRewardType.Sticker => GrantSticker(reward),
            GameRewardType.Other => GrantOther(reward),
            GameRewardType.CXP => GrantExperience(reward),
            GameRewardType.OrderBoardGears => GrantOrderBoardGearReward(reward),
            GameRewardType.LeaguesBooster => LeaguesEventFeatureManager.Instance.OrNull()?.GrantBooster(reward.Extra) == true,
            GameRewardType.LeaguesPoint => GrantLeaguePoints(reward),
            _ => Refuse(reward),
        };
        if (!isGranted) return false;
        _latestReward = reward;
        LogRewardGrant(reward);
        return true;
    }

    public bool GrantPowerup(GameReward reward)
    {
        if (reward.ProtoGameReward?.PowerupId is not { } id || GamePowerupManager.Instance.OrNull()?.GetPowerupDef(id) == null) return false;
        GamePowerupManager.Instance!.GiveFreePowerup(id, reward.Quantity, reward.GetEconomyStatString());
        return true;
    }

    public bool GrantCurrency(GameReward reward) => reward.RewardId switch
    {
        GameReward.REWARD_INV_GOLD => AddCurrency(GameProtoDatabase.GetHardCostCurrencyName(), reward),
        GameReward.REWARD_INV_SUGAR => AddCurrency(JXInventory.SUGAR_ITEM, reward),
        _ => false,
    };

    public bool GrantUnlimitedLives(GameReward reward)
    {
        var hours = reward.Duration / 60;
        if (hours <= 0 || GameLivesManager.Instance.OrNull() is not { } lives) return false;
        lives.ActivateInfiniteLives(hours, false, true, null);
        TrackEconomy(
            reward, reward.Source == SourceType.RUX ? (int)reward.Duration : (int)MathF.Round(hours * 3600), "lives",
            (int)lives.GetCurrentDeviceLives().infiniteLivesDuration);
        return true;
    }

    /// <summary>So many minutes of a machine. If one runs already, it runs so much longer.</summary>
    public static bool GrantMachine(GameReward reward)
    {
        if (SugarMachineManager.Instance.OrNull() is not { } machines
            || !int.TryParse(reward.RewardId?.Split('_')[^1], CultureInfo.InvariantCulture, out var number))
            return false;
        var running = SugarMachineManager.GetMachineId(machines.GetActiveMachineName(false));
        var machine = running is { } active ? (int)active : number - 1;
        var seconds = reward.Quantity * 60L + (running == null ? 0 : machines.GetTimeLeftToFinishProductionForId(machine));
        if (!machines.StartMachine(machine, true, null, seconds)) return false;
        var taxonomy = reward.GetTaxonomy();
        StatManager.TrackCount(
            taxonomy.Kingdom!, taxonomy with { Class = FormattableString.Invariant($"sugar_machine_{number}") }, (int)Math.Min(seconds, int.MaxValue));
        return true;
    }

    public bool GrantInventoryItem(GameReward reward) => reward.RewardId switch
    {
        GameReward.REWARD_INV_GOLDEN_TICKET => AddCurrency("golden_ticket", reward),
        GameReward.REWARD_INV_DAILY_BONUS_PUZZLE_PIECE => AddCurrency("dl_v3_painting_piece", reward),
        GameReward.REWARD_INV_MARZELBAR => GrantMarzelBars(reward),
        _ => false,
    };

    public bool GrantComboReward(GameReward reward)
    {
        var isAnyGranted = false;
        foreach (var part in SplitComboRewards(reward)) isAnyGranted |= GrantRewardImmediate(part);
        return isAnyGranted;
    }

    public bool GrantInfinitePowerup(GameReward reward)
    {
        if (reward.ProtoGameReward?.PowerupId is not { } id
            || !PrelevelPowerupManager.Instance.Exists()
            || GamePowerupManager.Instance.OrNull() is not { } powerups)
            return false;
        powerups.ActivateTimedPowerup(id, reward.Quantity * 60L);
        TrackEconomy(reward, (int)reward.Duration, "powerup", powerups.GetPreLevelPowerUpActiveDuration(id));
        return true;
    }

    public List<GameReward> SplitComboRewards(GameReward fullReward) =>
        fullReward.IsComboReward ? ParseRewards(fullReward.BundledRewards, fullReward.Source, fullReward.CustomTaxonomy, fullReward.SourceCategoryId) : [];

    private static bool GrantSticker(GameReward reward)
    {
        if (reward.Extra is not { Length: > 0 } sticker || StickerFeatureManager.Instance.OrNull() is not { } stickers) return false;
        stickers.GrantProfileSticker(sticker);
        TrackEconomy(reward, 1, nameof(GameRewardType.Sticker), 1);
        return true;
    }

    private static bool GrantOther(GameReward reward)
    {
        if (reward.RewardId != GameReward.REWARD_UNLIMITED_BACKPACKS
            || reward.Duration <= 0
            || AdventureEventFeatureManager.Instance.OrNull() is not { } adventure)
            return false;
        adventure.AddUnlimitedBackpacksTime(reward.Duration);
        const string counted = "backpack_unlimited_lives";
        var (taxonomy, left) = (reward.GetTaxonomy(), adventure.GetUnlimitedBackpacksTimeLeft());
        StatManager.TrackEconomy(left, counted, taxonomy.Kingdom, taxonomy.Phylum, counted, taxonomy.Family, taxonomy.Genus, left, "free_credit");
        return true;
    }

    protected override void OnCreated()
    {
        if (_instance.Exists()) return;
        JXGameManager.Instance.OrNull()?.RegisterComponentForUserBlob(this);
        _instance = this;
        JXEngineNotifications.GameDidLoad += TakeBackWhatIsOver;
    }

    protected override void OnDestroyed()
    {
        if (_instance != this) return;
        _instance = null;
        JXEngineNotifications.GameDidLoad -= TakeBackWhatIsOver;
    }

    /// <summary>For the workshop.</summary>
    private static bool GrantExperience(GameReward reward)
    {
        if (OrderBoardProgressManager.Instance.OrNull() is not { } board) return false;
        board.UpdateCxp(StringUtil.ParseInt(reward.AmountOrDuration, 1));
        return true;
    }

    private static bool GrantOrderBoardGearReward(GameReward reward)
    {
        if (OrderBoardPowerupManager.Instance.OrNull() is not { } gadgets) return false;
        gadgets.AddGears(reward.Quantity);
        return true;
    }

    private static bool GrantLeaguePoints(GameReward reward)
    {
        if (LeaguesEventFeatureManager.Instance.OrNull() is not { } leagues) return false;
        leagues.EventContext.GrantLeaguePoints(reward.Quantity);
        return true;
    }

    private static bool GrantMarzelBars(GameReward reward)
    {
        if (MarzelBarManager.Instance.OrNull() is not { } bars) return false;
        bars.AwardMarzelBar(reward.Quantity, reward.Source, reasonOverride: reward.GetEconomyStatString());
        return true;
    }

    private static bool AddCurrency(string item, GameReward reward)
    {
        if (JXInventoryManager.Instance.OrNull() is not { } inventories) return false;
        inventories.Add(JXInventoryManager.CurrencyInventoryName, item, reward.Quantity, reward.GetEconomyStatString());
        return true;
    }

    private static bool Refuse(GameReward reward)
    {
        JXDebugLog.SplunkLog($"Error granting reward: Unrecognized Reward {reward.RewardId}", JXDebugLog.ErrorType.RewardsManager);
        return false;
    }

    private static void TrackEconomy(GameReward reward, int amount, string currency, int total)
    {
        var taxonomy = reward.GetTaxonomy();
        StatManager.TrackEconomy(amount, currency, taxonomy.Kingdom, taxonomy.Phylum, taxonomy.Class, taxonomy.Family, taxonomy.Genus, total, "free_credit");
    }
}
