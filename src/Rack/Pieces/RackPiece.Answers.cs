using static CoreRack.SeekerRackCellSorter;

namespace CoreRack;

/// <summary>What each kind must say of itself, so that tools, specials and ways over the board treat it rightly.</summary>
public abstract partial class RackPiece
{
    public abstract HitBy HitBy { get; }

    public abstract PieceTraits Traits { get; }

    /// <summary>
    /// What it is worth to a rocket by itself; <see cref="SeekerSortType.NA"/> when only a goal makes it a target, null when no rocket may fly there.
    /// </summary>
    public abstract SeekerSortType? RocketValue { get; }

    public bool Has(HitBy anyOf) => (HitBy & anyOf) != 0;

    public bool Has(PieceTraits anyOf) => (Traits & anyOf) != 0;

    /// <summary>What it is worth to a rocket for a goal of the level that a kind like this serves.</summary>
    public virtual void RateForGoals(ref RocketRating rating) { }
}
