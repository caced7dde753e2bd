namespace CoreRack;

/// <summary>Gives up the drawing order that a template brings along: on the board only the depth counts.</summary>
public sealed class RackDepthSetter : RackBehaviour
{
    /// <summary>Tenths of a unit by which it moves back.</summary>
    public int offset;

    public bool setChildren;

    public List<SceneObject> childrenDepth = [];

    protected override void OnFirstRun()
    {
        SetSortingOrder(Object);
        foreach (var child in childrenDepth)
            if (child.Exists()) SetSortingOrder(child);
    }

    private void SetSortingOrder(SceneObject thing)
    {
        thing.LocalPosition += new Vector3(0, 0, offset / 10f);
        Reset(thing);
        if (!setChildren) return;
        foreach (var child in thing.Children) Reset(child);
    }

    private static void Reset(SceneObject thing)
    {
        if (thing.Get<Renderer>() is { } renderer) renderer.SortingOrder = 0;
    }
}
