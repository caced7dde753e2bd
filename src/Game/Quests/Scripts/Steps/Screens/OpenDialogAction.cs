/// <summary>Opens a dialog by its name; with "1" the script goes on when a dialog closes.</summary>
public sealed class OpenDialogAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        var dialog = GetText(1) == "" ? null : JXUIManager.Instance.OrNull()?.OpenDialogByName(GetText(1));
        if (dialog.OrNull()?.Get<ViewModelBase>() is { } model) model.Initialize(null, [Data.GetParam(3)]);
        if (dialog.Exists() && GetBool(2)) JXDialog.DialogClosing += OnClosing;
        else Complete();
    }

    public override void Finish()
    {
        JXDialog.DialogClosing -= OnClosing;
        base.Finish();
    }

    private void OnClosing(SceneObject dialog, bool slides) => Complete();
}
