using System.Collections;
using Reward = PostLevelWinRewardCellViewModel.Reward;

/// <summary>After a win: its stars light up, the row moves on, and the next level opens. Nothing can be touched meanwhile.</summary>
public partial class LevelNodesBarDialog
{
    private LevelNode? _nextLevelNode;
    private bool _isInputOff;

    private IEnumerator doDelayedProgress(LevelNodesBarState state, int index)
    {
        try
        {
            yield return ShowProgress(state, index);
        }
        finally
        {
            RestoreEventMask(); // also when something of it has failed
        }
    }

    private IEnumerator ShowProgress(LevelNodesBarState state, int index)
    {
        var next = Math.Min(index + state.DelayedVelocity, _levelsToUse.Count - 1);
        _isInputOff = true;
        JXUIManager.Instance.OrNull()?.DeactivateUITouch();
        _nextLevelNode = NodeOf(next);
        if (_nextLevelNode.Exists()) _nextLevelNode.SetLockedOverride(true);
        while (TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == true) yield return null;
        yield return Wait.Seconds(.25f);
        if (NodeOf(index) is { } won)
        {
            yield return won.DelayedProgressStars();
            // A win whose dialog never came.
            if (PendingLevelRewards.Instance is { HasRewardsToGrant: true } rewards) yield return rewards.DooberRewards(Flights(won.Object), won.Object);
        }

        state.ApplyDelayedVelocity();
        state.DelayedVelocity = 0;
        SpringMover.Begin(_view.Object, new(-next * NodeDistance, 0, 0), 8);
        yield return Wait.Seconds(.5f);
        if (_nextLevelNode.Exists())
        {
            _nextLevelNode.SetUnlockAndStars(false);
            if (!_nextLevelNode.IsLocked) _nextLevelNode.DoLevelActiveFX();
            JXEngineNotifications.RaiseAudio("sfx_star_coin_explode");
        }

        _nextLevelNode = null;
        yield return Wait.Seconds(.5f);
        state.DoDelayedProgress = false;
        RestoreEventMask();
        OnLevelNodePressed(FindNews(state) ?? _levelsToUse[next], false);
    }

    private DooberParamsAndString[] Flights(SceneObject from) =>
    [
        new(GameProtoDatabase.GetSoftCostCurrencyName(), RewardFlight.Create(Object, from, null, Reward.SoftCurrency, 1)),
        new(GameProtoDatabase.GetHardCostCurrencyName(), RewardFlight.Create(Object, from, null, Reward.HardCurrency, 3)),
    ];

    private void RestoreEventMask()
    {
        if (!_isInputOff) return;
        _isInputOff = false;
        JXUIManager.Instance.OrNull()?.ReactivateUITouch();
    }
}
