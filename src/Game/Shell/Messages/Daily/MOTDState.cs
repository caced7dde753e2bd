using System.Collections;

/// <summary>Shows the message of the day, and does what it is for when the player says yes.</summary>
public class MOTDState : UIState
{
    private const string Action = "Action";
    private const string Close = "Close";
    private const string Given = "Given";

    /// <summary>As it was before.</summary>
    public bool BackgroundDisabled;

    private MOTDModel? _motdModel;
    private JXDialog? _svDialog;
    private string _dialogResult = "";

    /// <summary>
    /// Over whatever stands there now. Neither a second click nor a button that hasn't left yet opens it again: its present would be given twice.
    /// </summary>
    public static void Open()
    {
        if (World.Get<MOTDState>().Exists() || MOTDManager.Instance.OrNull()?.IsModelEligible() != true || UIStateManager.Instance.OrNull() is not { } screens)
            return;
        var state = screens.Object.Add<MOTDState>();
        state.BackgroundDisabled = screens._disableBackground;
        screens._disableBackground = false;
        screens.PushUIState(state);
    }

    public override void OnEnterState()
    {
        _scrimType = UIStateManager.eSpecialScrimType.eSST_None;
        base.OnEnterState();
        StartState();
    }

    public override void OnExitState()
    {
        base.OnExitState();
        ExitState();
        if (_svDialog.Exists()) Dialogs.Close(_svDialog, immediately: true);
    }

    public override void CloseDialog(string result)
    {
        _dialogResult = result;
        _svDialog.OrNull()?.CloseDialog(false, false, true);
    }

    protected virtual void StartState()
    {
        UIGameNotifications.OnMOTDActionButtonPressed += OnActionButtonPressed;
        UIGameNotifications.OnMOTDCloseButtonPressed += OnCloseButtonPressed;
        StartRoutine(PrepareAndDisplayMOTD());
    }

    protected virtual void ExitState()
    {
        if (Manager.OrNull() is { } screens) screens._disableBackground = BackgroundDisabled;
        MOTDManager.Instance.OrNull()?.PurgeImageTextures();
        UIGameNotifications.OnMOTDActionButtonPressed -= OnActionButtonPressed;
        UIGameNotifications.OnMOTDCloseButtonPressed -= OnCloseButtonPressed;
    }

    private IEnumerator PrepareAndDisplayMOTD()
    {
        if (MOTDManager.Instance.OrNull() is not { } manager)
        {
            Manager.OrNull()?.PopUIState(this);
            yield break;
        }

        _motdModel = manager.GetActiveModel();
        manager.SaveMOTDDisplayData();
        if (manager.ImagesLoaded && manager.ImageTexture == null) manager.LoadImages(); // it was let go when the letter was put away
        while ((!manager.ImagesLoaded || !manager.TextLoaded) && _dialogResult == "") yield return null;
        if (_dialogResult != "")
        {
            Manager.OrNull()?.PopUIState(this); // he didn't want to wait
            yield break;
        }

        GameNotifications.RaiseMOTDDisplayed();
        _svDialog = JXUIManager.Instance.OrNull()?.OpenCustomDialog<MOTDDialog>()?.Get<JXDialog>();
        TrackStats("view");
        while (_svDialog.Exists() && _svDialog.IsOnScreen) yield return null;
        var isAccepted = _dialogResult == Action;
        Manager.OrNull()?.PopUIState(this);
        if (isAccepted) _motdModel?.ButtonAction();
    }

    private void OnActionButtonPressed()
    {
        if (_dialogResult != "") return;
        TrackStats("click_ok");
        if (_motdModel is MOTDRewardModel gift && MOTDManager.Instance.OrNull()?.Reward is { } reward && _svDialog.OrNull()?.Get<MOTDDialog>() is { } letter)
            StartRoutine(Hand(gift, reward, letter));
        else CloseDialog(Action);
    }

    /// <summary>It is his at once, and flies to where it is counted before the letter goes.</summary>
    private IEnumerator Hand(MOTDModel gift, GameReward reward, MOTDDialog letter)
    {
        _dialogResult = Given;
        gift.ButtonAction();
        if (letter.Present.OrNull() is { IsActiveInScene: true } present) yield return RewardFlights.Fly(letter, [reward], [present]);
        CloseDialog(Given);
    }

    private void OnCloseButtonPressed()
    {
        TrackStats("click_close");
        CloseDialog(Close);
    }

    private static void TrackStats(string phylum) =>
        StatManager.TrackCount("dialog", "motd_grant", phylum, "", "", $"{GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? 0}", 1);
}
