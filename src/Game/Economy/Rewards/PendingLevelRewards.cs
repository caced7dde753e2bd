/// <summary>What a won level pays out, from the moment the win is decided until it is in the player's purse.</summary>
public class PendingLevelRewards
{
    public static PendingLevelRewards? Instance => GameProgressManager.Instance.OrNull()?.pendingLevelRewards;

    /// <summary>The player skipped the bonus round after the win.</summary>
    public static bool HeroModeSkipped { get; set; }

    public bool dooberingInProgress { get; private set; }
    public string? levelName { get; set; }
    public bool newLevelCompleted { get; set; }
    public int levelAttempt { get; set; }
    public int softCurrencyAmount { get; set; }
    public int hardCurrencyAmount { get; set; }
    public int sugarCurrencyAmount { get; set; }
    public int hardCurrencyHighScoreAmount { get; set; }
    public int SquadsCrownPoints { get; set; }
    public int softCurrencyAmountGranted { get; set; }
    public int hardCurrencyAmountGranted { get; set; }
    public int sugarCurrencyAmountGranted { get; set; }
    public int hardCurrencyHighScoreAmountGranted { get; set; }
    public int SquadsCurrencyAmountGranted { get; set; }

    public bool HasRewardsToGrant => throw new NotImplementedException();
    public void SetRewards(string levelName, bool newLevelCompleted) => throw new NotImplementedException();
    public List<JXDoober.DooberInfo> GetRewards() => throw new NotImplementedException();
    public JXDoober.DooberInfo? GetReward(string id) => throw new NotImplementedException();
    public void GrantReward(string rewardId) => throw new NotImplementedException();
    public void RemoveReward(string rewardId) => throw new NotImplementedException();
    public void GrantRewards(bool deferBlobSave = false) => throw new NotImplementedException();
    public void ResetRewards() => throw new NotImplementedException();
}
