/// <summary>What waits on the doormat for whoever has joined the circle.</summary>
public class IncentiveGrantState : DialogFlowState
{
    protected override ModalDialog? Open() =>
        Dialogs.Open(new IncentiveDialog(SocialManager.FacebookIncentiveAmount)) is { IsCompleted: false } opened ? opened.Dialog : null;
}
