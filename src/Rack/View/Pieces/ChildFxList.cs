namespace CoreRack;

/// <summary>
/// Effects that carry a piece along. Each new one is put around all that is there, so that whatever it does to itself
/// happens to the picture inside it too; one that leaves hands its contents to whoever is around it.
/// </summary>
public sealed class ChildFxList : RackBehaviour
{
    private List<SceneObject>? _autoDestroyList;
    private SceneObject? _childLeaf;

    /// <summary>The innermost thing: the drawn piece.</summary>
    public SceneObject? ChildLeaf { set => _childLeaf = value; }

    public void PreStart(SceneObject? childLeaf) => _childLeaf = childLeaf;

    /// <summary>The effect ends by destroying itself, and leaves the piece as it is.</summary>
    public T Add<T>() where T : Component, new()
    {
        var node = new SceneObject(typeof(T).FullName!, Object);
        var effect = node.Add<T>();
        AddChildFxNodeComponent(node, true);
        InsertNode(node);
        return effect;
    }

    public SceneObject AddTemplateObject(Template template)
    {
        var node = template.Copy(Object);
        AddChildFxNodeComponent(node, false);
        InsertNode(node);
        return node;
    }

    /// <summary>Null when the pool has none left.</summary>
    public SceneObject? AddFromPool(string poolName)
    {
        if (GameObjectPoolManager.GetGameObject(poolName, true).OrNull() is not { } node) return null;
        node.IsActive = true;
        AddChildFxNodeComponent(node, false)._poolOwner = poolName;
        InsertNode(node);
        return node;
    }

    public T? Find<T>() where T : class => Object.GetBelow<T>();

    public ChildFxNode AddChildFxNodeComponent(SceneObject thing, bool autoDestroy)
    {
        if (autoDestroy) (_autoDestroyList ??= []).Add(thing);
        var node = thing.GetOrAdd<ChildFxNode>();
        node._listOwner = this;
        node._poolOwner = "";
        return node;
    }

    public void InsertNode(SceneObject thing)
    {
        thing.SetParent(Object);
        Xform.Reset(thing);
        for (var i = 0; i < Object.Children.Count; i++)
        {
            var child = Object.Children[i];
            if (child == thing || child != _childLeaf && child.Get<ChildFxNode>() == null) continue;
            child.SetParent(thing);
            i--;
        }
    }

    public void Remove(SceneObject node)
    {
        _autoDestroyList?.Remove(node);
        SaveTheChildren(node);
        node.Destroy();
    }

    public static void SaveTheChildren(SceneObject thing)
    {
        while (thing.Children.Count > 0) thing.Children[0].SetParent(thing.Parent);
    }

    /// <summary>Removes the nodes whose effects are over.</summary>
    public void FrameUpdate()
    {
        if (_autoDestroyList == null) return;
        for (var i = 0; i < _autoDestroyList.Count; i++)
            if (_autoDestroyList[i].Exists() && CountEffects(_autoDestroyList[i]) <= 1) Remove(_autoDestroyList[i--]);
        _autoDestroyList.RemoveAll(static node => !node.Exists());
    }

    private static int CountEffects(SceneObject node)
    {
        var count = 0;
        foreach (var component in node.Components)
            if (component.Exists()) count++;
        return count;
    }
}
