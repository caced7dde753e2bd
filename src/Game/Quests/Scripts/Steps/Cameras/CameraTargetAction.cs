/// <summary>Does something with the room's camera as soon as there is one, and the thing that is named.</summary>
public abstract class CameraTargetAction(JXProtoAction data, int nameParameter) : JXProtoActionController(data)
{
    /// <summary>Then the script goes on without it.</summary>
    private const float MostSeconds = 30;

    private float _seconds;
    private bool _isGone;

    public override void Start()
    {
        (_seconds, _isGone) = (0, false);
        Update();
    }

    public override void Update()
    {
        if (_isGone) return;
        var name = GetText(nameParameter);
        var target = name == "" ? null : GameActionUtils.FindObjectByName(name);
        if (JXRtsCameraController.Instance.Exists() && (name == "" || target.Exists()))
        {
            _isGone = true;
            Go(target);
        }
        else if ((_seconds += Time.deltaTime) >= MostSeconds)
        {
            JXCrashReportingManager.LeaveBreadcrumb($"{GetType().Name} Failed to find target {name} for sequence: {Sequence?.Name}");
            Complete();
        }
    }

    protected abstract void Go(SceneObject? target);
}
