using System.Globalization;

/// <summary>One helper before a level: shut, there to be taken along, taken, to be bought, or free for a while.</summary>
public partial class PrelevelPowerupCellViewModel : ViewModelBase
{
    public enum PrelevelPowerupState
    {
        LOCKED = 0,
        AVAILABLE = 1,
        BUY = 2,
        SELECTED = 3,
        TIMEDACTIVE = 4,
    }

    private ProtoPowerup? _prelevelPowerup;
    private PrelevelPowerupState _state;
    private int _level;

    public string Icon => _prelevelPowerup?.iconName ?? "";

    public int Quantity { get; private set; }

    /// <summary>What it is called and does, for whoever rests the mouse on it. A shut one says by its own bubble when it opens.</summary>
    public string About => _state != PrelevelPowerupState.LOCKED && GamePowerupManager.Instance.OrNull() is { } wallet
        ? $"{wallet.GetPowerUpLocName(Id, true)}\n{wallet.GetPowerUpLocDescription(Id, true)}" : "";

    public string PowerupState => _state.ToString();

    public PrelevelPowerupState State => _state;

    /// <summary>The level from which on it is there.</summary>
    public int LevelUnlock { get; private set; }

    /// <summary>How long it is still free.</summary>
    public string Timer => LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(SecondsLeft);

    private string Id => _prelevelPowerup?.id ?? "";

    private int SecondsLeft => Math.Max(0, GamePowerupManager.Instance.OrNull()?.GetPreLevelPowerUpActiveDuration(Id) ?? 0);

    private static int LastUnlockedLevel => GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0;

    private static PrelevelPowerupManager? Manager => PrelevelPowerupManager.Instance;

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [ProtoPowerup powerup, _, ..] || !Manager.Exists()) return;
        _prelevelPowerup = powerup;
        _level = (parent as PreLevelViewModel).OrNull()?.LevelNumber ?? GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0;
        Manager.CacheLevelNumber(_level);
        LevelUnlock = Manager.LevelUnlockDict.TryGetValue(Id, out var unlock) ? unlock : 0;
        Decide();
        TakeIfWanted();
    }

    /// <summary>A tap on the cell.</summary>
    public void OnClickAction()
    {
        switch (_state)
        {
            case PrelevelPowerupState.AVAILABLE: Select(); break;
            case PrelevelPowerupState.SELECTED: Deselect(); break;
            case PrelevelPowerupState.BUY: PurchasePowerup(); break;
        }
    }

    public void PurchasePowerup()
    {
        if (JXGameStateManager.Instance.OrNull() is not { } states) return;
        var lost = JXUIManager.Instance.OrNull()?.GetOpenDialog<PostLevelOutOfMovesDialog>();
        var state = states.Object.Add<PurchasePowerupState>();
        (state.powerupID, state._isPreLevel, state.callback) = (Id, true, UpdatePowerupState);
        states.PushGameState(state);
        if (!lost.Exists()) return;
        JXUIManager.Instance!.LevelDialogCloseResult = "PurchasePowerup"; // it comes again after the purchase
        JXUIManager.Instance.CloseDialog(lost.Object);
    }

    /// <summary>Something was bought.</summary>
    public void UpdatePowerupState(string powerupId)
    {
        if (!this.Exists() || powerupId != Id) return;
        Decide();
        TakeIfWanted();
        Get<PrelevelPowerupCell>()?.Celebrate();
    }

    /// <summary>Whoever has bought it here wants it now. While he is shown how to choose one, he does that himself.</summary>
    private void TakeIfWanted()
    {
        if (Manager.OrNull()?.Wanted.Remove(Id) != true) return;
        if (_state == PrelevelPowerupState.AVAILABLE && !IsPointedTo) Select();
    }

    protected override void OnFrame()
    {
        if (_state != PrelevelPowerupState.TIMEDACTIVE || SecondsLeft > 0) return;
        GamePowerupManager.Instance.OrNull()?.DeactivateTimedPowerup(Id);
        Manager.OrNull()?.ActivatedPrelevelPowerupIds.Remove(Id);
        Decide();
    }

    private void Decide()
    {
        var isLocked = LastUnlockedLevel < LevelUnlock || PrelevelPowerupManager.IsForLesson(_level);
        if (!isLocked && CountOwned() == 0) Manager.OrNull()?.Introduce(Id, _level);
        Quantity = CountOwned();
        if (isLocked) _state = PrelevelPowerupState.LOCKED;
        else if (GamePowerupManager.Instance.OrNull()?.IsTimedActivePowerup(Id) == true && _level != 0) _state = PrelevelPowerupState.TIMEDACTIVE;
        else _state = Quantity > 0 ? PrelevelPowerupState.AVAILABLE : PrelevelPowerupState.BUY;
        if (_state == PrelevelPowerupState.TIMEDACTIVE && Manager.Exists() && !Manager.ActivatedPrelevelPowerupIds.Contains(Id))
            Manager.ActivatedPrelevelPowerupIds.Add(Id);
        NotifyAllPropertiesChanged();
        Teach();
    }

    private int CountOwned() => GamePowerupManager.Instance.OrNull()?.GetPowerupCount(Id) ?? 0;

    private void Select()
    {
        PointToPlay();
        _state = PrelevelPowerupState.SELECTED;
        Manager.OrNull()?.ActivatedPrelevelPowerupIds.Add(Id);
        GameNotifications.RaisePreLevelPowerupSelected(Id);
        NotifyPropertyChanged(nameof(PowerupState));
        StatManager.TrackCount(
            "dialog", "pre_level_dialog", "pl_powerup_select", _prelevelPowerup!.StatsId, "", _level.ToString(CultureInfo.InvariantCulture), 1);
    }

    private void Deselect()
    {
        _state = PrelevelPowerupState.AVAILABLE;
        Manager.OrNull()?.ActivatedPrelevelPowerupIds.Remove(Id);
        GameNotifications.RaisePreLevelPowerupDeselected(Id);
        NotifyPropertyChanged(nameof(PowerupState));
    }
}
