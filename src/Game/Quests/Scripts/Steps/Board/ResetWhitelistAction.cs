/// <summary>All cells of the board may be touched again.</summary>
public sealed class ResetWhitelistAction(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        FTUEManager.Instance.OrNull()?.Whitelist.Clear();
        Complete();
    }
}
