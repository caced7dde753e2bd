/// <summary>How loud a group may be while others sound, and how it gets there.</summary>
public sealed class DuckInfo(JXSoundManager soundManager)
{
    private const float NoRamp = -1;

    private readonly Dictionary<ProtoSoundGroup, float> DuckedByGroupVolumes = [];

    public float TimeToTarget { get; private set; } = NoRamp;

    public float CurrentTimeToTarget { get; private set; } = NoRamp;

    public Action? OnLerpDoneCB { get; private set; }

    /// <summary>All requests together.</summary>
    public float TargetVolume
    {
        get
        {
            var volume = soundManager.MaxVolume;
            foreach (var asked in DuckedByGroupVolumes.Values) volume *= asked;
            return volume;
        }
    }

    /// <summary>Full volume takes the group's request back; otherwise its lowest one holds.</summary>
    public void AddGroupVolume(ProtoSoundGroup duckingGroup, float volume)
    {
        if (volume == soundManager.MaxVolume) DuckedByGroupVolumes.Remove(duckingGroup);
        else if (!DuckedByGroupVolumes.TryGetValue(duckingGroup, out var known) || volume < known) DuckedByGroupVolumes[duckingGroup] = volume;
    }

    /// <param name="wait">So long it stays as loud as it is.</param>
    public void Begin(float seconds, Action? callback, float wait = 0) => (TimeToTarget, CurrentTimeToTarget, OnLerpDoneCB) = (seconds, -wait, callback);

    /// <summary>From where the group is now, so it is fastest at the beginning.</summary>
    public void Step(JXSoundManager.SoundGroup group)
    {
        if (TimeToTarget <= 0) return;
        CurrentTimeToTarget += StageClock.Delta;
        group.SetVolume(float.Lerp(group.Volume, TargetVolume, Math.Clamp(CurrentTimeToTarget / TimeToTarget, 0, 1)));
        if (CurrentTimeToTarget <= TimeToTarget) return;
        (TimeToTarget, CurrentTimeToTarget) = (NoRamp, 0);
        var callback = OnLerpDoneCB;
        OnLerpDoneCB = null;
        callback?.Invoke();
    }
}
