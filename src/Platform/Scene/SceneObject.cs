#pragma warning disable STAGE001 // the stage itself asks whether there is a parent at all: a destroyed child still has its place
namespace Stage;

/// <summary>
/// A thing on the stage: a name, a place, ordered children, and the components that make it something. An object below
/// a switched-off parent is not active, whatever its own switch says.
/// </summary>
public sealed partial class SceneObject : SceneNode
{
    private readonly List<Component> _components = new(2);
    private readonly List<SceneObject> _children = new(0);
    private bool _active = true;
    private bool _isAwake;

    /// <summary>An object made while a template is being built wakes with the whole tree, any other one at once.</summary>
    public SceneObject(string name = "", SceneObject? parent = null)
    {
        Name = name;
        if (parent.Exists())
        {
            Parent = parent;
            parent._children.Add(this);
            Layer = parent.Layer;
        }
        else
        {
            World.AddRoot(this);
        }

        IsActiveInScene = Parent == null || Parent.IsActiveInScene;
        _isAwake = !Templates.IsBuilding;
        World.Announce(this);
    }

    public string Name { get; set; }

    /// <summary>What cameras and ray tests choose by; see <see cref="Layers"/>. A new child starts with its parent's.</summary>
    public int Layer { get; set; }

    public SceneObject? Parent { get; private set; }

    /// <summary>In their order; the destroyed are no longer among them, so walk backwards while destroying.</summary>
    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    /// <summary>The scene to which a root belongs; a child belongs where its root does.</summary>
    public string Scene { get; internal set; } = "";

    /// <summary>Its own switch.</summary>
    public bool IsActive
    {
        get => _active;
        set
        {
            if (_active == value || IsGone) return;
            _active = value;
            if (_isAwake) UpdateActive();
        }
    }

    /// <summary>Its own switch and those of all its parents.</summary>
    public bool IsActiveInScene { get; private set; }

    /// <summary>Where it stands, for messages: "Map/Hud/Play".</summary>
    public string Path => Parent == null ? Name : Parent.Path + "/" + Name;

    /// <summary>Its place among its siblings; a larger number than there are puts it last.</summary>
    public int SiblingIndex
    {
        get => Parent == null ? World.RootList.IndexOf(this) : Parent._children.IndexOf(this);
        set
        {
            var siblings = Parent == null ? World.RootList : Parent._children;
            if (!siblings.Remove(this)) return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    /// <summary>Adds a component whose fields are set before it is created.</summary>
    public T Add<T>(Action<T> fill) where T : Component, new()
    {
        var component = new T { Object = this };
        fill(component);
        return (T)Add(component);
    }

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    public Component Add(Component component)
    {
        component.Object = this;
        _components.Add(component);
        if (_isAwake && IsActiveInScene && !Templates.IsBuilding)
        {
            component.Create();
            component.UpdateRunning();
        }

        return component;
    }

    /// <summary>An empty child; with a builder, the child as it has filled it.</summary>
    public SceneObject AddChild(string name, Action<SceneObject>? build = null)
    {
        var child = new SceneObject(name, this);
        build?.Invoke(child);
        return child;
    }

    /// <summary>Moves it under another parent (or to the top), keeping either its place in the world or its local values.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (IsGone) return;
        if (parent.Exists() && parent.IsBelow(this)) throw new ArgumentException($"{parent.Path} stands below {Path} and can't become its parent");
        var (position, rotation, scale) = keepWorldPlace ? (Position, Rotation, WorldScale) : default;
        (Parent == null ? World.RootList : Parent._children).Remove(this);
        Parent = parent.OrNull();
        if (Parent == null) World.AddRoot(this);
        else Parent._children.Add(this);
        MarkMoved();
        if (keepWorldPlace)
        {
            Position = position;
            Rotation = rotation;
            WorldScale = scale;
        }

        if (!_isAwake) return;
        UpdateActive();
        AnnounceParent();
    }

    public bool IsBelow(SceneObject other)
    {
        for (SceneObject? o = this; o != null; o = o.Parent)
            if (o == other) return true;
        return false;
    }

    public override void Destroy()
    {
        if (IsGone) return;
        Leave();
        World.Bury(this);
    }

    public override void DestroyNow()
    {
        if (IsGone) return;
        Leave();
        Finish();
    }

    public void DestroyChildren()
    {
        for (var i = _children.Count - 1; i >= 0; i--) _children[i].Destroy();
    }

    /// <summary>Destroys all that it carries, the last first. It stays itself, and can be filled anew.</summary>
    public void Empty()
    {
        for (var i = _components.Count - 1; i >= 0; i--) _components[i].Destroy();
        DestroyChildren();
    }

    public override string ToString() => Path;

    internal void Forget(Component component) => _components.Remove(component);

    /// <summary>Creates and enables what a template built, parents first.</summary>
    internal void Wake()
    {
        _isAwake = true;
        IsActiveInScene = _active && (Parent == null || Parent.IsActiveInScene);
        if (IsActiveInScene)
        {
            for (var i = 0; i < _components.Count; i++) _components[i].Create();
            for (var i = 0; i < _components.Count; i++) _components[i].UpdateRunning();
        }

        for (var i = 0; i < _children.Count; i++) _children[i].Wake();
    }

    internal void Finish()
    {
        for (var i = _components.Count - 1; i >= 0; i--) _components[i].Finish();
        for (var i = _children.Count - 1; i >= 0; i--) _children[i].Finish();
        IsActiveInScene = false;
    }

    private void Leave()
    {
        (Parent == null ? World.RootList : Parent._children).RemoveSame(this);
        MarkGone();
    }

    private void MarkGone()
    {
        IsGone = true;
        foreach (var component in _components) component.MarkGone();
        foreach (var child in _children) child.MarkGone();
    }

    private void AnnounceParent()
    {
        for (var i = 0; i < _components.Count; i++)
            if (_components[i].IsRunning) _components[i].OnParentChanged();
        for (var i = 0; i < _children.Count; i++) _children[i].AnnounceParent();
    }

    private void UpdateActive()
    {
        var active = _active && (Parent == null || Parent.IsActiveInScene);
        if (active == IsActiveInScene) return;
        IsActiveInScene = active;
        if (active)
            for (var i = 0; i < _components.Count; i++) _components[i].Create();
        for (var i = 0; i < _components.Count; i++)
        {
            if (!active) World.StopRoutines(_components[i]);
            _components[i].UpdateRunning();
        }

        for (var i = 0; i < _children.Count; i++) _children[i].UpdateActive();
    }
}
