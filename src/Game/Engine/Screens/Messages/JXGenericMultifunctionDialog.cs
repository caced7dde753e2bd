using static Stage.Ui;

/// <summary>
/// The dialog for messages: a title, a text, up to three buttons with what they do, and a wait for something that takes time. It is opened by
/// <see cref="JXGenericDialog"/>, or here with more to say.
/// </summary>
[Dialog]
public partial class JXGenericMultifunctionDialog : Component, IHasLayout, IHardwareBackButtonHandler
{
    private const int Slots = 3;
    private const string Package = "Dialogs";
    private const string Disperse = "close";

    private readonly JXButtonCallDelegate[] Buttons = new JXButtonCallDelegate[Slots];
    private readonly Label[] ButtonLabels = new Label[Slots];
    private Button closeButton = null!;

    private Action?[] buttonCallbacks = new Action?[Slots];

    // How it is counted
    public string Counter = "dialog";
    public string Kingdom = "";
    public string Phylum = "";
    public string Classvalue = "";
    public string Family = "";
    public string Genus = "";

    public static GenericDialogContext DefaultContext { get; } = new(true);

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
        get => Get<JXDialog>()!.DismissOnFocusOutside;
        set
        {
            var dialog = Get<JXDialog>()!;
            dialog.DismissOnFocusOutside = value;
            if (value && Get<JXDismissDialogOnTap>() is null) JXUIManager.AddDismissDialogOnTap(Object, Object, dialog);
        }
    }

    public bool ShowCloseButton
    {
        get => closeButton.Exists() && closeButton.Object.IsActiveInScene;
        set => closeButton.Object.IsActive = value;
    }

    public Element Layout() => throw new NotImplementedException();

    public static JXGenericMultifunctionDialog? Open(string? titleText, string? bodyText, GenericDialogContext? context, params string?[] actionText) =>
        throw new NotImplementedException();

    public static void Queue(string? titleText, string? bodyText, GenericDialogContext context, params string?[] actionText) =>
        throw new NotImplementedException();

    public static JXGenericMultifunctionDialog? OpenLocalized(GenericDialogContext? context, string? titleLocKey, string? bodyLocKey, params string?[]? actionLocKeys) =>
        throw new NotImplementedException();

    public virtual void OnHardwareBackButtonPressed(BackButtonFlags flags) => throw new NotImplementedException();
}
