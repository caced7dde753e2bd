/// <summary>Lets the grid around it close its ranks when the object comes, goes or moves elsewhere.</summary>
public sealed class SmarterUIGridChild : Component
{
    private SmarterUIGrid? _grid;
    private bool _reposition;

    public void RepositionGrid() => _grid.OrNull()?.Reposition();

    protected override void OnFirstRun() => _grid = Object.Parent.OrNull()?.Get<SmarterUIGrid>();

    protected override void OnEnabled() => _reposition = true;

    protected override void OnDisabled() => _grid.OrNull()?.RepositionLater(); // no late frame comes any more

    protected override void OnParentChanged() => _reposition = true;

    protected override void OnLateFrame()
    {
        if (!_reposition) return;
        _reposition = false;
        RepositionGrid();
    }
}
