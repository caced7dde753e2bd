/// <summary>How the data gives a reward of the maker's games: what it is and how much of it, the <see cref="CrossGameManager"/> knows.</summary>
public partial class PrizeWheelState
{
    private const string Kingdom = "game_grant";

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        Register("grantCurrencyReward", static (games, type) =>
        {
            if (games.RewardAmount < 1 || string.IsNullOrEmpty(type?.currency)) return false;
            JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, type.currency, games.RewardAmount,
                StatManager.econReasonField(Kingdom, games.RewardReason, null, games.RewardDonorGame, null));
            return true;
        });
        Register("grantPowerupReward", static (games, type) =>
        {
            if (games.RewardAmount < 1 || string.IsNullOrEmpty(type?.powerup)) return false;
            GamePowerupManager.Instance.OrNull()?.GiveFreePowerup(
                type.powerup, games.RewardAmount, StatManager.econReasonField(Kingdom, games.RewardReason, type.powerup, games.RewardDonorGame, null));
            return true;
        });
        Register("grantLivesReward", static (games, _) =>
        {
            if (games.RewardAmount < 1 || GameLivesManager.Instance.OrNull() is not { } lives) return false;
            lives.AddLives(games.RewardAmount);
            StatManager.TrackCount("life", "earn", Kingdom, games.RewardReason, "", games.RewardDonorGame, games.RewardAmount);
            return true;
        });
        Register("grantStarterPack", static (_, _) =>
        {
            foreach (var (item, count) in (ReadOnlySpan<(string, int)>)
                [
                    (GameProtoDatabase.GetSoftCostCurrencyName(), 250), (GameProtoDatabase.GetHardCostCurrencyName(), HARD_CURRENCY_COUNT),
                    ("heart", 0), ("shovel", 1), ("wheelbarrow", 0)])
                new BriselReward(CrossGameManager.APP_KEY, "", item, count).GrantLocalReward();
            return true;
        });
    }

    private static void Register(string name, Func<CrossGameManager, ProtoRewardType?, bool> grant) => ProtoExpression.RegisterFunction(name, null,
        (_, arguments) =>
        {
            ProtoExpression.CheckArgCount(name, arguments);
            return ProtoExpression.ToObject(
                CrossGameManager.Instance.OrNull() is { } games && grant(games, JXProtoDatabase.GetDataByTypeAndId<ProtoRewardType>(games.RewardString)));
        });
}
