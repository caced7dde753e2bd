/*
 * Turns earned power-ups into queued actions that put special pieces on the rack. A caller gives a
 * count or a power-up id; the code pairs a SuperType with the validity test for it, lets the rack
 * search for a cell that passes, and queues the generating action there. The tests combine the
 * rack's own rules with _usedCoordinates, and a found cell is entered in that set before its
 * action is queued, so searches made one after another don't choose the same cell while the
 * earlier pieces are still waiting. An unknown id or a failed search places nothing and throws
 * nothing.
 */
using Orvane.Glenmark.CoreRack.RackActions;

namespace CoreRack;

/// <summary>Special pieces that boosts, neighbours and machines place on free cells.</summary>
public sealed partial class RackBonuses
{
    /// <summary>How strongly a cell near the middle is preferred.</summary>
    private const int MiddlePreference = 3;

    /// <summary>
    /// Used in place of a search when the first slingshot of a machine is awarded, see
    /// FindMachineReward.
    /// </summary>
    private static readonly Vector2 TutorialSlingShotCell = new(4, 4);

    /// <summary>
    /// The caller chooses superType, but the cell is checked by the splitter rules whichever type
    /// it is.
    /// </summary>
    public void AwardSplitterFromPowerUp(int count, RackActionGeneratePowerup.SuperType superType) => PlaceMany(count, superType, isValidSplitterLocation);
    public void AwardPrizedSuperFromPowerUp(int count) => PlaceMany(count, RackActionGeneratePowerup.SuperType.prized, isValidPrizedFruitLocation);
    public void AwardPaintFromPowerUp(int count) => PlaceMany(count, RackActionGeneratePowerup.SuperType.paint, isValidPlaceBarrelPiece);
    public void AwardBarrelFromPowerUp(int count) => PlaceMany(count, RackActionGeneratePowerup.SuperType.barrel, isValidPlaceBarrelPiece);
    public void AwardSeekerFromPowerUp(int count) => PlaceMany(count, RackActionGeneratePowerup.SuperType.seeker, isValidSeekerLocation);

    /// <summary>
    /// Draggers bypass PlaceMany: the rack picks the cell itself, so _usedCoordinates is neither
    /// asked nor extended here.
    /// </summary>
    public void AwardDraggerFromPowerUp(int count)
    {
        for (var i = 0; i < count; i++) rack.AddRandomDragger();
    }

    /// <summary>
    /// Places one piece for an id matched as a whole. The tests differ from those of the other
    /// awards in that they also keep the piece off the outer ring of cells.
    /// </summary>
    public void AwardNeighborBoostFromPowerUp(string boostId)
    {
        (RackActionGeneratePowerup.SuperType Type, Func<Vector2, bool> IsValid)? boost = boostId switch
        {
            "neighborboost_splitter" => (RackActionGeneratePowerup.SuperType.splitter, isValidNeighborBoostSplitterLocation),
            "neighborboost_prized" => (RackActionGeneratePowerup.SuperType.prized, isValidNeighborBoostPrizedFruitLocation),
            "neighborboost_barrel" => (RackActionGeneratePowerup.SuperType.barrel, isValidPlaceNeighborBoostBarrelPiece),
            "neighborboost_paint" => (RackActionGeneratePowerup.SuperType.paint, isValidPlaceNeighborBoostBarrelPiece),
            _ => null,
        };
        // An unknown id stops before the search, since the left side of the || already decides;
        // known and cell are both set once this line is passed.
        if (boost is not { } known || !rack.TryFindAnyCell(out var cell, known.IsValid)) return;
        _usedCoordinates.Add(cell);
        RackActionGenerateNeighborBoostPowerup.QueueAction(rack, null, known.Type, cell, null);
    }

    /// <summary>
    /// Same as the overload with a batch, with 0 in its place.
    /// </summary>
    public void AwardOrderBoardMachineGoalReward(string powerupId, bool isFirstTime, Vector2 tutorialCell)
    {
        // The pattern fails on null, so no action is queued without a reward and a cell; otherwise
        // it unpacks both. The cell is already reserved by then.
        if (FindMachineReward(powerupId, isFirstTime, tutorialCell) is not var (type, cell)) return;
        RackActionGenerateObMachinePowerup.QueueAction(rack, null, type, cell, null, 0, isFirstTime);
    }

    public void AwardOrderBoardMachineGoalReward(string powerupId, int batch, bool isFirstTime, Vector2 tutorialCell)
    {
        if (FindMachineReward(powerupId, isFirstTime, tutorialCell) is not var (type, cell)) return;
        RackActionGenerateObMachinePowerup.QueueAction(rack, null, type, cell, null, batch, isFirstTime);
    }

    /// <summary>
    /// These power-ups act as a whole and need no cell, so the id goes straight to the action that
    /// carries it out. An id without a case leaves the breadcrumb and does nothing else.
    /// </summary>
    public void TriggerOrderBoardPowerup(string powerupId)
    {
        JXCrashReportingManager.LeaveBreadcrumb("RackBonuses OrderBoard Powerup Start");
        switch (powerupId)
        {
            case "powerup_ob_smasher": RackActionOBSmasher.QueueAction(rack, null, powerupId); break;
            case "powerup_ob_assorted_gun": RackActionOBAssortedGun.QueueAction(rack, null, powerupId); break;
            case "powerup_ob_double_gum": RackActionOBDoubleGum.QueueAction(rack, null, powerupId); break;
            case "powerup_ob_candy_blender": RackActionOBCandyBlender.QueueAction(rack, null, powerupId); break;
        }
    }

    /// <summary>For a gift whose own cell can't take it any more.</summary>
    public bool TryFindCell(RackActionGeneratePowerup.SuperType type, out Vector2 cell)
    {
        // The arm with >= relies on the numeric order of SuperType: a value from slingshot0
        // upwards that no earlier arm names gets the slingshot test. Inserting or moving enum
        // members can therefore change the test without any error.
        Func<Vector2, bool> isValid = type switch
        {
            RackActionGeneratePowerup.SuperType.prized => isValidPrizedFruitLocation,
            RackActionGeneratePowerup.SuperType.paint or RackActionGeneratePowerup.SuperType.barrel => isValidPlaceBarrelPiece,
            RackActionGeneratePowerup.SuperType.seeker => isValidSeekerLocation,
            >= RackActionGeneratePowerup.SuperType.slingshot0 => IsValidSlingShotLocation,
            _ => isValidSplitterLocation,
        };
        // The cell isn't entered in _usedCoordinates here, so two calls in a row may return the
        // same one; reserving it is left to the caller.
        return rack.TryFindAnyCell(out cell, isValid);
    }

    /// <summary>
    /// IsFree comes first in these tests, so the rack isn't asked about a cell that another reward
    /// has taken.
    /// </summary>
    public bool isValidSplitterLocation(Vector2 cell) => IsFree(cell) && rack.isValidSplitterLocation(cell);
    public bool isValidPrizedFruitLocation(Vector2 cell) => IsFree(cell) && rack.isValidPrizedFruitLocation(cell);
    public bool isValidSeekerLocation(Vector2 cell) => IsFree(cell) && rack.IsValidSeekerLocation(cell);
    public bool IsValidSlingShotLocation(Vector2 cell) => IsFree(cell) && rack.IsValidSlingShotLocation(cell);
    public bool IsValidRockBusterCandyLocation(Vector2 cell) => IsFree(cell) && rack.IsValidRockBusterCandyLocation(cell);
    /// <summary>
    /// Serves barrels and paint alike, and refuses cells that count as an island.
    /// </summary>
    public bool isValidPlaceBarrelPiece(Vector2 cell) =>
        IsFree(cell) && !CoreRackUtilityLibrary.IsCoordAnIsland(rack, cell) && rack.isValidPlaceBarrelPiece(cell);
    /// <summary>
    /// The neighbour boost tests add the border rule to the rack's rule. For barrels and paint it
    /// stands where the island check is in isValidPlaceBarrelPiece.
    /// </summary>
    public bool isValidNeighborBoostSplitterLocation(Vector2 cell) => IsFree(cell) && !IsAtBorder(cell) && rack.isValidSplitterLocation(cell);
    public bool isValidNeighborBoostPrizedFruitLocation(Vector2 cell) => IsFree(cell) && !IsAtBorder(cell) && rack.isValidPrizedFruitLocation(cell);
    public bool isValidPlaceNeighborBoostBarrelPiece(Vector2 cell) => IsFree(cell) && !IsAtBorder(cell) && rack.isValidPlaceBarrelPiece(cell);

    private bool IsFree(Vector2 cell) => !_usedCoordinates.Contains(cell);

    /// <summary>
    /// True for the outermost ring. On a rack 9 wide, X of 0 and 8 are border and 1 to 7 are not; a
    /// rack of 2 or fewer cells in either direction is all border.
    /// </summary>
    private bool IsAtBorder(Vector2 cell) => cell.X < 1 || cell.Y < 1 || cell.X >= rack.Width - 1 || cell.Y >= rack.Height - 1;

    /// <summary>
    /// Queues up to count pieces, one search for each; a count of 0 or less does nothing.
    /// </summary>
    private void PlaceMany(int count, RackActionGeneratePowerup.SuperType type, Func<Vector2, bool> isValid)
    {
        for (var i = 0; i < count; i++)
        {
            if (!rack.TryFindAnyCell(out var cell, isValid))
            {
                // A failed search ends the run for seekers. For other types it costs this round
                // only and the next round searches again, so fewer than count pieces may come out.
                if (type == RackActionGeneratePowerup.SuperType.seeker) break;
                continue;
            }

            // Must happen before the next round, because the queued action hasn't necessarily
            // placed its piece yet and the rack alone may still offer this cell.
            _usedCoordinates.Add(cell);
            RackActionGeneratePowerup.QueueAction(rack, null, type, cell, null);
        }
    }

    /// <summary>What a machine gives, and a free cell for it; null when there is none.</summary>
    private (RackActionGeneratePowerup.SuperType, Vector2)? FindMachineReward(string powerupId, bool isFirstTime, Vector2 tutorialCell)
    {
        JXCrashReportingManager.LeaveBreadcrumb("RackBonuses OB reward start");
        (RackActionGeneratePowerup.SuperType Type, Func<Vector2, bool> IsValid)? reward = powerupId switch
        {
            BOOST_SPLITTER => (RackActionGeneratePowerup.SuperType.splitter, isValidSplitterLocation),
            BOOST_BUBBLE => (RackActionGeneratePowerup.SuperType.prized, isValidPrizedFruitLocation),
            BOOST_ROCKET => (RackActionGeneratePowerup.SuperType.seeker, isValidSeekerLocation),
            "powerup_eightway_2cells" => (RackActionGeneratePowerup.SuperType.eightway2cells, isValidSplitterLocation),
            BOOST_SLINGSHOT => (RackActionGeneratePowerup.SuperType.slingshot0, IsValidSlingShotLocation),
            "powerup_slingshot_1" => (RackActionGeneratePowerup.SuperType.slingshot1, IsValidSlingShotLocation),
            "powerup_slingshot_2" => (RackActionGeneratePowerup.SuperType.slingshot2, IsValidSlingShotLocation),
            "powerup_slingshot_3" => (RackActionGeneratePowerup.SuperType.slingshot3, IsValidSlingShotLocation),
            BOOST_ROCKBUSTER => (RackActionGeneratePowerup.SuperType.rockbuster0, IsValidRockBusterCandyLocation),
            "powerup_rockbuster_1" => (RackActionGeneratePowerup.SuperType.rockbuster1, IsValidRockBusterCandyLocation),
            "powerup_rockbuster_2" => (RackActionGeneratePowerup.SuperType.rockbuster2, IsValidRockBusterCandyLocation),
            "powerup_rockbuster_3" => (RackActionGeneratePowerup.SuperType.rockbuster3, IsValidRockBusterCandyLocation),
            _ => null,
        };
        // Ids are compared whole: "powerup_splitter_streak" yields a splitter, the bare prefix
        // "powerup_splitter" yields null here.
        if (reward is not var (type, isValid)) return null;

        Vector2 cell;
        // The two tutorial cases come before any search, because the piece has to appear on a set
        // cell; that cell isn't run through isValid.
        if (isFirstTime && powerupId == BOOST_SLINGSHOT) cell = TutorialSlingShotCell;
        else if (isFirstTime && powerupId == BOOST_ROCKBUSTER) cell = tutorialCell;
        else if (type >= RackActionGeneratePowerup.SuperType.rockbuster0)
        {
            // From rockbuster0 upwards a cell near the middle is tried first, and any valid cell
            // is taken when that fails. The comparison depends on the order of SuperType.
            if (!rack.TryFindRandomCellThroughNormalDistribution(out cell, isValid, false, MiddlePreference) && !rack.TryFindAnyCell(out cell, isValid))
                return null;
        }
        else if (!rack.TryFindAnyCell(out cell, isValid)) return null;

        // Reached only with a cell in hand, so a failed search leaves the set as it was. Tutorial
        // cells are reserved too, which keeps later searches off them.
        _usedCoordinates.Add(cell);
        return (type, cell);
    }
}
