/// <summary>
/// The settings with which the publisher changes the events of a kind: which of them are on, when they begin, how long they go on and from which level.
/// </summary>
public sealed record EventSettingIds(
    string ActivateSettingId, string OverrideStartTimeSettingId, string OverrideDurationSettingId, string OverrideLevelLockSettingId);
