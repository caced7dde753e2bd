public sealed class MeshRendererSortingOrder : Component
{
    public int sortingOrder;
    public bool setChildren;

    protected override void OnFirstRun()
    {
        foreach (var renderer in setChildren ? Object.AllBelow<MeshRenderer>() : Object.All<MeshRenderer>()) renderer.SortingOrder = sortingOrder;
    }
}
