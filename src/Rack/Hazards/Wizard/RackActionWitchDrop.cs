/*
 * Turns randomly chosen plain fruit into rocks, one for each stone thrown. DoAction brings out the
 * witch, waits, and lets CreateRocks start one Throw for each cell; every Throw makes its rock on
 * landing and raises a shared counter that CreateRocks watches. A throw without the chance for
 * good uses up one entry of the feature's WitchDrops, and after the last entry the witch is
 * destroyed.
 */
using System.Collections;

namespace CoreRack;

/// <summary>She throws stones: the fruit that they hit turns to rock. When nobody has ordered her, a rock may bring moves.</summary>
public sealed class RackActionWitchDrop : RackActionBaseFruitUtil
{
    /// <summary>
    /// The longest wait for the stones, in seconds, so that a throw that never lands can't hold up
    /// the action for good.
    /// </summary>
    private const float kLockupStateDurationThreshold = 5;
    private const float SecondsOfSilence = 4;
    /// <summary>
    /// The flight settings are in ticks, and 60 of them make a second.
    /// </summary>
    private const float TicksPerSecond = 60;

    private int _witchDropAmount;
    private int _witchDropLevel;
    private bool _hasChanceForGood;
    private int _witchDropAmountCompletedCount;

    /// <param name="parentAction">None: nobody waits for it.</param>
    /// <param name="amount">So many stones, if there is fruit enough.</param>
    /// <param name="level">So hard are the rocks.</param>
    /// <param name="useChanceForGood">A rock may bring moves.</param>
    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, int amount, int level, bool useChanceForGood) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionWitchDrop>(parentAction, amount, level, useChanceForGood);

    /// <summary>
    /// The order must match the arguments in QueueAction, as they are cast by place.
    /// </summary>
    public override void InitParams(object?[] args) => (_witchDropAmount, _witchDropLevel, _hasChanceForGood) = ((int)args[0]!, (int)args[1]!, (bool)args[2]!);

    protected override IEnumerator DoAction()
    {
        rack.Signs.RaiseSilenced(SecondsOfSilence);
        if (rack.WinLose.IsWinPending() || rack.RackDef.GetFeature<RackFeatureWitchDrops>() is not { } feature)
        {
            // The action must be completed on this way out too, although nothing is thrown.
            OnActionComplete();
            yield break;
        }

        feature.SetWitchActive(true);
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("WitchOrb_Delay"));
        yield return CreateRocks();
        // With two entries, the first drop sets the index to 1 and she only withdraws; the second
        // sets it to 2 and she is destroyed. An empty list also leads to DestroyWitch.
        if (!_hasChanceForGood && feature.WitchDrops.Count > 0) feature.WitchDropIndex++;
        if (feature.WitchDropIndex < feature.WitchDrops.Count) feature.SetWitchActive(false);
        else feature.DestroyWitch();
        OnActionComplete();
    }

    private IEnumerator CreateRocks()
    {
        var cells = rack.RackDef.GetPlayableCoords().Where(CanBeHit).ToList();
        rack.Shuffle(cells);
        float shortest = CoreRackSettings.GetSetting("WitchOrb_Fly_Duration_Min"), longest = CoreRackSettings.GetSetting("WitchOrb_Fly_Duration_Max");
        // With too little fruit, fewer stones fly. With none, both loops are skipped and nothing
        // is divided by zero.
        var thrown = Math.Min(_witchDropAmount, cells.Count);
        for (var i = 0; i < thrown; i++)
        {
            // Decided now: which of them lands first is only to look at.
            var isGood = rack.RandomInt(100) <= CoreRackSettings.GetSetting("WitchOrb_PlusMoveChance") && _hasChanceForGood;
            // The flights are spread between the two durations: with four stones the fractions are
            // 1/4, 1/2, 3/4 and 1, so the last takes the longest.
            StartRoutine(Throw(cells[i], float.Lerp(shortest, longest, (i + 1f) / thrown) / TicksPerSecond, isGood ? "rock" : "rockA"));
        }

        for (var time = 0f; _witchDropAmountCompletedCount < thrown && time < kLockupStateDurationThreshold; time += Time.deltaTime) yield return null;
    }

    /// <summary>
    /// An empty cell fails the pattern as well, so only cells with a piece are hit.
    /// </summary>
    private bool CanBeHit(Vector2 cell) => rack.GetPiece(cell) is { isPieceFruitOnly: true, FrostCount: 0, HasSplitter: false, ClaimedBySuperLevel: < 1 };

    private IEnumerator Throw(Vector2 cell, float seconds, string kind)
    {
        rack.Notifications.RaiseAudio("WitchOrb_Throw");
        rack.Signs.RaiseWitchThrew(cell, seconds);
        yield return new WaitForSeconds(seconds);
        CreateRock(cell, kind);
        // Counted only after the rock is made, so that a full count means all rocks are on the
        // board.
        _witchDropAmountCompletedCount++;
    }

    private void CreateRock(Vector2 cell, string kind)
    {
        var rock = rack.PieceManager.MakeRackPiece(cell, null, kind, _witchDropLevel, true, RackPiece.SpecialType.NA, -1, 0);
        rack.Show(rock);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_Sludge, cell);
        rack.Notifications.RaiseAudio("WitchOrb_Land");
    }
}
