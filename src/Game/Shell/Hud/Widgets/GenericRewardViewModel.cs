/// <summary>The card of any reward: its picture.</summary>
public sealed class GenericRewardViewModel : BaseGameRewardViewModel
{
    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (_reward != null && Get<PictureWidget>() is { } picture)
        {
            var (width, height) = (picture.Width, picture.Height);
            if (!GameRewardManager.SetRewardUI(_reward, picture).Exists())
            {
                picture.MakePixelPerfect();
                UIHelper.ScaleToSize(picture, (int)height, (int)width);
            }
        }

        NotifyAllPropertiesChanged();
    }
}
