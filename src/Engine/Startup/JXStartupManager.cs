using System.Collections;

/// <summary>
/// Brings the managers up in the order of their dependencies. Each registers its step while it is created; once the
/// content is there, the steps are sorted and started one after the other, as soon as what they need is done.
/// </summary>
public class JXStartupManager : Component
{
    private const string kLogGroup = "JXStartupManager";

    private static JXStartupManager? instance;
    private static List<Action> finishedCallbacks = [];
    private static HashSet<string> runningInitializers = [];
    private static Dictionary<string, Exception> failedInitializers = [];

    private readonly JXInitializerGraph initializerGraph = new();
    private readonly HashSet<object> finishedInitializers = [];
    private bool started;
    private int progressTotal;

    /// <summary>Text key, share of 1, and the replacements in the text: for whoever shows how far it is.</summary>
    public static Action<string, float, object?[]>? LoadingScreenProgressFunc;

    /// <summary>The start-up can't go on: the text names the culprit.</summary>
    public static event Action<string>? Failed;

    /// <summary>"start" and "finish", for whoever counts them.</summary>
    public static event Action<string>? Passed;

    public static bool Finished { get; set; }

    /// <summary>What each step took, in the order in which they ended.</summary>
    public static List<(string Step, TimeSpan Time)> Times { get; private set; } = [];

    /// <summary>In percent; setting it tells the loading screen.</summary>
    public int PercentProgress
    {
        get;
        set
        {
            field = value;
            ReportProgress("StartupProgress", value / 100f, ["percent", value]);
        }
    }

    /// <param name="dependencies">Classes, or single steps, that must be done before.</param>
    public static void AddInitializer(JXInitializerRoutine step, params object?[] dependencies)
    {
        if (!instance.Exists()) instance = new SceneObject(kLogGroup).Add<JXStartupManager>();
        if (instance.started)
            throw new InvalidOperationException(
                "JXStartupManager has already begun PerformStartupSequence.  Consider using an JXInitializerGraph instance if you need it.");
        instance.initializerGraph.AddInitializer(step, dependencies);
    }

    /// <summary>Runs it when all steps are done; at once if they are.</summary>
    public static void CallWhenComplete(Action action)
    {
        if (Finished) action();
        else finishedCallbacks.Add(action);
    }

    public static void ReportProgress(string key, float fraction, object?[] replacements) => LoadingScreenProgressFunc?.Invoke(key, fraction, replacements);

    /// <summary>One line for the log: what is running and what has failed.</summary>
    public static string GetStatusString()
    {
        if (Finished) return "Finished";
        var running = runningInitializers.Count == 0 ? "NoRunningInitializers " : $"Running: {string.Concat(runningInitializers.Select(name => name + " "))}";
        var failed = failedInitializers.Count == 0
            ? "NoFailedInitializers "
            : $"Failed: {string.Concat(failedInitializers.Select(entry => $"{entry.Key} {entry.Value}"))}";
        return running + failed;
    }

    protected override void OnFirstRun() => StartRoutine(PerformStartupSequence());

    protected override void OnDestroyed()
    {
        Finished = false;
        PercentProgress = 0;
        finishedCallbacks = [];
        Times = [];
    }

    private IEnumerator PerformStartupSequence()
    {
        yield return null; // the scene that brings the managers is whole
        started = true;
        PercentProgress = 0;
        Passed.Tell("start");
        if (initializerGraph.TopologicalSort() is not { } order)
        {
            Fail(initializerGraph.Fault!);
            yield break;
        }

        progressTotal = order.Count;
        var next = 0;
        while (true)
        {
            // Only the head is looked at: a step that waits holds back whatever stands behind it.
            for (; next < order.Count && initializerGraph.CanRun(finishedInitializers, order[next]); next++)
            {
                if (order[next] is JXInitializerRoutine step) StartRoutine(RunInitializer(step));
                else Conclude(order[next]);
            }

            if (next == order.Count) break;
            yield return null;
        }

        Finish();
    }

    /// <summary>All steps of a manager, and all they depend on, are done.</summary>
    private void Conclude(object node)
    {
        finishedInitializers.Add(node);
        if (node is Type manager) Call(() => JXEngineNotifications.RaiseManagerDidLoad(manager), $"Somebody who waited for {manager.Name} failed");
    }

    /// <summary>An error of somebody who listens is his own: the start-up goes on.</summary>
    private static void Call(Action callback, string complaint)
    {
        try
        {
            callback();
        }
        catch (Exception error)
        {
            StageLog.Error(complaint, error);
        }
    }

    private void Finish()
    {
        var callbacks = finishedCallbacks;
        finishedCallbacks = [];
        foreach (var callback in callbacks) Call(callback, "A call at the end of the start-up failed");

        Passed.Tell("finish");
        PercentProgress = 100;
        Finished = true;
        foreach (var callback in finishedCallbacks) callback(); // asked for by one of the calls
        finishedCallbacks = [];
    }

    private IEnumerator RunInitializer(JXInitializerRoutine step)
    {
        var name = JXInitializerGraph.NodeName(step);
        var start = JXDateTime.Now;
        runningInitializers.Add(name);
        Exception? failure = null;
        yield return GuardedRoutine.Run(step, error => failure = error);
        if (failure != null)
        {
            failedInitializers[name] = failure;
            Fail($"{name} failed: {failure.Message}", failure);
            yield break;
        }

        Times.Add((name, JXDateTime.Now - start));
        JXGlobals.LogTime($"[Initializer] {name} Time Taken: ", start);
        runningInitializers.Remove(name);
        JXTimers.SetMilestone("complete initializer " + name);
        finishedInitializers.Add(step);
        PercentProgress = progressTotal == 0 ? 0 : finishedInitializers.Count * 100 / progressTotal;
    }

    private static void Fail(string reason, Exception? error = null)
    {
        StageLog.Error("The game can't start. " + reason, error);
        Failed.Tell(reason);
    }
}
