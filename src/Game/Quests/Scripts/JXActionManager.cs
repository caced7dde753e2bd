/// <summary>Runs the scripts of the game's data, side by side. None begins before the player has seen the game.</summary>
public class JXActionManager : Component
{
    private readonly List<JXActionSequence> _runningActionSequences = [];
    private readonly List<JXActionSequence> _stepped = [];
    private bool _hasGameLoaded;

    public static JXActionManager? Instance => JXGlobals.GetManager<JXActionManager>();

    /// <summary>While the player is asked whether he wants to leave.</summary>
    public static bool IsPaused => JXHardware.Singleton.HardwareDialogOpen;

    /// <summary>Null when there is nothing to do.</summary>
    public JXActionSequence? Execute(string name, JXProtoAction[]? datas, JXActionSequence? parentSequence)
    {
        if (datas is not { Length: > 0 }) return null;
        var sequence = new JXActionSequence(name, datas, parentSequence);
        if (_hasGameLoaded) sequence.Start();
        _runningActionSequences.Add(sequence);
        return sequence;
    }

    public bool HasActiveSequence(JXActionSequence sequence) => _runningActionSequences.Contains(sequence);

    public void RemoveSequence(JXActionSequence? sequence)
    {
        if (sequence == null) return;
        sequence.ForceComplete();
        RemoveCompletedSequences();
    }

    /// <summary>It ends where it is: what it would still have brought about doesn't happen.</summary>
    public void DropSequence(JXActionSequence sequence)
    {
        sequence.ForceComplete(false);
        RemoveCompletedSequences();
    }

    public void RemoveAllSequences()
    {
        foreach (var sequence in _runningActionSequences.ToArray()) sequence.ForceComplete();
        RemoveCompletedSequences();
    }

    public void RemoveCompletedSequences() => _runningActionSequences.RemoveAll(static sequence => sequence.IsComplete());

    protected override void OnFirstRun() => JXEngineNotifications.MainHudReady += OnMainHudReady;

    protected override void OnFrame()
    {
        if (!_hasGameLoaded || IsPaused) return;
        StepAll(static sequence => sequence.Update());
        RemoveCompletedSequences();
    }

    protected override void OnLateFrame()
    {
        if (_hasGameLoaded && !IsPaused) StepAll(static sequence => sequence.LateUpdate());
    }

    protected override void OnDestroyed() => JXEngineNotifications.MainHudReady -= OnMainHudReady;

    private void OnMainHudReady()
    {
        JXEngineNotifications.MainHudReady -= OnMainHudReady;
        _hasGameLoaded = true;
        foreach (var sequence in _runningActionSequences.ToArray()) sequence.Start();
    }

    /// <summary>A step may begin other scripts, which wait for the next frame, or end some, which are left out.</summary>
    private void StepAll(Action<JXActionSequence> step)
    {
        _stepped.Clear();
        _stepped.AddRange(_runningActionSequences);
        foreach (var sequence in _stepped)
            if (HasActiveSequence(sequence)) step(sequence);
    }
}
