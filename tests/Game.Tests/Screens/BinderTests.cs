using Stage;
using Xunit;

/// <summary>Binders that a screen sets up in detail, on a view model with one value.</summary>
public class BinderTests : DialogTest
{
    private readonly Basket _basket;

    public BinderTests() => _basket = Templates.Build("Basket", static root => root.Add<Basket>(), Screens.Object).Get<Basket>()!;

    /// <summary>Half a sentence would be worse than none.</summary>
    [Theory]
    [InlineData(1500, "PreLevel_GoalMoves", ReplacementType.Number, "1,500 moves")]
    [InlineData(null, "PreLevel_GoalMoves", ReplacementType.Number, "")]
    [InlineData("many", "", ReplacementType.String, "many")]
    [InlineData(3700f, "", ReplacementType.Timer, "1 h 01 min")]
    public void ATextTakesInWhatTheModelKnows(object? value, string key, ReplacementType type, string expected)
    {
        var label = Bind<UILocLabelBinder>(binder =>
        {
            (binder.locPackage, binder.locKey) = ("Dialogs@2", key);
            binder.bindProperties = [new() { replacementKey = "moves", propertyName = nameof(Basket.Value), type = type, timerPartLimit = 2 }];
        }).Object.Get<Label>()!;
        Show(value);
        Assert.Equal(expected, label.Text);
    }

    private SceneObject Part(string name) => _basket.Object.AddChild(name);

    private T Bind<T>(Action<T> fill) where T : Component, new() => Templates.Build("Bound", root =>
    {
        root.Add<Label>();
        root.Add(fill);
    }, _basket.Object).Get<T>()!;

    private void Show(object? value)
    {
        _basket.Value = value;
        _basket.Initialize(null, null);
        _basket.NotifyAllPropertiesChanged();
        Tick();
    }
}

public class Basket : ViewModelBase
{
    public object? Value { get; set; } = false;

    public object?[]? Models { get; private set; }

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        Models = models;
    }
}
