/// <summary>Puts something more beside the board.</summary>
public sealed class SpawnVignetteTemplate(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => CoreRack.VignetteFactory.SpawnTemplate(GetText(1), GetText(2), new(GetFloat(3), GetFloat(4), GetFloat(5)), GetFloat(6));
}
