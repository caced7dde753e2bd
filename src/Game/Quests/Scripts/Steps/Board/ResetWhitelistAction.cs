/// <summary>All cells of the board may be touched again.</summary>
public sealed class ResetWhitelistAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        JXGlobals.GetManager<FTUEManager>()?.Whitelist.Clear();
        Complete();
    }
}
