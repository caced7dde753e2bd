/// <summary>What a reward's card shows.</summary>
public class BaseGameRewardViewModel : ViewModelBase
{
    protected GameReward? _reward;

    public SceneObject? AmountLabel;

    public string Icon => _reward?.IconName ?? "";

    public string Amount => _reward?.GetAmountOrDurationText() ?? "";

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        if (models is [ViewModelParams { Reward: var reward }, ..])
        {
            _reward = reward;
            if (string.IsNullOrEmpty(reward.AmountOrDuration)) reward.AmountOrDuration = "1";
        }

        base.Initialize(parent, models);
    }

    public void ShowAmountLabel()
    {
        if (AmountLabel.Exists()) AmountLabel.IsActive = true;
    }

    public class ViewModelParams(GameReward reward)
    {
        public GameReward Reward { get; } = reward;
    }
}
