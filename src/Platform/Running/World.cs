namespace Stage;

/// <summary>All that stands on the stage, and the one call that moves it on: <see cref="Tick"/>.</summary>
public static class World
{
    private static List<SceneObject> _roots = [];
    private static List<Component> _firstRuns = [];
    private static List<Component> _fixedSteps = [];
    private static List<Component> _frames = [];
    private static List<Component> _lateFrames = [];
    private static List<Component> _listeners = [];
    private static List<Routine> _routines = [];
    private static List<DelayedCall> _calls = [];
    private static List<SceneNode> _buried = [];
    private static bool _hasLeavers;

    /// <summary>The objects without a parent, in order.</summary>
    public static IReadOnlyList<SceneObject> Roots => _roots;

    /// <summary>At the end of every tick, when the destroyed are gone: the moment to look at the stage from outside.</summary>
    public static event Action? Ticked;

    /// <summary>An object was put on the stage; it is still empty.</summary>
    public static event Action<SceneObject>? Added;

    internal static List<SceneObject> RootList => _roots;

    /// <summary>
    /// Nothing on the stage is new, moves, has been destroyed or waits for its time. Who leaves out a tick then leaves out no more than the frame calls.
    /// </summary>
    public static bool IsAtRest => _firstRuns.Count == 0 && _buried.Count == 0 && _calls.Count == 0 && _routines.Count == 0 && Tweens.Count == 0;

    /// <summary>One sixtieth of a second of the game.</summary>
    public static void Tick()
    {
        MainThread.RunPosted();
        Scenes.Arrive();
        var fixedSteps = StageClock.Advance();
        Input.Advance();
        UiPointer.Advance();
        Gestures.Advance();
        RunFirstRuns();
        for (var i = 0; i < fixedSteps; i++) Run(_fixedSteps, ComponentCalls.FixedStep);
        RunFirstRuns();
        Tweens.Step();
        Run(_frames, ComponentCalls.Frame);
        RunDelayedCalls();
        ContinueRoutines(false);
        Run(_lateFrames, ComponentCalls.LateFrame);
        WidgetUpkeep.Run();
        ContinueRoutines(true);
        Clear();
        Ticked.Tell();
    }

    /// <summary>The first root of that name, or the first object that a path leads to: "Hud/Goals".</summary>
    public static SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var root in _roots)
        {
            if (root.Name != name) continue;
            if (slash < 0) return root;
            if (root.Child(path[(slash + 1)..]) is { } found) return found;
        }

        return null;
    }

    /// <summary>The first component of that type anywhere.</summary>
    public static T? Get<T>(bool evenInactive = false) where T : class
    {
        foreach (var root in _roots)
            if (root.GetBelow<T>(evenInactive) is { } found) return found;
        return null;
    }

    public static List<T> All<T>(bool evenInactive = false) where T : class =>
        [.. _roots.ToArray().SelectMany(root => root.AllBelow<T>(evenInactive))];

    /// <summary>The host says that the window gained or lost the player's attention.</summary>
    public static void ChangeFocus(bool hasFocus)
    {
        if (!hasFocus) Input.ReleaseAll();
        for (var i = 0; i < _listeners.Count; i++)
            if (_listeners[i].IsRunning) Safely(_listeners[i], "focus call", c => c.OnFocus(hasFocus));
    }

    /// <summary>The host says that the window was put away or brought back.</summary>
    public static void ChangePause(bool isPaused)
    {
        if (SoundMixer.Current is { } mixer) mixer.IsPaused = isPaused;
        for (var i = 0; i < _listeners.Count; i++)
            if (_listeners[i].IsRunning) Safely(_listeners[i], "pause call", c => c.OnPause(isPaused));
    }

    /// <summary>Destroys everything, with all last calls made.</summary>
    public static void Close()
    {
        while (_roots.Count > 0) _roots[^1].DestroyNow();
        Clear();
    }

    internal static void Announce(SceneObject added) => Added?.Invoke(added);

    internal static void AddRoot(SceneObject root)
    {
        _roots.Add(root);
        root.Scene = Scenes.Active;
    }

    /// <summary>From now on the component gets the calls that its type answers.</summary>
    internal static void Enlist(Component component)
    {
        var calls = component.Calls;
        if ((calls & ComponentCalls.FirstRun) != 0) _firstRuns.Add(component);
        else component.HasFirstRun = true;
        if ((calls & ComponentCalls.FixedStep) != 0) _fixedSteps.Add(component);
        if ((calls & ComponentCalls.Frame) != 0) _frames.Add(component);
        if ((calls & ComponentCalls.LateFrame) != 0) _lateFrames.Add(component);
        if ((calls & ComponentCalls.Focus) != 0) _listeners.Add(component);
        if ((calls & ComponentCalls.Drawn) != 0) Drawing.Enlist(component);
    }

    internal static void Bury(SceneNode node) => _buried.Add(node);

    internal static Routine Start(Component owner, System.Collections.IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Exists() || !owner.Object.Exists() || !owner.Object.IsActiveInScene)
        {
            StageLog.Warning($"A routine of {owner} was not started: its object is switched off or gone");
            routine.Stop();
            return routine;
        }

        owner.HasStartedRoutines = true;
        _routines.Add(routine);
        routine.Step();
        return routine;
    }

    internal static void StopRoutines(Component owner)
    {
        if (!owner.HasStartedRoutines) return;
        for (var i = 0; i < _routines.Count; i++)
            if (_routines[i].Owner == owner) _routines[i].Stop();
    }

    internal static void CallLater(SceneNode owner, float seconds, Action action, float interval = 0)
    {
        // Who begins with it each time that he is switched on would be called more and more often.
        if (interval > 0)
            foreach (var call in _calls) call.IsCancelled |= call.Interval > 0 && call.Owner == owner && call.Action == action;
        _calls.Add(new DelayedCall(owner, action, interval) { Due = StageClock.ExactNow + seconds });
    }

    internal static void CancelCalls(SceneNode owner, Action? action)
    {
        for (var i = 0; i < _calls.Count; i++)
            if (_calls[i].Owner == owner && (action == null || _calls[i].Action == action)) _calls[i].IsCancelled = true;
    }

    private static void RunFirstRuns()
    {
        if (_firstRuns.Count == 0) return;
        var waiting = 0;
        for (var i = 0; i < _firstRuns.Count; i++) // may grow meanwhile
        {
            var component = _firstRuns[i];
            if (!component.Exists()) continue;
            if (!component.IsRunning)
            {
                _firstRuns[waiting++] = component;
                continue;
            }

            component.HasFirstRun = true;
            Safely(component, "first run", c => c.OnFirstRun());
        }

        _firstRuns.RemoveRange(waiting, _firstRuns.Count - waiting);
    }

    private static void Run(List<Component> components, ComponentCalls call)
    {
        var count = components.Count; // whoever joins now begins with the next tick
        for (var i = 0; i < count; i++)
        {
            var component = components[i];
            if (!component.IsRunning || component.IsGone || !component.HasFirstRun) continue;
            try
            {
                if (call == ComponentCalls.Frame) component.OnFrame();
                else if (call == ComponentCalls.FixedStep) component.OnFixedStep();
                else component.OnLateFrame();
            }
            catch (Exception error)
            {
                StageLog.Error($"{component} failed in its {call}", error);
            }
        }
    }

    private static void RunDelayedCalls()
    {
        var count = _calls.Count;
        for (var i = 0; i < count; i++)
        {
            var call = _calls[i];
            if (call.IsCancelled || !call.Owner.Exists() || StageClock.ExactNow < call.Due - 1e-4) continue;
            if (call.Interval > 0) call.Due += call.Interval;
            else call.IsCancelled = true;
            try { call.Action(); }
            catch (Exception error) { StageLog.Error($"A delayed call of {call.Owner} failed", error); }
        }

        _calls.RemoveAll(static c => c.IsCancelled || !c.Owner.Exists());
    }

    private static void ContinueRoutines(bool atEndOfFrame)
    {
        var count = _routines.Count;
        for (var i = 0; i < count; i++) _routines[i].Continue(atEndOfFrame);
        if (atEndOfFrame) _routines.RemoveAll(static r => r.IsDone);
    }

    /// <summary>Makes the last calls of whatever was destroyed; they may destroy more.</summary>
    private static void Clear()
    {
        for (var i = 0; i < _buried.Count; i++)
        {
            _hasLeavers = true;
            if (_buried[i] is SceneObject thing) thing.Finish();
            else if (_buried[i] is Component component)
            {
                component.Object.Forget(component);
                component.Finish();
            }
        }

        _buried.Clear();
        if (!_hasLeavers) return;
        _hasLeavers = false;
        foreach (var list in (ReadOnlySpan<List<Component>>)[_firstRuns, _fixedSteps, _frames, _lateFrames, _listeners])
            list.RemoveAll(static c => c.IsGone);
        Drawing.ForgetTheGone();
    }

    private static void Safely(Component component, string what, Action<Component> call)
    {
        try { call(component); }
        catch (Exception error) { StageLog.Error($"{component} failed in its {what}", error); }
    }

    private sealed class DelayedCall(SceneNode owner, Action action, float interval)
    {
        public readonly SceneNode Owner = owner;
        public readonly Action Action = action;
        public readonly float Interval = interval;
        public double Due;
        public bool IsCancelled;
    }
}
