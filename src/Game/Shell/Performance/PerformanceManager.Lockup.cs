using System.Globalization;

/// <summary>
/// Watches the action that stands on top of the others on the board. One that never ends would hold the level up for ever: after some time it is
/// ended by force. Some may take long; for them and for the finale there are longer limits and switches of their own.
/// </summary>
public partial class PerformanceManager
{
    private static readonly HashSet<string> _longActions =
    [
        "RackActionSuperPlump",
        "RackActionPlumpFruit",
        "RackActionDrop",
        "RackActionLumaraMode",
        "RackActionTheirTurn",
        "RackActionRemoveOpponentTiles",
        "RackActionAnimateHand",
        "RackActionRevealCells",
        "RackActionConsumeSeeker",
        "RackActionGeneratePowerup",
        "RackActionWizardMedallion",
        "RackActionTossLevelLoadBoosts",
        "RackActionStealSupers",
    ];

    /// <summary>Reports what hangs in the finale, too.</summary>
    public bool _splunkLogHeroActions;

    private int _lockupPreviousActiveActionsCount;
    private RackAction? _lockupTopMostAction;
    private float _lockupDuration;
    private float _totalLockupDuration;

    private static float _lockupStateDurationThreshold => JXProtoDatabase.GetSetting("performance_manager_lockup_duration");
    private static float _lockupStateIgnoredThreshold => JXProtoDatabase.GetSetting("performance_manager_lockup_ignored_duration");
    private static float _lockupStateHeroThreshold => JXProtoDatabase.GetSetting("performance_manager_lockup_hero_duration");
    private static bool _splunkLogLockupActions => JXProtoDatabase.GetSetting("performance_manager_splunk_log_lockup") > 0;
    private static bool _splunkLogIgnoredActions => JXProtoDatabase.GetSetting("performance_manager_splunk_log_ignored") > 0;
    private static bool _forceCompleteIgnoredActions => JXProtoDatabase.GetSetting("performance_manager_force_complete_ignored_enabled") > 0;
    private static bool _forceCompleteHeroActions => JXProtoDatabase.GetSetting("performance_manager_force_complete_hero_enabled") > 0;

    /// <summary>Called by the board in each of its steps.</summary>
    public void TrackActionManagerLockup(int activeActionsCount)
    {
        if (GameSession.Rack.OrNull() is not { } rack || rack.ActionManager.OrNull() is not { } actions) return;
        var top = actions.GetTopMostActiveAction();
        if (activeActionsCount == 0 || activeActionsCount != _lockupPreviousActiveActionsCount || top != _lockupTopMostAction)
        {
            (_lockupPreviousActiveActionsCount, _lockupTopMostAction) = (activeActionsCount, top);
            _lockupDuration = _totalLockupDuration = 0;
            return;
        }

        if (top == null) return;
        _lockupDuration += RackTime.deltaTime;
        var window = _lockupStateDurationThreshold;
        if (window <= 0 || _lockupDuration < window) return; // without a limit, whatever takes two frames would be ended
        _totalLockupDuration += _lockupDuration;
        _lockupDuration = 0;
        if (rack.HeroModeActive) CheckFinale(top, rack);
        else if (IsLongAction(top)) CheckLongAction(top, rack, activeActionsCount);
        else
        {
            EndByForce(top);
            if (_splunkLogLockupActions) Report("Potential Softlock(LOCKUP)  Action Force Completed", top, rack);
            TrackStat("action_manager_freeze", top.GetType().FullName!, activeActionsCount);
        }
    }

    /// <summary>The top-most action says that it is still at work.</summary>
    public void ResetActionLockupDuration() => _lockupDuration = 0;

    private static bool IsLongAction(RackAction action)
    {
        for (var type = action.GetType(); type != null; type = type.BaseType)
            if (_longActions.Contains(type.Name)) return true;
        return false;
    }

    private void CheckFinale(RackAction top, Rack rack)
    {
        if (_forceCompleteHeroActions && _totalLockupDuration > _lockupStateHeroThreshold) EndByForce(top);
        if (!_splunkLogHeroActions) return;
        var payload = string.Create(CultureInfo.InvariantCulture,
            $"TopMostAction={top.GetType()}&LevelName={rack.RackDef.LevelName}&LockupTime={_totalLockupDuration}&LockupDurationThreshold={_lockupStateHeroThreshold}&DeviceModel={OrvaneConstants.DeviceName}");
        JXDebugLog.SplunkLog("Potential Softlock(Hero)", JXDebugLog.ErrorType.PerformanceManager, payload);
    }

    private void CheckLongAction(RackAction top, Rack rack, int activeActionsCount)
    {
        var message = "Potential Softlock(IGNORED)";
        if (_totalLockupDuration > _lockupStateIgnoredThreshold)
        {
            message = "Potential Softlock(LOCKUP)";
            if (_forceCompleteIgnoredActions)
            {
                EndByForce(top);
                message += " Action Force Completed";
            }

            TrackStat("action_manager_freeze", top.GetType().FullName!, activeActionsCount);
        }

        if (_splunkLogIgnoredActions) Report(message, top, rack);
    }

    /// <summary>The next frame begins to watch anew.</summary>
    private void EndByForce(RackAction action)
    {
        action.OnActionComplete();
        _lockupPreviousActiveActionsCount = 0;
    }

    private void Report(string message, RackAction top, Rack rack) => JXDebugLog.SplunkLog(message, nameof(PerformanceManager), extraKVPs: new()
    {
        ["TopMostAction"] = top.GetType().FullName!,
        ["LevelName"] = rack.RackDef.LevelName,
        ["LockupTime"] = _totalLockupDuration.ToString(CultureInfo.InvariantCulture),
        ["LockupDurationThreshold"] = _lockupStateIgnoredThreshold.ToString(CultureInfo.InvariantCulture),
        ["DeviceModel"] = OrvaneConstants.DeviceName,
        ["stackTrace"] = Environment.StackTrace,
    });
}
