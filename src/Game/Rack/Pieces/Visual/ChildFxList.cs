namespace CoreRack;

/// <summary>
/// Effects that move a piece's picture. Each new one is put around all the others, so that what it does to itself it does
/// to them: visual, newest, oldest, picture. One that goes leaves the rest in place.
/// </summary>
public sealed class ChildFxList : RackBehaviour
{
    private List<SceneObject>? _autoDestroyList;

    /// <summary>The innermost: the drawn piece.</summary>
    public SceneObject? ChildLeaf { private get; set; }

    public void PreStart(SceneObject? childLeaf) => ChildLeaf = childLeaf;

    /// <summary>An effect that goes by itself: it destroys its component when it is done.</summary>
    public T Add<T>() where T : Component, new()
    {
        var node = new SceneObject(typeof(T).FullName!);
        var effect = node.Add<T>();
        AddChildFxNodeComponent(node, true);
        InsertNode(node);
        return effect;
    }

    public SceneObject AddTemplateObject(Template template)
    {
        var node = template.Copy();
        AddChildFxNodeComponent(node, false);
        InsertNode(node);
        return node;
    }

    public SceneObject? AddFromPool(string poolName)
    {
        if (ObjectPoolManager.GetObject(poolName, true).OrNull() is not { } node) return null;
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

    /// <summary>Other things on the visual, such as frost and marks, stay where they are.</summary>
    public void InsertNode(SceneObject thing)
    {
        thing.SetParent(Object);
        Xform.Reset(thing);
        for (var i = 0; i < Object.Children.Count; i++)
        {
            var child = Object.Children[i];
            if (child == thing || (child != ChildLeaf && child.Get<ChildFxNode>() == null)) continue;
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

    /// <summary>Lifts what it carries to where it stands itself.</summary>
    public static void SaveTheChildren(SceneObject thing)
    {
        while (thing.Children.Count > 0) thing.Children[0].SetParent(thing.Parent);
    }

    public void FrameUpdate()
    {
        if (_autoDestroyList == null) return;
        for (var i = _autoDestroyList.Count - 1; i >= 0; i--)
        {
            var node = _autoDestroyList[i];
            if (!node.Exists()) _autoDestroyList.RemoveAt(i);
            else if (node.All<Component>().Count() <= 1) Remove(node);
        }
    }
}
