using System.Collections;

/// <summary>
/// One of the tools beside the board. A press takes it in hand; another press puts it back. Who has none left can buy one, which is then in
/// hand at once.
/// </summary>
public class PowerupCellV2 : Component
{
    private const string PLUMP_POWERUP_ID = "powerup_super_plump";
    private const string COLORCHANGER_POWERUP_ID = "powerup_super_ColorChanger";
    private const string TilesId = "powerup_tiles_ingame";
    private const float _delay = .1f;

    public Vector3 PopupOffset = new(0, 62, 0);

    /// <summary>Its place among the tools of the level.</summary>
    public int PowerUpCellIndex;

    /// <summary>Stands over the tool while it is in hand.</summary>
    public Template? _powerupPopupPrefab;

    private SceneObject? _powerupPopup;
    private int _numInventory;
    private string? _powerupID;
    private Rack? _rack;
    private GamePowerupManager? _gamePowerUpMan;

    public void OnPowerUpPressed()
    {
        if (_gamePowerUpMan.OrNull() is not { } wallet || string.IsNullOrEmpty(_powerupID) || wallet.GetPowerupDisabled(_powerupID)) return;
        SetPositionForColorChanger(_powerupID, _numInventory);
        if (wallet.PowerupActive)
        {
            wallet.CancelUsePowerup();
            if (wallet.PowerupId == _powerupID) return;
        }

        if (_powerupID == TilesId && _rack.OrNull()?.RackDef.WinLose.FindWinCondition(RackWinLose.EndCondition.TilesAgainst) is { Cleared: < 1 })
        {
            JXGenericDialog.OpenLocalized(
                "InGame_powerup_tiles_NotAvailable_Title", "InGame_powerup_tiles_NotAvailable_Description", "InGame_powerup_tiles_NotAvailable_Button", null, null, null, true);
            return;
        }

        if (GameSession.RackView.OrNull() is not { CanMove: true } || !wallet.allowedToClickPowerups) return;
        if (_numInventory >= 1)
        {
            if (wallet.CanUsePowerup(_powerupID)) PowerupPurchaseUse(_powerupID);
        }
        else if (_powerupID != COLORCHANGER_POWERUP_ID)
        {
            Purchase(wallet, _powerupID);
        }
    }

    /// <summary>Takes it in hand. One that needs no place on the board works at once.</summary>
    public void PowerupPurchaseUse(string powerupID)
    {
        if (_gamePowerUpMan.OrNull() is not { } wallet || _powerupID == null) return;
        wallet.PowerupActive = true;
        wallet.allowedToClickPowerups = false;
        wallet.PrepareForPowerup(_powerupID);
        wallet.PowerupId = _powerupID;
        Select();
        if (_rack.OrNull()?.CurrentInputState.OrNull() is not { } input || input.IsInteractivePowerupMode()) return;
        if (_powerupID == PLUMP_POWERUP_ID) StartRoutine(OpenPlumpToaster(input));
        else input.InputAccept();
    }

    public void Setup()
    {
        _gamePowerUpMan = GamePowerupManager.Instance;
        _rack = GameSession.Rack;
        if (_gamePowerUpMan.OrNull()?.GetInLevelPowerups() is { } offered && PowerUpCellIndex < offered.Count) _powerupID = offered[PowerUpCellIndex].id;
        Deselect();
        UpdateInventory();
        SetPowerupButtonStatus();
    }

    public void Select()
    {
        if (_powerupPopupPrefab != null && JXUIManager.Instance.OrNull()?.CreateUIElement(_powerupPopupPrefab) is { } popup)
        {
            _powerupPopup = popup;
            popup.Position = UIHelper.PlaceOnScreen(Object);
            popup.LocalPosition += PopupOffset;
            popup.Get<ViewModelBase>()?.Initialize(null, [_powerupID]);
            popup.Get<Animator>()?.SetTrigger("In");
        }

        GameNotifications.RaisePowerupSelected(_powerupID ?? "");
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

    public void UpdateInventory()
    {
        if (_powerupID != null) _numInventory = _gamePowerUpMan.OrNull()?.GetPowerupCount(_powerupID) ?? 0;
    }

    public void SetPowerupButtonStatus()
    {
        if (_gamePowerUpMan.OrNull() is not { } wallet || string.IsNullOrEmpty(_powerupID)) return;
        var isOn = !wallet.GetPowerupDisabled(_powerupID);
        foreach (var button in Object.AllBelow<Button>()) button.IsUsable = isOn;
    }

    public void HideActivePowerup()
    {
        Deselect();
        JXGlobals.GetManager<FTUEManager>()?.ScrimList.Clear();
        if (Object.IsActiveInScene && GameSession.RackView.OrNull()?.RackScrimEffect.OrNull() is { ScrimVisible: true } veil) veil.HideScrim(null);
    }

    public void InventoryChanged(string powerupID)
    {
        HideActivePowerup();
        UpdateInventory();
    }

    protected override void OnFirstRun()
    {
        Setup();
        RackNotifications.PowerupInventoryChanged += InventoryChanged;
        RackNotifications.PowerupStatusChanged += SetPowerupButtonStatus;
        RackNotifications.RackLoaded += Setup;
        GameNotifications.PowerupHide += HideActivePowerup;
    }

    protected override void OnDestroyed()
    {
        if (_powerupPopup.Exists()) _powerupPopup.Destroy();
        RackNotifications.PowerupInventoryChanged -= InventoryChanged;
        RackNotifications.PowerupStatusChanged -= SetPowerupButtonStatus;
        RackNotifications.RackLoaded -= Setup;
        GameNotifications.PowerupHide -= HideActivePowerup;
    }

    private IEnumerator OpenPlumpToaster(RackInputState input)
    {
        string?[] answer = ["Close"];
        yield return ModalDialog.WaitOnClose(ModalDialog.DoModal<PlumpToasterDialog>(), answer);
        if (answer[0] == "Confirm") input.InputAccept();
        else OnPowerUpPressed();
    }

    private void Purchase(GamePowerupManager wallet, string powerupID)
    {
        wallet.allowedToClickPowerups = false;
        JXUIManager.Instance.OrNull()?.CloseParentDialog(Object);
        if (JXGlobals.GetManager<JXGameStateManager>() is not { } states) return;
        var purchase = states.Object.Add<PurchasePowerupState>();
        (purchase.powerupID, purchase.callback) = (powerupID, PowerupPurchaseUse);
        states.PushGameState(purchase);
    }

    /// <summary>The choice of colours opens over the tool.</summary>
    private void SetPositionForColorChanger(string powerupID, int numInventory)
    {
        var offered = _gamePowerUpMan.OrNull()?.GetInLevelPowerups() ?? [];
        for (var i = 0; i < offered.Count; i++)
            if (offered[i].id == powerupID) GameNotifications.RaiseOnColorChangerPowerupSelected(i, numInventory, powerupID == COLORCHANGER_POWERUP_ID);
    }
}
