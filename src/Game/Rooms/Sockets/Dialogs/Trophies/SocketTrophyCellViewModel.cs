/// <summary>A trophy spot that the player has.</summary>
public class SocketTrophyCellViewModel : ViewModelBase
{
    private ZoneKeystoneSocketPair _place;

    public string getZoneName => SocketManager.NameOfZone(_place.zoneId);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is [ZoneKeystoneSocketPair place, ..]) _place = place;
        NotifyPropertyChanged(nameof(getZoneName));
    }

    public void Place() => Object.GetAbove<SocketTrophyViewModel>()?.Place(_place.socketId);
}
