/// <summary>Tells the player that there is a prize wheel.</summary>
public sealed class ShowPrizeWheelUnlockedDialog(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => ModalDialog.DoModal<PrizeWheelUnlockedDialog>();
}
