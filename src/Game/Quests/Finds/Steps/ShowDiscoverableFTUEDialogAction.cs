/// <summary>Says what finds are, until the player has read it.</summary>
public sealed class ShowDiscoverableFTUEDialogAction(JXProtoAction data) : JXProtoActionController(data)
{
    private DiscoverableIntroDialog? _dialog;

    public override void Start() =>
        _dialog = DiscoverablesManager.IsDiscoverablesFeatureEnabled ? DiscoverablesManager.Instance.OrNull()?.OpenFirstDiscoverableFTUEDialog() : null;

    public override void Update() => Complete(!_dialog.Exists());
}
