using System.Collections;

/// <summary>A tool's cell in the HUD of a level: what is in hand is lifted out of its place, and a sheet says what it does.</summary>
public class PowerupCellV2 : PowerupCell
{
    private const string PLUMP_POWERUP_ID = "powerup_super_plump";
    private const string COLORCHANGER_POWERUP_ID = "powerup_super_ColorChanger";
    private const float _delay = .1f;

    public Vector3 PopupOffset = new(0, 62, 0);

    /// <summary>Stands over the tool while it is in hand.</summary>
    public Template? _powerupPopupPrefab;

    private SceneObject? _powerupPopup;

    protected override bool CanBeBought => _powerupID != COLORCHANGER_POWERUP_ID;

    public override void OnPowerUpPressed()
    {
        if (_gamePowerUpMan.OrNull() is { } wallet && !wallet.GetPowerupDisabled(_powerupID)) SetPositionForColorChanger(wallet);
        base.OnPowerUpPressed();
    }

    public void Select()
    {
        if (!_powerupPopup.Exists() && _powerupPopupPrefab != null && JXUIManager.Instance.OrNull()?.CreateUIElement(_powerupPopupPrefab) is { } popup)
        {
            _powerupPopup = popup;
            PlacePopup(popup);
            popup.Get<ViewModelBase>()?.Initialize(null, [_powerupID]);
            popup.Get<Animator>()?.SetTrigger("In");
        }

        GameNotifications.RaisePowerupSelected(_powerupID);
    }

    public void Deselect()
    {
        if (_powerupPopup.Exists())
        {
            _powerupPopup.Get<Animator>()?.SetTrigger("Out");
            _powerupPopup.DestroyAfter(_delay);
            _powerupPopup = null;
        }

        GameNotifications.RaisePowerupDeselected();
    }

    public override void HideActivePowerup()
    {
        base.HideActivePowerup();
        if (GameSession.RackView.OrNull()?.RackScrimEffect.OrNull() is not { ScrimVisible: true } veil) return; // what is lit belongs to a lesson
        FTUEManager.Instance.OrNull()?.ScrimList.Clear();
        if (Object.IsActiveInScene) veil.HideScrim(null);
    }

    protected override void OnDestroyed()
    {
        if (_powerupPopup.Exists()) _powerupPopup.Destroy();
        base.OnDestroyed();
    }

    /// <summary>The window may be turned while the tool is in hand.</summary>
    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (_powerupPopup.Exists()) PlacePopup(_powerupPopup);
    }

    protected override void ShowActivePowerupVisuals(bool isActive)
    {
        base.ShowActivePowerupVisuals(isActive);
        if (isActive) Select();
        else Deselect();
    }

    private void PlacePopup(SceneObject popup)
    {
        popup.Position = UIHelper.PlaceOnScreen(Object);
        popup.LocalPosition += PopupOffset;
    }

    /// <summary>What works on the whole board is used up only after a question.</summary>
    protected override void Apply()
    {
        if (_powerupID == PLUMP_POWERUP_ID) StartRoutine(OpenPlumpToaster());
        else base.Apply();
    }

    private IEnumerator OpenPlumpToaster()
    {
        var answer = Dialogs.Open(new PlumpToasterDialog());
        yield return answer;
        if (answer.Value) base.Apply();
        else OnPowerUpPressed();
    }

    /// <summary>The choice of colours opens over the tool.</summary>
    private void SetPositionForColorChanger(GamePowerupManager wallet)
    {
        var place = wallet.GetInLevelPowerups().FindIndex(powerup => powerup.id == _powerupID);
        if (place >= 0) GameNotifications.RaiseOnColorChangerPowerupSelected(place, wallet.GetPowerupCount(_powerupID), _powerupID == COLORCHANGER_POWERUP_ID);
    }
}
