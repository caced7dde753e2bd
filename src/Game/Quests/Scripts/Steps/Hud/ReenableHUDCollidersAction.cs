public sealed class ReenableHUDCollidersAction(JXProtoAction data) : ImmediateAction(data)
{
    public override void DebugForcePerform() => Perform();

    protected override void Perform() => JXHud.GetCurrentHud().OrNull()?.ReenableHUDColliders();
}
