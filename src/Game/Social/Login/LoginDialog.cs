using Orvane.Core.Util;

/// <summary>Stands there while the player is being signed in, and says what went wrong.</summary>
[Dialog]
public class LoginDialog : JXGenericMultifunctionDialog
{
    private Action? _closeDelegate;

    public static new void OpenExample() => ShowWaiting("Account_Login", "Account_WaitLoggingIn")?.SetSnid(Snid.Facebook);

    /// <summary>Null where no dialog can be.</summary>
    public static LoginDialog? ShowWaiting(string title, string words)
    {
        var dialog = JXUIManager.Instance.OrNull()?.OpenCustomDialog<LoginDialog>();
        if (!dialog.Exists()) return null;
        dialog.SetLocKeys(title, words);
        dialog.SwitchToWaiting();
        return dialog;
    }

    /// <summary>Runs when the player has closed it.</summary>
    public void SetCloseDelegate(Action? action) => _closeDelegate = action;

    public void EnableContinueButton() => SwitchToReady();

    /// <summary>Only the circle has a picture; nobody signs in through other networks.</summary>
    public void SetSnid(Snid snid)
    {
        if (snid == Snid.Facebook) SetPicture("friends");
    }

    public override void Close()
    {
        base.Close();
        _closeDelegate?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        HardwareBackButtonMessage = OnCloseButton;
    }

    protected override void OnDestroyed()
    {
        _closeDelegate = null;
        base.OnDestroyed();
    }
}
