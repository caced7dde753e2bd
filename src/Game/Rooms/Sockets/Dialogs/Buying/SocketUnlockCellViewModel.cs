/// <summary>A stage of a spot that is furnished little by little; the last cell counts them.</summary>
public class SocketUnlockCellViewModel : ViewModelBase
{
    private ProtoSocket? _socket;
    private SocketUnlockViewModel? parentViewModel;

    public bool IsCounter { get; private set; }

    public bool Purchased => _socket?.InState(ProtoSocket.ESocketState.Purchased, false) ?? false;

    /// <summary>A stage that is still to be built.</summary>
    public bool IsToCome => !IsCounter && !Purchased;

    public string Count => IsCounter ? QLoc.T2("Dialogs", "SocketSpot_PurchaseCounter", "wallet", StageId, "cost", TotalStages) : "";

    public int TotalStages => parentViewModel.OrNull()?.totalStages ?? 0;

    public int StageId => parentViewModel.OrNull()?.stageId ?? 0;

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [var first, _]) return;
        (_socket, IsCounter, parentViewModel) = (first as ProtoSocket, first == null, parent as SocketUnlockViewModel);
        NotifyAllPropertiesChanged();
    }
}
