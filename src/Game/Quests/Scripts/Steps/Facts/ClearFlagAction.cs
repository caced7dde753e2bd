/// <summary>Sets it to 0; with "1" it is gone altogether.</summary>
public sealed class ClearFlagAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GetText(1) is not { Length: > 0 } flag) return;
        if (GetBool(2)) InventoryHelper.UnsetFlag(flag);
        else InventoryHelper.SetFlag(flag, 0);
    }
}
