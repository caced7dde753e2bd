/// <summary>
/// Joins the surfaces of many things into a few large ones, so that a weak machine has less to go through in each frame. As long as nobody switches it on, every
/// thing is drawn by itself.
/// </summary>
public sealed class VJBakeInstanceManager : Manager<VJBakeInstanceManager>
{
    private bool wasAllEnabled;

    public bool EnableAll { get; set; }

    /// <summary>By the numbers of <see cref="VJBakeInstanceCategory"/>. In the first, third and fifth a thing can move without being joined anew.</summary>
    public BakeCategory[] Categories { get; private set; } = [];

    public static VJBakeInstanceManager? GetInstance() => Instance;

    public static void ToggleMeshInstancing()
    {
        if (Instance.OrNull() is { } manager) manager.EnableAll = !manager.EnableAll;
    }

    public BakeCategory GetCategory(int category) => Categories[category];

    public void AddBakeInstance(BakeSourceObject source)
    {
        if (source.Category != null) return;
        source.Category = Categories[(int)source.CategoryType];
        source.Category.Add(source);
    }

    public void RemoveBakeInstance(BakeSourceObject source)
    {
        source.Category?.Remove(source);
        source.Category = null;
    }

    public void RemoveAllBakeInstance(int category)
    {
        Categories[category].IsEnabled = false;
        Categories[category].ShowAll();
    }

    /// <summary>They are joined, but shown one by one until <see cref="revealBake"/>.</summary>
    public void AddAllBakeInstance(int category) => (Categories[category].IsEnabled, Categories[category].IsRebaking) = (true, true);

    public void revealBake(int category) => Categories[category].Reveal();

    protected override void OnCreated()
    {
        base.OnCreated();
        Categories = [.. Enumerable.Range(0, (int)VJBakeInstanceCategory.kCount).Select(number =>
            new BakeCategory((VJBakeInstanceCategory)number, (VJBakeInstanceCategory)number is VJBakeInstanceCategory.Transparent or VJBakeInstanceCategory.Water or VJBakeInstanceCategory.Greyscale))];
    }

    protected override void OnLateFrame()
    {
        if (EnableAll != wasAllEnabled)
        {
            wasAllEnabled = EnableAll;
            foreach (var category in Categories)
            {
                category.IsEnabled = EnableAll;
                if (EnableAll) category.SetDirtyVertices();
                else category.ShowAll();
            }
        }

        foreach (var category in Categories)
            if (category.IsEnabled) category.Update(StageClock.Delta);
    }

    protected override void OnDestroyed()
    {
        foreach (var category in Categories) category.ShowAll();
    }
}
