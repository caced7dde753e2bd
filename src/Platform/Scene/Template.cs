namespace Stage;

/// <summary>A path and a function that builds a tree of objects and fills in their fields. See <see cref="Templates"/>.</summary>
public sealed class Template
{
    private readonly Action<SceneObject> _build;
    private SceneObject? _sample;

    /// <summary>One that only its maker knows; those in <see cref="Templates"/> are found by their paths.</summary>
    public Template(string path, Action<SceneObject> build)
    {
        Path = path;
        Name = path[(path.LastIndexOf('/') + 1)..];
        _build = build;
    }

    public string Path { get; }

    public string Name { get; }

    /// <summary>A tree that is never put on the stage, to read a template's own values from.</summary>
    public SceneObject Sample => _sample.OrNull() ?? (_sample = Templates.Build(this, "", null, true));

    /// <summary>A new tree called "Name(Clone)", created and enabled when it is handed out.</summary>
    public SceneObject Copy(SceneObject? parent = null) => Templates.Build(this, Name + "(Clone)", parent, false);

    internal void Fill(SceneObject root) => _build(root);
}
