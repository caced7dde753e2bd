/// <summary>A step that is over as soon as it has begun.</summary>
public abstract class ImmediateAction(JXProtoAction data) : JXProtoActionController(data)
{
    public sealed override void Start()
    {
        Complete();
        Perform();
    }

    protected abstract void Perform();
}
