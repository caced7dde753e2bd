/// <summary>One of the colours that can be chosen.</summary>
public class ColorChangerViewModel : ViewModelBase
{
    private const string Icon = "RackItem_{0}";

    private string? _fruitName;

    public string IconName => Icon.Replace("{0}", _fruitName, StringComparison.Ordinal);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        _fruitName = models is [string name, ..] ? name : null;
        NotifyAllPropertiesChanged();
    }

    public void FruitClick()
    {
        if (!string.IsNullOrEmpty(_fruitName)) GameNotifications.RaiseOnFruitSelected(_fruitName);
    }
}
