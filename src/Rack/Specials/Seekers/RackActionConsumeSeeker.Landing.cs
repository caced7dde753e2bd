/*
 * Settles a seeker that has come down. CompletedFlyTo runs as a routine of its own once a flight
 * has ended, reads off what the seeker carries, and then either hands it to a torch or turns to
 * the piece at the landing place. Touch resets that piece's marks and decides whether it is hit;
 * Hit sets down a splitter first and then queues a match or a burst. Both ways out lower
 * _fruitFlyProcessingCount, which the waits on the launching side watch.
 */
using System.Collections;

namespace CoreRack;

/// <summary>What a seeker does where it comes down: a torch may catch it; otherwise it hits its target and brings what it carries.</summary>
public sealed partial class RackActionConsumeSeeker
{
    private const float TORCH_ANIM_LENGTH = 0.25f;
    private const float RocketRemains = 0.75f;
    private const int PayloadExplosion = 3;

    private IEnumerator CompletedFlyTo(RackPieceSeeker seeker, Vector2 endPos)
    {
        var direction = SplitterModifier.GetRandomDirection(rack); // drawn at every landing, so that chance goes on the same
        var target = rack.GetPiece(endPos);
        // Hero seekers don't look for a torch. An empty landing place gives none either, even when
        // a torch stands beside it.
        var torch = target != null && _seekerMode is SeekerMode.Default or SeekerMode.Torch ? CheckForTorch(target) : null;
        var color = seeker.FoodIndex;
        // The payload was noted for this seeker at its launch; the _apply fields may have been set
        // for another one since. Removing it also tells whether it was listed.
        var bringsBurst = _prizedFruitSeekerList.Remove(seeker);
        var bringsSplitter = _splitterSeekerList.Remove(seeker, out var carried);
        if (bringsSplitter) direction = carried;
        // This has to come before the wait for launched seekers below, or the seeker would wait
        // for itself until the timeout.
        _launchedSeekers.Remove(seeker);
        Arrive(seeker, endPos, torch != null);
        if (torch != null)
        {
            _applySplitter = false;
            // The torch takes the blow, so the target loses its claim and can be chosen again.
            if (target != null) Release(target, endPos);
            rack.Signs.RaiseSeekerCaught(seeker, endPos, torch.Position, TORCH_ANIM_LENGTH);
            for (var time = 0f; time < TORCH_ANIM_LENGTH && seeker.IsThere; time += Time.deltaTime) yield return null;
            // Arrive leaves a caught seeker alone, so that it lasts through the torch's animation
            // and goes only here.
            seeker.Destroy(0);
            torch.CaptureButterfly(0);
            if (bringsBurst || bringsSplitter) torch.Trigger(this, false);
            _fruitFlyProcessingCount--;
            // No burst will follow, so whoever waits for one has to be let go from here.
            if (bringsBurst) PrizeFruitSeekerCaptured();
            yield break;
        }

        // In a splitter combo the hits are held back until _launchedSeekers is empty. Time passes
        // here, so the target is checked again afterwards.
        if (_combo == RackPiece.ECombo.EC_Splitter) yield return WaitForLaunchedSeekers();
        if (target != null && target.IsThere)
        {
            if (seeker.LaunchedFromSpread && target.IsHazard() && (bringsBurst || bringsSplitter) && rack.GetTile(endPos) is { } tile)
                tile.ShouldSpread = true;
            // Read before Touch sets the level to 0. PrepPieceForFlyTo claims with 1, so 2 or more
            // means that something else has reached the piece meanwhile.
            var hasPopped = target.ClaimedBySuperLevel > 1;
            // Touch stands first because its changes are needed in any case. A piece that has only
            // taken the colour is still hit when a burst or a splitter comes with the seeker.
            if (Touch(target, seeker, color) || bringsBurst || bringsSplitter) Hit(target, color, bringsBurst, bringsSplitter ? direction : null);
            yield return WaitForAboveActionsToComplete();
            if (hasPopped && rack.GetPiece(endPos) == target) target.ClaimPiece(this); // it can't be hit twice
            if (bringsBurst) target.EndDetonationEffect();
        }

        _fruitFlyProcessingCount--;
    }

    /// <summary>A torch takes what comes down on it or beside it.</summary>
    private RackPieceTorch? CheckForTorch(RackPiece? piece)
    {
        if (piece == null) return null;
        // The piece itself goes before its neighbors; among those the first one in the list's
        // order wins.
        if (Catches(piece) is { } own) return own;
        foreach (var cell in rack.GetCell(piece.Position)?.All8Neighbors ?? [])
            if (Catches(rack.GetPiece(cell.Position)) is { } near) return near;
        return null;

        // A torch under frost, or one whose CanDestroy is set, catches nothing.
        static RackPieceTorch? Catches(RackPiece? piece) => piece is RackPieceTorch { CanDestroy: false, FrostCount: 0 } torch ? torch : null;
    }

    private void Arrive(RackPieceSeeker seeker, Vector2 place, bool isCaught)
    {
        if (seeker.RackTarget is { IsLumaraTarget: true }) rack.Host.Legends?.IncrementLegendMeter();
        if (rack.HeroModeActive) rack.Notifications.RaiseRackCollectDynamicSupers(seeker);
        // RocketToBoard has already shown the pop for a rocket, so only other seekers show it
        // here. A caught one is destroyed by CompletedFlyTo.
        if (_seekerType == SeekerType.RocketSeeker)
        {
            if (!isCaught) seeker.Destroy(RocketRemains);
        }
        else if (!isCaught)
        {
            ShowPop(place);
            seeker.Destroy(0);
        }
    }

    private void Release(RackPiece target, Vector2 place)
    {
        target.ClaimedBySuperLevel = 0;
        target.WasSeekerTriggered = false;
        if (rack.GetCell(place) is { } cell) _seekerManager.PutFirst(cell);
    }

    /// <summary>Pieces that change their colours take the seeker's. True when the target is hit, too.</summary>
    private bool Touch(RackPiece target, RackPieceSeeker seeker, int color)
    {
        if (target.RackTarget is { IsLumaraTarget: true }) rack.Host.Legends?.IncrementLegendMeter();
        target.IsFlying = false;
        target.ClaimedBySuperLevel = 0;
        target.WasSeekerTriggered = true;
        // Counted up before it is used: the first landing gives a multiplier of 1, the third gives
        // 3.
        if (rack.HeroModeActive) target._scoreMultiplier = ++_heroModeTotalSeekersLanded;
        if (target is RackPieceRainbowSwirl { isMaster: true, Level: > 0, FrostCount: 0 } swirl) swirl.AddColorPetal(color, ParentAction);
        // Only an unfrozen piece that has no colour yet takes the colour instead of the hit. With
        // frost, or once coloured, it is hit like others.
        if (target is not RackPieceColorize { WasColorized: false, FrostCount: 0 } changing) return true;
        changing.TryChangeColor(color, RackPieceDynamicColor.ColorChange.Seeker, seeker.RackTarget, false);
        return false;
    }

    private void Hit(RackPiece target, int color, bool bringsBurst, SplitterModifier.DirectionEnum? splitter)
    {
        // The splitter goes on before anything is queued, so that it is in place when the match or
        // the burst is carried out.
        if (splitter is { } direction) ApplySplitterToDestination(target, direction, color);
        // An unfrozen prized fruit is matched even when the seeker brings a burst; under frost it
        // goes to Burst.
        if (!bringsBurst || target is { isPiecePrizedFruit: true, FrostCount: 0 }) Match(target);
        else Burst(target);
    }

    private void Match(RackPiece target)
    {
        // A part of a boulder is cleared through its master and queues no match. Without a master
        // it goes on as an ordinary piece.
        if (target is RackPieceBoulder { Master: { } master } boulder)
        {
            master.SlaveCleared(this, boulder, boulder.BoulderColorIndex, false);
            return;
        }

        var matches = new List<PieceMatch> { new(target) };
        RackActionConsumeRope.QueueAction(
            rack, null, RackActionConsumeCellDivider.CellDividerConsumeType.AllSides, target.Position, new Vector2(-1, -1), false, 0);
        // An unfrozen seeker that is hit counts double: a second one of a random colour is made on
        // the same spot, and both go into one list of matches.
        if (target is { isPieceSeeker: true, FrostCount: 0 })
        {
            var another = rack.MakeRackPiece(
                target.Position, null, "seeker", 0, false, RackPiece.SpecialType.Seeker, GetRandomSeekerColor(rack.ColorSet.ValidColors), 0)!;
            rack.Show(another);
            matches.Add(new PieceMatch(another));
        }

        RackActionProcessMatches.QueueAction(rack, this, matches, false, false, false, false);
    }

    private void Burst(RackPiece target)
    {
        // Clearing the boulder doesn't replace the explosion, which is still queued below.
        if (target is RackPieceBoulder boulder)
        {
            rack.Notifications.RaisePrizedFruitPopped(target.Position, true);
            boulder.Master?.SlaveCleared(null, boulder, boulder.BoulderColorIndex, false);
        }

        target.StartDetonationEffect();
        RackActionExplodeFruit.QueueAction(
            rack, this, new Queue<RackPiece>([target]), _seekerManager.SeekerPreDelayPF, _seekerManager.SeekerPostDelayPF, PayloadExplosion);
    }

    private void ApplySplitterToDestination(RackPiece target, SplitterModifier.DirectionEnum direction, int color)
    {
        // A boulder is given no splitter. One is fired from its place instead, in the direction of
        // the combo piece's splitter and not the one handed in; if the combo piece has none,
        // nothing is fired. With _splitterFoodIndex 3 and color 1 it gets 3; with -1 it gets 1.
        if (target.isPieceBoulder)
        {
            if (_comboPiece?.GetSplitter is { } splitter)
            {
                var context = new SplitterAtPosContext(
                    target.Position, splitter.Direction, 1, _splitterFoodIndex >= 0 ? _splitterFoodIndex : color, null, false, false, 0, false);
                RackActionFireASplitterAtPos.QueueAction(rack, null, context, false);
            }

            return;
        }

        // The layer takes the splitter's place: a blocker at level 3 goes to 2 and gets none,
        // while one at level 1 gets it. Hit goes on to its match or burst either way.
        if (target is { isPieceBlocker: true, Level: > 1 })
        {
            target.Level--;
            return;
        }

        if (target.HasSplitter) target.CrossSplitter();
        else if (target.AddSplitter(direction, false, true) is { } made) made.LastValidFoodIndex = color;
        target.ClaimedBySuperLevel = 0;
        if (target.GetSplitter is { } carried) carried.IsAboveFrost = true;
    }
}
