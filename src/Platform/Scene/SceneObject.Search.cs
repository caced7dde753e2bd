namespace Stage;

/// <summary>Looking things up. Whatever is destroyed is never found.</summary>
public sealed partial class SceneObject
{
    /// <summary>The first component of that type here.</summary>
    public T? Get<T>() where T : class
    {
        for (var i = 0; i < _components.Count; i++)
            if (_components[i] is T match && !_components[i].IsGone) return match;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in _components)
            if (type.IsInstanceOfType(component) && !component.IsGone) return component;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The nearest of that type here or above, also while both are going: what takes leave must find to whom it belonged.</summary>
    public T? GetOwner<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T match) return match;
        return ReferenceEquals(Parent, null) ? null : Parent.GetOwner<T>();
    }

    /// <summary>All of that type here, in the order of their adding.</summary>
    public IEnumerable<T> All<T>() where T : class => _components.Where(c => !c.IsGone).OfType<T>();

    /// <summary>The first here or below, depth first; switched-off objects are passed over unless asked for.</summary>
    public T? GetBelow<T>(bool evenInactive = false) where T : class
    {
        if (!evenInactive && !IsActiveInScene) return null;
        if (Get<T>() is { } here) return here;
        foreach (var child in _children)
            if (child.GetBelow<T>(evenInactive) is { } found) return found;
        return null;
    }

    /// <summary>All here and below, depth first.</summary>
    public List<T> AllBelow<T>(bool evenInactive = false) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, evenInactive);
        return found;
    }

    /// <summary>The nearest here or above.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var o = this; o.Exists(); o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>A direct child by its name, or one further below by its path: "Frame/Title".</summary>
    public SceneObject? Child(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in _children)
            if (child.Name == name) return slash < 0 ? child : child.Child(path[(slash + 1)..]);
        return null;
    }

    /// <summary>This object or the first below it with that name, depth first.</summary>
    public SceneObject? Find(string name)
    {
        if (Name == name) return this;
        foreach (var child in _children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in _children) child.SetLayerBelow(layer);
    }

    private void CollectBelow<T>(List<T> found, bool evenInactive) where T : class
    {
        if (!evenInactive && !IsActiveInScene) return;
        foreach (var component in _components)
            if (component is T match && !component.IsGone) found.Add(match);
        foreach (var child in _children) child.CollectBelow(found, evenInactive);
    }
}
