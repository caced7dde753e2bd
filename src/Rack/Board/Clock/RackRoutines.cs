using System.Collections;
using Orvane.Core.CustomCoroutines;
using Orvane.Core.Tasks;
using PendingWaits = LinkedListAllocFree.LinkedList<CoreRack.WaitForFrames>;

namespace CoreRack;

/// <summary>
/// The board's own clock and all that runs on it. It goes on in whole steps, one for each fixed step of the stage; while
/// levels are simulated it takes long steps instead, as many as fit into the frame.
/// </summary>
public sealed class RackRoutines : Component
{
    private const float SimulatorStep = 0.25f;
    private const float LongestCatchUp = 2;

    private static RackRoutines? _instance;
    private static IRoutineAdapter[] _routineAdapters = [new YieldReturnNullAdapter()];
    private static CollectionWithDeferredModifiers<PendingWaits, WaitForFrames> safeWaitForFramesList = new([]);

    /// <summary>The first beat in which one of them may end.</summary>
    private static int _nextDue = int.MaxValue;

    private WaitOneFrame waitOneFrame = new();
    private WaitOneFrame waitOneFrameAlternate = new();
    private float accumTime;

    public Routines Routines { get; set; } = null!;

    /// <summary>What other threads hand to the board; it runs at the beginning of a step.</summary>
    public ManualThreadDispatcher ThreadDispatcher { get; set; } = null!;

    /// <summary>Seconds of all steps so far. It never starts again, not even with a new level.</summary>
    internal float time { get; private set; }

    internal float deltaTime { get; private set; } = SimulatorStep;
    internal int frameCount { get; private set; }

    /// <summary>
    /// Waits of the same length that begin in the same beat end together. It changes within a step: what begins before is counted in it already.
    /// </summary>
    internal static int Beat { get; private set; }

    internal static RackRoutines Instance => _instance!;

    /// <summary>Whether anything waits for the clock.</summary>
    public static bool HasActiveItems() =>
        _instance.Exists() && (_instance.ThreadDispatcher.HasQueuedActions || RackNotifications.HasRackEndOfFrameEvents
            || safeWaitForFramesList.HasItemsOrPendingOperations || _instance.waitOneFrame.HasRoutines || _instance.waitOneFrameAlternate.HasRoutines);

    /// <summary>Runs the routine at once up to its first wait, then on the board's clock.</summary>
    public static CustomRoutine? StartCR(IEnumerator? routine) =>
        routine == null ? null : _instance!.Routines.Begin(routine);

    public static void StopCR(CustomRoutine? routine) => routine?.Stop();

    public static WaitForFrames DoWaitForFrames(int steps) => new(steps);

    /// <summary>One step of the board: all of its logic runs in here.</summary>
    public void ProcessFrame()
    {
        ThreadDispatcher.ProcessQueue();
        RackNotifications.RaiseRackEndOfFrame();
        Beat++;
        ProcessEndOfFrames();
        (waitOneFrame, waitOneFrameAlternate) = (waitOneFrameAlternate, waitOneFrame);
        waitOneFrameAlternate.Finish(waitOneFrame);
        time += deltaTime;
        frameCount++;
    }

    /// <summary>A step of the board alone, without a tick of the stage.</summary>
    public static void StepAlone()
    {
        try
        {
            _instance!.ProcessFrame();
        }
        catch (Exception error)
        {
            StageLog.Error("A step of the board failed.", error);
        }

        _instance!.accumTime = _instance.time;
    }

    internal static void Register(WaitForFrames wait, int due)
    {
        safeWaitForFramesList.Add(wait);
        _nextDue = Math.Min(_nextDue, due);
    }

    internal static void Unregister(WaitForFrames wait) => safeWaitForFramesList.Remove(wait);

    /// <summary>As <see cref="Unregister"/>, while it is being looked at.</summary>
    internal static void Release(WaitForFrames wait) => safeWaitForFramesList.RemoveCurrent(wait);

    internal static WaitOneFrame? NextFrame => _instance.Exists() ? _instance.waitOneFrame : null;

    protected override void OnCreated()
    {
        if (_instance.Exists()) return;
        _instance = this;
        ThreadDispatcher = new ManualThreadDispatcher(true);
        Routines = new Routines(ThreadDispatcher, _routineAdapters);
        Routines.UnhandledException += static (routine, args) =>
        {
            StageLog.Error($"A routine of the board failed and was ended: {args.Stack}", args.Exception);
            if (routine is CustomRoutine { Owner: RackAction action }) action.EndAfterError(); // the board must not wait for it for ever
        };
    }

    protected override void OnFixedStep()
    {
        if (_instance != this || RackPlay.IsSimulating) return;
        deltaTime = StageClock.FixedDelta;
        ProcessFrame();
        accumTime = time; // a simulation that begins now has nothing to wait for
    }

    protected override void OnFrame()
    {
        if (_instance != this || !RackPlay.IsSimulating) return;
        accumTime += Math.Min(StageClock.Delta, LongestCatchUp);
        while (time < accumTime) ProcessFrame();
    }

    /// <summary>In most steps no wait ends, and none is looked at.</summary>
    private static void ProcessEndOfFrames()
    {
        if (Beat < _nextDue) return;
        _nextDue = int.MaxValue;
        foreach (var wait in safeWaitForFramesList.LockList())
        {
            var due = wait.Finish(Beat);
            _nextDue = Math.Min(_nextDue, due); // its routine may have begun another wait
        }

        safeWaitForFramesList.UnlockList();
    }
}
