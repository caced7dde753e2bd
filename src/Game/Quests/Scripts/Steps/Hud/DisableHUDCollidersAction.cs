public sealed class DisableHUDCollidersAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => JXHud.GetCurrentHud().OrNull()?.DisableHUDColliders();
}
