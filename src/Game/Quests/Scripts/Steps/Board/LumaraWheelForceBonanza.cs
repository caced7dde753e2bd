/// <summary>The next wheel brings her rain of light.</summary>
public sealed class LumaraWheelForceBonanza(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (FTUEManager.Instance.OrNull() is { } lessons) lessons.ForceLumaraBonanza = true;
    }
}
