/// <summary>Keeps the cells of the tabs, so that a tab that is built anew uses them again.</summary>
public class TabbedCellPoolManager : Component
{
    private readonly Dictionary<string, Template> _cellCardDictionary = [];
    private readonly Dictionary<SceneObject, Template> _cellCards = [];
    private readonly Dictionary<Template, List<SceneObject>> _cellCardPools = [];

    /// <summary>Above the cells that wait.</summary>
    public SceneObject CellCardPool { get; private set; } = null!;

    /// <summary>Templates of one name share a pool, and the first one counts.</summary>
    public SceneObject? GetFromPoolOrCreate(Template? template)
    {
        if (template == null) return null;
        if (!_cellCardDictionary.TryGetValue(template.Name, out var known)) _cellCardDictionary[template.Name] = known = template;
        return GetInstanceFromPoolOrCreate(known);
    }

    public SceneObject? GetInstanceFromPoolOrCreate(Template? template)
    {
        if (template == null) return null;
        SceneObject? cell = null;
        if (_cellCardPools.TryGetValue(template, out var pool) && pool.Count > 0)
        {
            cell = pool[^1];
            pool.RemoveAt(pool.Count - 1);
        }

        if (cell.Exists()) cell.IsActive = true;
        else cell = template.Copy();
        _cellCards[cell] = template;
        return cell;
    }

    /// <summary>It goes below the pool at once, but stays active until the tab is built.</summary>
    public void RecycleToPool(SceneObject cell)
    {
        if (!_cellCards.Remove(cell, out var template)) throw new ArgumentException($"{cell.Path} doesn't come from this pool");
        if (!_cellCardPools.TryGetValue(template, out var pool)) _cellCardPools[template] = pool = [];
        pool.Add(cell);
        cell.SetParent(CellCardPool);
    }

    /// <summary>What the new tab didn't need disappears.</summary>
    public void DeactivateRecycled()
    {
        foreach (var pool in _cellCardPools.Values)
            foreach (var cell in pool)
                if (cell.Exists()) cell.IsActive = false;
    }

    protected override void OnCreated() => CellCardPool = Object;
}
