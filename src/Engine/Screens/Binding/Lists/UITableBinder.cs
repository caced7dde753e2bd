/// <summary>How a table is laid out in a state.</summary>
public class UITableStateBindables
{
    public string state = "";
    public Vector2 padding;
    public Vector3 UITablePosition;
}

public class UITableBinder : StateBinder
{
    public UITableStateBindables[] array = [];
    public Table? _target;

    public UITableBinder() => bindIndex = 0;

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        OnBind();
    }

    protected override void OnBind()
    {
        if (!ReadState(out var state) || !IsNews(state)) return;
        _target = _target.OrNull() ?? Get<Table>();
        if (!_target.Exists()) return;
        if (Array.Find(array, entry => entry.state == state) is { } fit) (_target.Padding, _target.Object.LocalPosition) = (fit.padding, fit.UITablePosition);
        _target.IsEnabled = true;
        _target.RepositionLater();
    }
}
