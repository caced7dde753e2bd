/// <summary>The card of any reward: its picture, or whatever else stands for it, and how much it is.</summary>
public sealed class GenericRewardViewModel : BaseGameRewardViewModel
{
    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (_reward != null && Object.GetBelow<PictureWidget>(true) is { } picture && GameRewardManager.SetRewardUI(_reward, picture).Exists())
            picture.Picture = null;
        NotifyAllPropertiesChanged();
    }
}
