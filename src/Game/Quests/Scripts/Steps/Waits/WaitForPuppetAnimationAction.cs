/// <summary>Until a thing that others move is past a moment of its movement.</summary>
public sealed class WaitForPuppetAnimationAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Update()
    {
        Complete();
        PuppetAnimation.Find(GetText(1), puppet => Complete(puppet.normalizedTime > GetFloat(2)));
    }
}
