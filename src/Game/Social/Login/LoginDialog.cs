using Orvane.Core.Util;

/// <summary>Stands there while the player is being signed in, and says what went wrong.</summary>
[Dialog]
public class LoginDialog : JXGenericMultifunctionDialog
{
    private Action? _closeDelegate;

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
