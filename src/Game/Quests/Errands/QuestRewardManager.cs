using System.Globalization;

/// <summary>Pays what a finished quest has promised.</summary>
public sealed class QuestRewardManager : Component
{
    private const int MinutesInHour = 60;

    public static ProtoQuestReward? GetReward(string questId) => JXQuestManager.Instance.OrNull()?.GetQuest(questId)?.rewards.FirstOrDefault();

    /// <summary>The same as other presents, which know where they are counted.</summary>
    public static GameReward Describe(ProtoQuestReward reward) =>
        (reward.type == ProtoQuestRewardType.LivesPackage
            ? GameReward.Create(GameReward.REWARD_UNLIMITED_LIVES, reward.amount * MinutesInHour)
            : GameReward.OfItem(reward.item, reward.amount))
        ?? new() { RewardId = reward.item, Quantity = reward.amount };

    public void OnGrantRewards(ProtoQuest quest, ProtoQuestReward[] rewards)
    {
        if (JXQuestManager.Instance.OrNull() is not { } quests || rewards.Length == 0) return;
        var place = quests.GetQuestsInChain(quest).IndexOf(quest).ToString(CultureInfo.InvariantCulture);
        var level = GameProgressManager.GetLastUnlockedLevelName();
        JXGameManager.SaveTogether(() =>
        {
            foreach (var reward in rewards) Grant(reward, place, level);
        });
    }

    protected override void OnFirstRun() => JXQuestManager.RewardGrant += OnGrantRewards;

    protected override void OnDestroyed() => JXQuestManager.RewardGrant -= OnGrantRewards;

    private static void Grant(ProtoQuestReward reward, string place, string level)
    {
        switch (reward.type)
        {
            case ProtoQuestRewardType.Currency:
                JXInventoryManager.Instance.OrNull()?.Add(
                    JXInventoryManager.CurrencyInventoryName, reward.item!, reward.amount,
                    StatManager.econReasonField("game_grant", "event_reward", place, null, level));
                break;
            case ProtoQuestRewardType.Powerup:
                GamePowerupManager.Instance.OrNull()?.AwardPowerup(
                    reward.item, reward.amount, StatManager.econReasonField("game_grant", "event_reward", place, reward.item, level));
                break;
            case ProtoQuestRewardType.LivesPackage when JXProtoDatabase.GetDataByTypeAndId<ProtoLivesPackage>(reward.item) != null:
                GameLivesManager.Instance.OrNull()?.ActivateInfiniteLives(reward.amount, false, true, null);
                break;
        }
    }
}
