/// <summary>Which reward a cell shows.</summary>
public class PostLevelWinRewardCellViewModel : ViewModelBase
{
    public enum Reward
    {
        SoftCurrency = 0,
        HardCurrency = 1,
        Sugar = 2,
        HighScore = 3,
        SquadCrown = 4,
        Misc = 5,
    }

    public Reward RewardType { get; private set; }

    /// <summary>The picture of something that is no currency.</summary>
    public string MiscIcon { get; private set; } = "";

    public string Icon => RewardType switch
    {
        Reward.SoftCurrency => "star",
        Reward.HardCurrency or Reward.HighScore => "coin",
        Reward.Sugar => "sugar",
        Reward.SquadCrown => "crown",
        _ => MiscIcon,
    };

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        RewardType = Reward.SoftCurrency;
        base.Initialize(parent, models);
        if (models is not [Reward reward, string icon, ..]) return;
        (RewardType, MiscIcon) = (reward, icon);
        NotifyAllPropertiesChanged();
    }
}
