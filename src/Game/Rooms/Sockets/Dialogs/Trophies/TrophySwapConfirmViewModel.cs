public class TrophySwapConfirmViewModel : ViewModelBase
{
    public string ZoneFromName { get; private set; } = "";

    public string ZoneToName { get; private set; } = "";

    public string Question => QLoc.T2("Dialogs", "TrophySwap_Text", "from", ZoneFromName, "to", ZoneToName);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is [string from, string to, ..]) (ZoneFromName, ZoneToName) = (from, to);
        NotifyAllPropertiesChanged();
    }
}
