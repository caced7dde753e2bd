using Game.PowerUpDiscount;

/// <summary>
/// The tools that lie beside the board, in the order of the level. They are laid out anew for each board. What one row can't hold waits in a second
/// one, behind a button.
/// </summary>
public class PowerupBar : Component
{
    private const int MostInRow = 5;

    // What the template brings
    public Template? _cellTemplate;
    public Template? _lockedTemplate;

    /// <summary>The row of cells.</summary>
    public SceneObject _ItemGrid = null!;

    /// <summary>The second row.</summary>
    public SceneObject _others = null!;

    /// <summary>Opens it.</summary>
    public SceneObject _more = null!;

    /// <summary>Explains the tools.</summary>
    public Button _infoButton = null!;

    /// <summary>What their use fills on tool days.</summary>
    public SceneObject _chest = null!;

    public void Setup()
    {
        _ItemGrid.DestroyChildren();
        _others.DestroyChildren();
        var offered = GamePowerupManager.Instance.OrNull()?.GetInLevelPowerups() ?? [];
        var inFirst = offered.Count > MostInRow ? MostInRow - 1 : MostInRow;
        _more.IsActive = offered.Count > MostInRow;
        for (var i = 0; i < offered.Count; i++)
        {
            var isLocked = offered[i].id == GamePowerupManager.LockedSlot;
            var cell = (isLocked ? _lockedTemplate : _cellTemplate)!.Copy(i < inFirst ? _ItemGrid : _others);
            cell.Name = $"boost-{i + 1}";
            if (isLocked) cell.Get<LockedPowerupCell>()?.Setup(false, i);
            else cell.Get<PowerupCell>()?.Setup(offered[i].id!);
        }

        _infoButton.Object.IsActive = offered.Exists(static powerup => powerup.id != GamePowerupManager.LockedSlot);
        _chest.IsActive = _infoButton.Object.IsActive && PowerUpDiscountEventManager.Instance.OrNull() is { CountsNow: true };
        OnPowerupStatusChanged();
    }

    public void SetPowerupInfoButtonEnabled(bool isEnabled) => _infoButton.IsUsable = isEnabled;

    protected override void OnEnabled()
    {
        GameNotifications.PowerupBar += Setup;
        RackNotifications.Shown.RackTransitionInCompleted += Setup;
        RackNotifications.Shown.GameStartedAndPlayable += PowerUpIntro;
        RackNotifications.Shown.PowerupStatusChanged += OnPowerupStatusChanged;
        Setup(); // a level without tools may have switched it off
    }

    protected override void OnDisabled()
    {
        GameNotifications.PowerupBar -= Setup;
        RackNotifications.Shown.RackTransitionInCompleted -= Setup;
        RackNotifications.Shown.GameStartedAndPlayable -= PowerUpIntro;
        RackNotifications.Shown.PowerupStatusChanged -= OnPowerupStatusChanged;
    }

    private void PowerUpIntro() => Object.Get<Animator>()?.SetTrigger("Intro");

    private void OnPowerupStatusChanged() => SetPowerupInfoButtonEnabled(GamePowerupManager.Instance.OrNull()?.GetAllPowerupsDisabled() != true);
}
