/// <summary>Puts something more beside the board, as soon as there is a scene there.</summary>
public sealed class SpawnVignetteTemplate(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        if (!lessons.RackVignette) return false;
        CoreRack.VignetteFactory.SpawnTemplate(GetText(1), GetText(2), new(GetFloat(3), GetFloat(4), GetFloat(5)), GetFloat(6));
        return true;
    }
}
