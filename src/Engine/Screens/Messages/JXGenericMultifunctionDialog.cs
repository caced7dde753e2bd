/// <summary>
/// The dialog for messages: a title, a text, up to three buttons with what they do, and a wait for something that takes time. Most open it by
/// <see cref="JXGenericDialog"/>; here one can say more.
/// </summary>
[Dialog]
public partial class JXGenericMultifunctionDialog : Component, IHardwareBackButtonHandler
{
    private Action?[] buttonCallbacks = new Action?[Slots];
    private int activeButtonCount;
    private bool guiTouchSwallowLastState = true;
    private Action? onDestroyCallback;
    private bool _hidesHud;

    // How it is counted
    public string Counter = "dialog";
    public string Kingdom = "";

    /// <summary>The player closed it with the button in its corner.</summary>
    public bool closedByButton { get; private set; }

    /// <summary>Which button Escape presses; -1 is none.</summary>
    public int HardwareBackButtonIndex { get; set; } = -1;

    /// <summary>What Escape does when it presses no button.</summary>
    public Action? HardwareBackButtonMessage { get; set; }

    /// <summary>The HUD makes room while it is open.</summary>
    public bool DoHudDisperse { get; set; }

    /// <summary>A button that has something to do also closes it.</summary>
    public bool DismissOnAnyButton { get; set; }

    public bool DismissOnFocusOutside
    {
        get => Frame.DismissOnFocusOutside;
        set
        {
            Frame.DismissOnFocusOutside = value;
            if (value && Get<JXDismissDialogOnTap>() is null) JXUIManager.AddDismissDialogOnTap(Object, Object, Frame);
        }
    }

    public bool ShowCloseButton
    {
        get => closeButton.Object.IsActiveInScene;
        set => closeButton.Object.IsActive = value;
    }

    private JXDialog Frame => Get<JXDialog>()!;

    public static void OpenExample() => JXGenericDialog.OpenLocalized("Offline_Title", "Offline_Desc", "OK");

    /// <summary>It closes by any of its buttons, Escape presses the first, and a click beside it counts as "cancel".</summary>
    public void Initialize(GenericDialogContext context)
    {
        DismissOnAnyButton = DoHudDisperse = DismissOnFocusOutside = true;
        HardwareBackButtonIndex = 0;
        if (!context.ShowCloseButton) ShowCloseButton = false;
        SetOutOfBoundsCallback(context.CancelCallback);
        buttonCallbacks = [context.ButtonCallback, context.CancelCallback];
        if (context.CloseCallback != null) SetCloseCallback(context.CloseCallback);
    }

    public JXGenericMultifunctionDialog SetButtonCallbacks(params Action?[] callbacks)
    {
        buttonCallbacks = callbacks;
        return this;
    }

    public JXGenericMultifunctionDialog SetOutOfBoundsCallback(Action? callback)
    {
        if (callback == null) return this;
        Frame.DismissedOnTap += callback;
        Frame.DismissOnFocusOutside = true;
        return this;
    }

    /// <summary>For a question whose first button begins something: Escape leaves all as it is.</summary>
    public void LetEscapeDecline() => (HardwareBackButtonIndex, HardwareBackButtonMessage) = (-1, Close);

    /// <summary>Comes once, whatever closes it.</summary>
    public void SetCloseCallback(Action callback) => Frame.CloseDelegate += callback;

    public JXGenericMultifunctionDialog SetOnDestroyCallback(Action? callback)
    {
        onDestroyCallback = callback;
        return this;
    }

    /// <summary>A button without something to do closes it.</summary>
    public void OnClicked(int buttonIndex)
    {
        if (buttonIndex >= 0 && buttonIndex < buttonCallbacks.Length && buttonCallbacks[buttonIndex] is { } callback)
        {
            callback();
            if (!DismissOnAnyButton) return;
        }

        Close();
    }

    public void OnCloseButton()
    {
        closedByButton = true;
        Close();
    }

    public virtual void Close()
    {
        if (Kingdom != "") JXEngineNotifications.RaiseMultiFunctionStatDialog(Kingdom, "close");
        Dialogs.Close(this);
    }

    public virtual void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        if (HardwareBackButtonIndex >= 0)
        {
            OnClicked(HardwareBackButtonIndex);
        }
        else if (HardwareBackButtonMessage != null)
        {
            flags.BackButtonEnabled = false;
            HardwareBackButtonMessage();
        }
        else
        {
            flags.ReportDialogDismissed = false;
        }
    }

    protected override void OnCreated()
    {
        if (JXTouchManager.Instance.OrNull() is not { } touch) return;
        guiTouchSwallowLastState = touch.guiTouchSwallow;
        touch.guiTouchSwallow = true;
    }

    /// <summary>Whoever opened it has said by now what it is to do.</summary>
    protected override void OnFirstRun()
    {
        if (!DoHudDisperse) return;
        _hidesHud = true;
        JXEngineNotifications.RaiseHudDispersed(true);
        Frame.CloseDelegate += BringHudBack;
    }

    protected override void OnDestroyed()
    {
        BringHudBack();
        if (JXTouchManager.Instance.OrNull() is { } touch) touch.guiTouchSwallow = guiTouchSwallowLastState;
        onDestroyCallback?.Invoke();
    }

    private void BringHudBack()
    {
        if (_hidesHud) JXEngineNotifications.RaiseHudDispersed(false);
        _hidesHud = false;
    }
}
