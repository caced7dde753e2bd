using static Stage.Ui;

/// <summary>A sheet with a few words from Marzel, and a button to say that one has read them.</summary>
[Dialog]
public sealed class FTUEPopupDialog : ModalDialog, IHasLayout
{
    private static FTUEPopupDialog? _instance;

    private Label _body = null!;
    private Label _button = null!;

    public static FTUEPopupDialog? Instance => _instance.OrNull();

    public static bool IsShowing => _instance.Exists() && _instance.Get<JXDialog>() is { IsClosing: false };

    public static void ShowDialog(string locPackage, string locKey, string buttonKey)
    {
        if (!IsShowing) _instance = DoModal<FTUEPopupDialog>();
        if (!_instance.Exists()) return;
        _instance._body.Text = QLoc.T2(locPackage, locKey, "player", PlayerNames.Own);
        _instance._button.Text = QLoc.T(locPackage, buttonKey == "" ? "OK" : buttonKey);
    }

    public static void HideDialog()
    {
        if (IsShowing) _instance.OrNull()?.Get<JXDialog>()!.CloseDialog();
    }

    public Element Layout() => Notice("gold", Say("Lesson_Title"),
        Text("").With<Label>(body => _body = body),
        Button("green", Say("OK"), 200).Named("FTUEPopupOK").With<Label>(words => _button = words).OnEnter().Answers("OK"));
}
