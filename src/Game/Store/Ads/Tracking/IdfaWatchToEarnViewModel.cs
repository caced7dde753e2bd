/// <summary>The numbers of the offer, as the settings have them.</summary>
public class IdfaWatchToEarnViewModel : ViewModelBase
{
    private string _playersOpted = "";
    private int _coinsCount;

    public string PlayersOpted => _playersOpted;
    public int CoinsCount => _coinsCount;
    public string OthersAllowIt => QLoc.T2("Dialogs", "AdTracking_Others", "players", PlayersOpted);
    public string QuestionAfterOthers => QLoc.T2("Dialogs", "AdTracking_OthersAndYou", "players", PlayersOpted);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        if (!AdTrackerManager.Instance.Exists()) return;
        (_playersOpted, _coinsCount) = (AdTrackerManager.PlayerCount, AdTrackerManager.CoinCount);
        base.Initialize(parent, models);
        NotifyAllPropertiesChanged();
    }
}
