/// <summary>For whoever writes a script: what it has reached.</summary>
[StringReferenceValidator("Dialogs")]
public sealed class ShowDebugDialogAction(JXProtoAction data) : JXProtoActionController(data)
{
    private JXGenericMultifunctionDialog? _dialog;

    public override void Start() => _dialog = JXGenericDialog.Open("Action", QLoc.T2("Dialogs", GetText(1)), "Yes!");

    public override void Update() => Complete(!_dialog.Exists());
}
