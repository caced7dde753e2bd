/// <summary>How a table is laid out in a state.</summary>
public class UITableStateBindables
{
    public string state = "";
    public Vector2 padding;
    public Vector3 UITablePosition;
}

/// <summary>
/// Lays out a table to fit the host's state: picks the entry named like the state, applies its
/// padding and position, then switches the table on and has it reposition.
/// </summary>
public class UITableBinder : UIBinderBase
{
    public string stateProperty = "";
    public int bindIndex;
    public bool bindOnNoStateChange;
    public UITableStateBindables[] array = [];
    public Table? _target;

    private string lastState = "";

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        OnBind();
    }

    protected override void HandlePropertyChanged(ViewModelBase sender, string propertyName)
    {
        if (propertyName == stateProperty) OnBind();
    }

    protected override void OnBind()
    {
        var value = GetPropertyValue(stateProperty, bindIndex);
        if (value.IsNone) return;
        var state = value.ToString();
        // On the first bind lastState is still empty, so the layout is applied whatever the state.
        // Later the same state again is dropped, unless bindOnNoStateChange asks for it.
        if (!bindOnNoStateChange && lastState != "" && state == lastState) return;
        lastState = state;
        _target = _target.OrNull() ?? Get<Table>();
        if (!_target.Exists()) return;
        // Without an entry for the state, padding and position stay as they were, yet the table is
        // still enabled and repositioned.
        if (Array.Find(array, entry => entry.state == state) is { } fit) (_target.Padding, _target.Object.LocalPosition) = (fit.padding, fit.UITablePosition);
        _target.IsEnabled = true;
        _target.RepositionLater();
    }
}
