/// <summary>One of the things in a package.</summary>
public class PackageItemViewModel : ViewModelBase
{
    public string Icon { get; private set; } = "";
    public string Label { get; private set; } = "";

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is [KeyValuePair<string, string> item, ..]) (Icon, Label) = item;
        NotifyAllPropertiesChanged();
    }
}
