using Orvane.Core.Util;

/// <summary>The player is on his way into the circle.</summary>
public class FacebookLoginState : JXGameState
{
    private LoginDialog? _dialog;
    private bool _isWaiting;

    public override void OnEnterState()
    {
        base.OnEnterState();
        JXStateTracker.Push(JXStateTracker.State.FBLogIn);
        if (_dialog.Exists()) return;
        _dialog = JXUIManager.Instance.OrNull()?.OpenCustomDialog<LoginDialog>();
        if (!_dialog.Exists()) return;
        _dialog.SetSnid(Snid.Facebook);
        _dialog.SetLocKeys("Account_Login", "Account_WaitLoggingIn");
        _dialog.SwitchToWaiting();
        _isWaiting = true;
        _dialog.SetCloseDelegate(Leave);
    }

    public override void OnExitState()
    {
        base.OnExitState();
        JXStateTracker.Pop(JXStateTracker.State.FBLogIn);
    }

    /// <summary>It stays until the player has read it.</summary>
    public override void ShowError(int network)
    {
        _isWaiting = false;
        if (!_dialog.Exists())
        {
            Leave();
            return;
        }

        _dialog.SetLocKeys("Account_Login", "LoginError_Facebook", "OK");
        _dialog.EnableContinueButton();
    }

    protected override void OnDestroyed()
    {
        if (!_dialog.Exists()) return;
        _dialog.SetCloseDelegate(null);
        _dialog.Close();
    }

    private void Leave()
    {
        if (_isWaiting) StatManager.TrackCount("auth", "login_wait_cancel", 1);
        _isWaiting = false;
        if (this.Exists()) JXGameStateManager.Instance.OrNull()?.RemoveStateFromStack(this);
    }
}
