/// <summary>
/// Small movements of objects and values over time, in groups that run together and sequences that run one after another.
/// A tween whose object is gone is dropped without a word.
/// </summary>
public sealed partial class QTween : Component
{
    private static List<Node> _running = [];
    private static QTween? _instance;

    /// <summary>What is added to it runs at once, all together. It may grow beyond its first size either way.</summary>
    public static Group CreateGroup(bool grow = false) => new(isRoot: true);

    /// <summary>What is added runs one after another: from the first addition on, or once it is started.</summary>
    public static Sequence CreateSequence(bool autoStart) => new(isRoot: true, autoStart);

    public static void ScaleTo(
        SceneObject thing, Vector3 scale, float time, Ease ease = Ease.Linear, float delay = 0, Action<object?>? end = null, object? endArgument = null) =>
        CreateGroup().Custom(thing, scale, time, static (thing, _) => thing.LocalScale,
            static (thing, from, to, ease, ratio) => thing.LocalScale = Vector3.Lerp((Vector3)from!, (Vector3)to!, EaseFunctionsSet.Apply(ease, ratio)),
            ease, delay, end, endArgument);

    protected override void OnCreated() => _instance = this;

    protected override void OnFrame()
    {
        if (_instance != this) return;
        var count = _running.Count; // whoever joins now begins with the next frame
        for (var i = 0; i < count; i++) _running[i].IsRunning = !_running[i].Step(StageClock.Delta);
        _running.RemoveAll(static node => !node.IsRunning);
    }

    private static void Run(Node node)
    {
        if (node.IsRunning) return;
        node.IsRunning = true;
        _running.Add(node);
        if (_instance.Exists()) return;
        // A board in a test scene has no managers around it.
        var holder = new SceneObject("QTween");
        Scenes.Keep(holder);
        holder.Add<QTween>();
    }
}
