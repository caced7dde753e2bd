namespace Stage;

/// <summary>A scene on its way. A routine can wait for it.</summary>
public sealed class SceneLoad(string scene, bool isBeside) : Wait
{
    public string Scene { get; } = scene;
    public bool IsDone { get; internal set; }
    public Exception? Error { get; internal set; }
    public float Progress => IsDone ? 1 : 0;

    internal bool IsBeside { get; } = isBeside;
    protected internal override bool IsOver => IsDone;
}
