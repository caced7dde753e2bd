/// <summary>
/// Sets two variant flags to fixed values, familiarity to 1 and innovation to 0; it reads no
/// parameters.
/// </summary>
public sealed class SaveFtueVariant(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        InventoryHelper.SetFlag(FTUEManager.FTUE_VARIANT_FAMILIARITY, 1);
        InventoryHelper.SetFlag(FTUEManager.FTUE_VARIANT_INNOVATION, 0);
    }
}
