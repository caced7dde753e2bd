public static class PrefabUtil
{
    /// <summary>
    /// Puts an object that exists already under a parent: at its centre, unturned, in its own size and on the parent's
    /// layer. Without the one or the other nothing happens.
    /// </summary>
    public static SceneObject? AddPreInstantiatedChild(SceneObject? parent, SceneObject? thing)
    {
        if (!parent.Exists() || !thing.Exists()) return thing;
        thing.SetParent(parent);
        Xform.Reset(thing);
        MoveToLayer(thing, thing.Layer, parent.Layer);
        return thing;
    }

    /// <summary>Whoever below it stood on the same layer goes with it, or its camera would lose sight of them.</summary>
    private static void MoveToLayer(SceneObject thing, int from, int to)
    {
        if (thing.Layer != from) return;
        thing.Layer = to;
        foreach (var child in thing.Children) MoveToLayer(child, from, to);
    }
}
