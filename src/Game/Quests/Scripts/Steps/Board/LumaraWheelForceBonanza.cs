/// <summary>The next wheel brings her rain of light.</summary>
public sealed class LumaraWheelForceBonanza(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (JXGlobals.GetManager<FTUEManager>() is { } lessons) lessons.ForceLumaraBonanza = true;
    }
}
