/*
 * Plays the bonus round after a win. Setup reads the moves left and picks the mode; DoAction then
 * either plays rounds until the moves are gone or, with none left, fires the specials on the board
 * once. Each round spends moves on prized fruit or seekers and then calls FireAll, which waits for
 * the specials it sets off. _remainingMoves drives the loop, so whatever creates pieces must lower
 * it. OnActionComplete switches the mode off again.
 */
using System.Collections;

namespace CoreRack;

/// <summary>
/// The bonus after a win: all specials go off, and each move that is left becomes another, until the moves are used up.
/// </summary>
public sealed partial class RackActionHeroMode : RackActionBaseFruitUtil
{
    private const int MostSeekersOfARound = 50;

    /// <summary>With fewer moves than these they become prized fruit, with more of them seekers.</summary>
    private const int FewMoves = 5;

    private const float RestWithoutSupers = 2.5f;
    private const float MusicDelay = 0.75f;

    private int _remainingMoves;
    private bool _prizedFruitHeroMode;
    /// <summary>
    /// Running total over the rounds, handed to each new batch of seekers.
    /// </summary>
    private int _heroModeSeekersLandedCount;

    public override void OnActionComplete()
    {
        base.OnActionComplete();
        if (rack.Exists()) rack.HeroModeActive = false;
        rack.Notifications.RaiseHeroModeActive(false);
    }

    protected override void Setup()
    {
        base.Setup();
        _remainingMoves = rack.WinLose.GetMovesRemaining();
        // 4 moves give prized fruit, 5 give seekers.
        _prizedFruitHeroMode = _remainingMoves < FewMoves;
    }

    protected override IEnumerator DoAction()
    {
        rack.HeroModeActive = true;
        rack.Notifications.RaiseMovesBeforeHeroMode(_remainingMoves);
        rack.Notifications.RaiseHeroModeActive(true);
        // Nothing to spend and nothing to fire: the player then gets a longer rest in place of a
        // show.
        var isEmpty = _remainingMoves <= 0 && !ScanRackForSupers();

        // A simulation needs neither music nor the opening waits.
        if (!rack.IsSimulating)
        {
            StartRoutine(StartHeroMusic());
            rack.Host.Hud?.ShowFinalHarvest();
            if (isEmpty) yield return new WaitForSeconds(RestWithoutSupers);
            yield return WaitTicks("HeroMode_Start_Ticks_Delay");
        }

        if (_remainingMoves > 0)
        {
            rack.CollapseCountThisTurn = -1;
            yield return PlayRounds();
            CoreRackSettings.ToggleEventHeroMode(false);
            yield return WaitTicks("HeroMode_End_Ticks_Delay");
        }
        else
        {
            yield return FireAll();
        }

        OnActionComplete();
    }

    /// <summary>
    /// What the player has left behind goes off with the first round. A round that spends no move is the last: nothing is left on the board that
    /// could be hit.
    /// </summary>
    private IEnumerator PlayRounds()
    {
        // Starting from the largest integer lets the first round in. A seeker round that leaves 7
        // moves at 7 fails the test and ends the loop, while prized fruit may go on without this
        // check.
        for (var before = int.MaxValue; _remainingMoves > 0 && (_remainingMoves < before || _prizedFruitHeroMode);)
        {
            before = _remainingMoves;
            CoreRackSettings.ToggleEventHeroMode(true);
            yield return WaitTicks("HeroMode_Start_Round_Ticks_Delay");
            if (_prizedFruitHeroMode)
            {
                yield return ProcessPrizedFruitHeroMode();
                // A round without any prized fruit may have spent nothing. With 3 moves before and
                // after, 3 < 3 would end the loop; the reset gives seekers at least one round.
                if (!_prizedFruitHeroMode) before = int.MaxValue;
            }
            else
            {
                yield return ProcessSeekerHeroMode();
            }

            yield return FireAll();
        }
    }

    private IEnumerator FireAll()
    {
        _actionMgr.QueueAction<RackActionTriggerSupers>(this);
        // Waits until no action of this kind is active, whoever queued it.
        yield return WaitUntil(() => _actionMgr.GetCountActiveActions<RackActionTriggerSupers>() == 0);
    }

    private IEnumerator ProcessSeekerHeroMode()
    {
        // 70 moves ask for 50 seekers first and, if all appear, for 20 in the next round.
        var seekers = RackActionConsumeSeeker.HeroModeQueueAction(rack, this, Math.Min(_remainingMoves, MostSeekersOfARound), _heroModeSeekersLandedCount);
        // No move is spent then, so the main loop ends after this round's FireAll.
        if (seekers == null) yield break;
        yield return WaitForActionToComplete(seekers);
        _heroModeSeekersLandedCount += seekers.SpawnedCount;
        // Only seekers that really appeared cost a move, not the number asked for.
        _remainingMoves -= seekers.SpawnedCount;
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        yield return WaitForAboveActionsToComplete();
    }

    /// <summary>
    /// Looks for prized fruit, barrels, dragger crates and splitters; one is enough.
    /// </summary>
    private bool ScanRackForSupers()
    {
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece != null && (piece.isPiecePrizedFruit || piece.isPieceBarrel || piece.isPieceDraggerCrate || piece.HasSplitter)) return true;
        return false;
    }

    private IEnumerator StartHeroMusic()
    {
        if (!rack.Host.IsMusicEnabled) yield break;
        yield return new WaitForSeconds(MusicDelay);
        rack.Notifications.RaiseStartHeroMode();
    }

    /// <summary>
    /// Settings count in sixtieths of a second: 90 gives 1.5 seconds. Dividing by a float keeps the
    /// fraction.
    /// </summary>
    private static WaitForFrames WaitTicks(string setting) => new WaitForSeconds(CoreRackSettings.GetSetting(setting) / 60f);
}
