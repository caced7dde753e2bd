using System.Collections;

/// <summary>
/// Shows a list of the host as cells of the grid or the box beside it: one cell for each element, with a view model that gets the element and its place.
/// </summary>
public partial class UIGridViewModelBinder : UIBinderBase
{
    /// <summary>The cell.</summary>
    public Template? prefabToSpawn;

    public string bindProperty = "";

    /// <summary>0 or more: the element there is itself the list.</summary>
    public int bindIndex = -1;

    /// <summary>An element that is still there keeps its cell.</summary>
    public bool reuseObjects;

    /// <summary>The grid's children are there already; the first element goes to the first child.</summary>
    public bool prePopulatedGrid;

    /// <summary>They are only the places for new cells.</summary>
    public bool childPlaceholders;

    public bool dontBindIfInActive;
    public bool manualBind;

    private Grid? _grid;
    private object?[] currentModels = [];
    private bool _isBinding;
    private bool _isOutdated;

    protected override void HandlePropertyChanged(ViewModelBase sender, string propertyName)
    {
        if (!manualBind && propertyName == bindProperty) OnBind();
    }

    protected override void OnBind()
    {
        if (dontBindIfInActive && !Object.IsActiveInScene) return;
        _isOutdated = true;
        if (_isBinding) return; // a cell that comes may change the list: then all come anew, one after the other
        _isBinding = true;
        try
        {
            while (_isOutdated)
            {
                _isOutdated = false;
                Fill();
            }
        }
        finally
        {
            _isBinding = false;
        }
    }

    private void Fill()
    {
        _grid = _grid.OrNull() ?? Get<Grid>();
        var elements = ReadElements();
        var cells = new SceneObject[elements.Length];
        for (var i = 0; i < elements.Length; i++)
        {
            cells[i] = CellOf(elements[i], i, cells);
            if (cells[i].Get<ViewModelBase>() is not { } model) continue;
            model.Initialize(hostViewModel, [elements[i], i]);
            if (reuseObjects) model.NotifyAllPropertiesChanged();
        }

        if (!prePopulatedGrid) Exchange(cells, elements);
        if (!_grid.Exists()) return;
        _grid.Reposition();
        ScrollAfterBind(elements.Length);
    }

    private object?[] ReadElements()
    {
        if ((!prePopulatedGrid && prefabToSpawn == null) || bindProperty == "" || !_grid.Exists() && Get<Box>() is null) return [];
        var list = Invoke(hostViewModel, bindProperty).Reference as ICollection;
        if (bindIndex >= 0 && list != null)
        {
            object?[] lists = [.. list];
            if (bindIndex >= lists.Length || lists[0] is not ICollection) return [];
            list = lists[bindIndex] as ICollection ?? lists;
        }

        return list == null ? [] : [.. list];
    }

    private SceneObject CellOf(object? element, int i, SceneObject[] taken)
    {
        if (prePopulatedGrid)
        {
            var cell = Object.Children[i];
            if (!childPlaceholders) return cell;
            cell.DestroyChildren();
            return Rename(prefabToSpawn!.Copy(cell), i);
        }

        var old = reuseObjects ? Array.IndexOf(currentModels, element) : -1;
        var isFree = old >= 0 && old < Object.Children.Count && Array.IndexOf(taken, Object.Children[old]) < 0;
        return Rename(isFree ? Object.Children[old] : prefabToSpawn!.Copy(Object), i);
    }

    /// <summary>From now on the new cells stand here, in their order; the old ones that nobody needs any more are gone.</summary>
    private void Exchange(SceneObject[] cells, object?[] elements)
    {
        for (var i = Object.Children.Count - 1; i >= 0; i--)
            if (Array.IndexOf(cells, Object.Children[i]) < 0) Object.Children[i].Destroy();
        for (var i = 0; i < cells.Length; i++) cells[i].SiblingIndex = i;
        currentModels = elements;
    }

    private SceneObject Rename(SceneObject cell, int i)
    {
        cell.Name = FormattableString.Invariant($"{prefabToSpawn?.Name}_{i + 1:00}");
        return cell;
    }
}
