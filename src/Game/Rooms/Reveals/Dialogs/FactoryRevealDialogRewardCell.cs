/// <summary>Something that a secret gives.</summary>
public class FactoryRevealDialogRewardCell : ViewModelBase
{
    private ProtoSocketItem? _thing;

    public ProtoLootDrop? Reward { get; private set; }

    public string Icon { get; private set; } = "";

    /// <summary>It is something for a room.</summary>
    public bool Is3DModel => _thing != null;

    public string Get3DModel => _thing?.uiTemplate ?? "";

    public string Amount =>
        Reward == null ? "" : QLoc.T2("Dialogs", Reward.infiniteLife ? "GoldenTicket_HUD_InfiniteLife" : "GoldenTicket_HUD_Amount", "n", Reward.amount);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [var first, ..]) return;
        Reward = first as ProtoLootDrop;
        _thing = string.IsNullOrEmpty(Reward?.currencyItem) ? JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(Reward?.socketItem) : null;
        Icon = _thing?.itemTemplateName ?? Reward?.GetSprite() ?? "";
        NotifyAllPropertiesChanged();
    }
}
