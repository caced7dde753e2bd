/// <summary>A sheet with a few words, until the player has read them.</summary>
public sealed class WorldSpeechPopupAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start() => FTUEPopupDialog.ShowDialog("Dialogs", GetText(1), GetText(2));

    public override void Update() => Complete(!FTUEPopupDialog.IsShowing);

    public override void ForceComplete()
    {
        base.ForceComplete();
        FTUEPopupDialog.HideDialog();
    }
}
