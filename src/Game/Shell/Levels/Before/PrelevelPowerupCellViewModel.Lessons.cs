using System.Globalization;

/// <summary>
/// The first steps with the helpers: the first one is a present, each new one is pointed to, and once it is taken along the way leads into the level.
/// </summary>
public partial class PrelevelPowerupCellViewModel
{
    private const string FirstPurchaseStep = nameof(FtueState.HasSeenPurchaseFtue);
    private const string TimedStep = nameof(FtueState.powerup_timed);
    private const float OutSeconds = .6f;

    private string _ftueState = "";

    /// <summary>The player is shown the cell.</summary>
    public bool IsPointedTo { get; private set; }

    /// <summary>Why it is shut.</summary>
    public string LockedTooltip =>
        LastUnlockedLevel < LevelUnlock
            ? QLoc.T2("Dialogs", "PreLevel_Powerup_OpensAt", "level", LevelUnlock)
            : QLoc.T("Dialogs", "PreLevel_Powerup_AfterLesson");

    /// <summary>A tap on the cell that was pointed to while it is free.</summary>
    public void OnClickFtueAction()
    {
        if (_state == PrelevelPowerupState.TIMEDACTIVE) Point(false);
    }

    private void Point(bool isPointedTo)
    {
        IsPointedTo = isPointedTo;
        NotifyPropertyChanged(nameof(IsPointedTo));
    }

    private void Teach()
    {
        if (Manager.OrNull() is not { DisableFTUE: false } manager || FTUEManager.IsFTUEActive) return;
        var step = manager.NextFtueStep;
        switch (_state)
        {
            case PrelevelPowerupState.BUY when step == FirstPurchaseStep
                && Id == RackBonuses.BOOST_MARZELSURPRISE
                && manager.CanStartFtue(FtueState.HasSeenPurchaseFtue):
                manager.HasSeenPurchaseFtue = false; // the next purchase is a present
                manager.OpenIntroDialog();
                Point(true);
                break;
            case PrelevelPowerupState.AVAILABLE when step == Id:
                _ftueState = step;
                Point(true);
                StatManager.TrackCount(
                    "ftue", "pre_level_powerup", "start", "pre_level_" + step, _level.ToString(CultureInfo.InvariantCulture), PlayedCount(), 1);
                break;
            case PrelevelPowerupState.TIMEDACTIVE when step == TimedStep:
                Point(true);
                manager.CompleteFtueStep();
                break;
        }
    }

    /// <summary>It is taken along: what is left to do is to play.</summary>
    private void PointToPlay()
    {
        Point(false);
        if (_ftueState == "") return;
        _ftueState = "";
        CallLater(OutSeconds, () => PrelevelPowerupManager.TriggerAnimator(Id == RackBonuses.BOOST_MARZELSURPRISE ? "intro_play" : "play"));
    }

    private string PlayedCount() =>
        (GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(_level.ToString(CultureInfo.InvariantCulture)) ?? 0).ToString(CultureInfo.InvariantCulture);
}
