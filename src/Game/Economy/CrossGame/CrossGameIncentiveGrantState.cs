using System.Collections;

/// <summary>What another game of the maker's has promised to whoever begins this one. He has it already when he reads of it.</summary>
public class CrossGameIncentiveGrantState : JXGameState
{
    private const string Reason = "brisel_install_reward";

    private Routine? _award;

    /// <summary>Set by whoever pushes the state.</summary>
    public BriselReward? item { get; set; }

    /// <summary>Also when another state has lain over it: it is given once.</summary>
    public override void OnEnterState()
    {
        base.OnEnterState();
        _award ??= StartRoutine(AwardPrize());
    }

    private IEnumerator AwardPrize()
    {
        if (item is { } prize && CrossGameManager.Instance.OrNull() is { } games)
        {
            games.RewardReason = Reason;
            if (prize.GrantLocalReward())
            {
                JXGameManager.SaveUserBlobImmediate(true);
                yield return ModalDialog.WaitOnClose(ModalDialog.DoModal<BriselCrossAwardDialog>("Collect", prize));
            }
        }

        Leave();
    }
}
