/// <summary>So many seconds.</summary>
public sealed class WaitAction(JXProtoAction data) : JXProtoActionController(data)
{
    private float _seconds;

    public override void Start() => _seconds = 0;

    public override void Update() => Complete((_seconds += Time.deltaTime) >= GetFloat(1));
}
