/// <summary>Things that happen on the map at their time, one after another. All of them go by the same clock.</summary>
public sealed class MapTimeTriggerAnimator : Component
{
    public readonly record struct TimeTrigger(float triggerTime, string trigger);

    /// <summary>Seconds. The scenes of the map let it run.</summary>
    public static float TwisterGameTimer { get; set; }

    public Animator? Animator;

    /// <summary>The earliest first.</summary>
    public TimeTrigger[] TriggerList = [];

    private float _nextTriggerTime;
    private int _currentTriggerIndex;

    /// <summary>The last one whose time has come; the first one if there is none.</summary>
    public int GetTriggerIndex(float time)
    {
        var index = 0;
        while (index < TriggerList.Length && TriggerList[index].triggerTime < time) index++;
        return Math.Max(0, index - 1);
    }

    protected override void OnCreated()
    {
        if (!IsReady) return;
        _currentTriggerIndex = GetTriggerIndex(TwisterGameTimer);
        Animator!.SetTrigger(TriggerList[_currentTriggerIndex].trigger);
        _nextTriggerTime = TriggerList[_currentTriggerIndex].triggerTime;
    }

    protected override void OnFrame()
    {
        if (!IsReady || _currentTriggerIndex >= TriggerList.Length || TwisterGameTimer <= _nextTriggerTime) return;
        Animator!.SetTrigger(TriggerList[_currentTriggerIndex].trigger);
        if (++_currentTriggerIndex < TriggerList.Length) _nextTriggerTime = TriggerList[_currentTriggerIndex].triggerTime;
    }

    private bool IsReady => TriggerList.Length > 0 && Animator.Exists() && Animator.Table != null;
}
