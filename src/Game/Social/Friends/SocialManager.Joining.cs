using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

/// <summary>Into the circle, and out of it.</summary>
public partial class SocialManager
{
    private const string ClaimedFlag = "hasClaimedFBIncentiveReward";
    private const string JoinedFlag = "hasLoggedInFBBefore";

    private FacebookLoginState? _login;
    private Answer? _welcome;

    /// <summary>Shows that it takes a moment, and what became of it.</summary>
    /// <param name="callback">True when the player is in. Not called when he turns out to be somebody else, whose game is loaded.</param>
    public void Connect(Action<bool>? callback = null)
    {
        if (_login.Exists() || LoginManager.Instance.OrNull() is not { } manager || JXGameStateManager.Instance.OrNull() is not { } states)
        {
            callback?.Invoke(false);
            return;
        }

        StatManager.TrackAssociate("device_login");
        var circle = GameFacebookWrapper.Circle as MarzelMatch.SocialAuth.FacebookWrapper;
        if (circle != null) (circle.AsksForName, circle.HasTurnedBack) = (OrvaneServicesUrls.Server != null, false);
        var login = _login = states.PushGameState<FacebookLoginState>();
        var (game, player) = (JXGameManager.ReloadCount, JXGameManager.PlayerID);
        manager.DoFacebookLogin(() => login.Exists()).Callback(ended =>
        {
            if (game != JXGameManager.ReloadCount) return;
            var isIn = ended is { IsCompletedSuccessfully: true, Result: true };
            _login = null;
            if (!isIn && circle is not { HasTurnedBack: true }) login.OrNull()?.ShowError((int)Snid.Facebook);
            else if (login.Exists()) states.RemoveStateFromStack(login);
            if (isIn)
            {
                if (InventoryHelper.GetFlag(JoinedFlag) == 0)
                {
                    StatManager.TrackMilestone("device_connected", $"{JXGameManager.PlayerID}");
                    InventoryHelper.SetFlag(JoinedFlag, 1);
                }

                StatManager.TrackAssociate("device_login_click");
                if (player == JXGameManager.PlayerID) GameNotifications.RaisePlayerFaceChanged(); // whoever has invited him looks at once
                if (player != JXGameManager.PlayerID) JXGameManager.CloudSyncNow(); // the welcome follows
                else if (IsEligibleForFBIncentive) states.PushGameState<IncentiveGrantState>();
            }

            callback?.Invoke(isIn);
        });
    }

    /// <summary>Asks first. The game begins anew afterwards, since it may be another player's.</summary>
    public static void Logout()
    {
        if (!FacebookChannelAuthenticated
            || JXGenericMultifunctionDialog.OpenLocalized(null, "Account_Logout", "Account_Logout_Confirm", "Account_Logout", "Cancel") is not { } question)
            return;
        question.HardwareBackButtonIndex = 1;
        question.SetButtonCallbacks(Leave, null);
    }

    /// <summary>Once for each player. What he gets is saved together with the note that he has got it.</summary>
    public static void GrantFBIncentiveRewards()
    {
        if (!IsEligibleForFBIncentive || JXInventoryManager.Instance.OrNull() is not { } inventory) return;
        InventoryHelper.SetFlag(ClaimedFlag, 1);
        inventory.Add(
            JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetHardCostCurrencyName(), FacebookIncentiveAmount,
            StatManager.econReasonField("game_grant", "FB_Connect_Incentivized_Grant", "gift", null, null));
        JXGameManager.SaveUserBlobImmediate(true);
        JXGameManager.CloudSyncNow();
    }

    private bool IsToBeWelcomed => !_login.Exists() && FacebookChannelAuthenticated && IsEligibleForFBIncentive;

    /// <summary>
    /// Who is in, but whose game ended or was loaded anew before he was welcomed, gets what is his later. He may have played on another computer, too, and
    /// been welcomed there: only when this game has reached the publisher is it known that it goes on.
    /// </summary>
    private void WelcomeLate()
    {
        if (!IsToBeWelcomed
            || _welcome is { IsCompleted: false }
            || FTUEManager.IsFTUEActive
            || JXGameStateManager.Instance.OrNull()?.IsTypeInStack<GameState>() == true)
            return;
        _welcome = Dialogs.Queue(new IncentiveDialog(FacebookIncentiveAmount));
    }

    private static void Leave()
    {
        if (LoginManager.Instance.OrNull() is not { } manager) return;
        var wait = LoginDialog.ShowWaiting("Account_Logout", "Account_WaitLoggingOut");
        manager.DoFacebookLogout().Callback(ended =>
        {
            var isOut = ended is { IsCompletedSuccessfully: true, Result.IsSuccessful: true };
            if (isOut)
            {
                (_friends, FriendSummariesLoaded) = ([], false);
                GameFacebookWrapper.Reset();
                StatManager.TrackCount("FB", "Logout", "success", 1);
            }

            if (!wait.Exists())
            {
                if (isOut) RebootControl.Reload("sign_out");
                return;
            }

            wait.SetLocKeys("Account_Logout", isOut ? "Account_Logout_Success" : "LogoutError_Facebook", "OK");
            wait.EnableContinueButton();
            if (isOut) wait.SetCloseDelegate(static () => RebootControl.Reload("sign_out"));
        });
    }
}
