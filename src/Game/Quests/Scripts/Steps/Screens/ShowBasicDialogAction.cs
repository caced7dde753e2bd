/// <summary>A sheet with a text and a button, until it is gone.</summary>
[StringReferenceValidator("Dialogs")]
public sealed class ShowBasicDialogAction(JXProtoAction data) : JXProtoActionController(data)
{
    private JXGenericMultifunctionDialog? _dialog;

    public override void Start() => _dialog = JXGenericDialog.OpenLocalized("Basic", GetText(1), GetText(2));

    public override void Update() => Complete(!_dialog.Exists());
}
