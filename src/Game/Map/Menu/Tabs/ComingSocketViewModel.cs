/// <summary>A spot whose turn comes later.</summary>
public class ComingSocketViewModel : ViewModelBase
{
    private ProtoSocket? _socket;

    public string Drawing => _socket == null ? "" : HousePictures.DrawingOf(_socket);

    public string Name => _socket == null ? "" : QLoc.T2("Dialogs", _socket.id + "_taskListDescription");

    public string When => QLoc.T2("Dialogs", "TabbedHUD_Task_Later");

    public string Cost => LocaleFormatter.formatNumber(_socket?.costAmount ?? 0);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        _socket = models is [ProtoSocket socket, ..] ? socket : null;
        NotifyAllPropertiesChanged();
    }
}
