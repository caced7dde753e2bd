/*
 * Shows a waiting dialog while a sign-in runs and, through ShowError, turns the same dialog into
 * an error text; when the player closes it, GiveUp leaves the state.
 */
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
        _dialog = LoginDialog.ShowWaiting("Account_Login", "Account_WaitLoggingIn");
        if (!_dialog.Exists()) return;
        _dialog.SetSnid(Snid.Facebook);
        _isWaiting = true;
        _dialog.SetCloseDelegate(GiveUp);
    }

    public override void OnExitState()
    {
        base.OnExitState();
        JXStateTracker.Pop(JXStateTracker.State.FBLogIn);
    }

    /// <summary>It stays until the player has read it.</summary>
    public override void ShowError(int network)
    {
        // Cleared before the text changes, so that closing the error isn't counted as
        // login_wait_cancel in GiveUp.
        _isWaiting = false;
        if (!_dialog.Exists())
        {
            GiveUp();
            return;
        }

        _dialog.SetLocKeys("Account_Login", "LoginError_Facebook", "OK");
        _dialog.EnableContinueButton();
        JXEngineNotifications.RaiseMultiFunctionStatDialog("fb_connect_failed", "view");
    }

    protected override void OnDestroyed()
    {
        if (!_dialog.Exists()) return;
        // Close runs the delegate, so it is taken off first: otherwise GiveUp could count a cancel
        // for a sign-in that merely ended, and call Leave during the destruction.
        _dialog.SetCloseDelegate(null);
        _dialog.Close();
    }

    private void GiveUp()
    {
        if (_isWaiting) StatManager.TrackCount("auth", "login_wait_cancel", 1);
        _isWaiting = false;
        if (this.Exists()) Leave();
    }
}
