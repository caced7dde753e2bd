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
        yield return Dialogs.Open(new IncentiveDialog(SocialManager.FacebookIncentiveAmount));
        Leave();
    }
}
