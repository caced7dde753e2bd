/// <summary>The colours that a fruit may become, side by side.</summary>
public class TooltipSelectViewModel : ViewModelBase
{
    private const int MostGems = 5;

    public SceneObject? grid;
    public Template? colorChangerCandy;

    private List<string>? _gemsToPoulateList;

    public int EnabledGems => _gemsToPoulateList?.Count ?? 0;

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        // Anything but a list of strings in first place counts as no colours: EnabledGems is 0 and
        // no grid is built.
        _gemsToPoulateList = models is [List<string> colors, ..] ? colors : null;
        if (_gemsToPoulateList != null) ConstructGrid(_gemsToPoulateList.Count, _gemsToPoulateList);
        NotifyAllPropertiesChanged();
    }

    public void ConstructGrid(int size, List<string> validColors)
    {
        // At most five are copied into the grid: 3 colours give 3, and 7 give 5. Each copy gets
        // its colour as its only model.
        foreach (var color in validColors.Take(Math.Min(size, MostGems)))
            if (colorChangerCandy?.Copy(grid) is { } candy) candy.Get<ColorChangerViewModel>()?.Initialize(this, [color]);
    }
}
