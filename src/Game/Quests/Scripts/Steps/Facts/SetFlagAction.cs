/// <summary>Remembers something about the player.</summary>
public sealed class SetFlagAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        // Without a number in parameter 2 the flag becomes 1; without a name nothing is set.
        if (GetText(1) is { Length: > 0 } flag) InventoryHelper.SetFlag(flag, GetInt(2, 1));
    }
}
