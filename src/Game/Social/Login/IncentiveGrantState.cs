using System.Collections;

/// <summary>What waits on the doormat for whoever has joined the circle.</summary>
public class IncentiveGrantState : JXGameState
{
    public override void OnEnterState()
    {
        base.OnEnterState();
        StartRoutine(DoGrantDialog());
    }

    private IEnumerator DoGrantDialog()
    {
        var amount = SocialManager.FacebookIncentiveAmount;
        SocialManager.GrantFBIncentiveRewards(); // it is his, whatever happens to the dialog
        yield return Dialogs.Open(new IncentiveDialog(amount));
        JXGlobals.GetManager<JXGameStateManager>()?.RemoveStateFromStack(this);
    }
}
