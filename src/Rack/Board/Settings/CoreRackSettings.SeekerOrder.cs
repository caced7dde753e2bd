/*
 * Ranks the categories that seekers can fly to. The order is written once, as a list, and two
 * arrays are built from it when the class is initialised: one leads from a place to its category,
 * the other from a category to its place. The two lookups read only these arrays, so neither has
 * to search the list. A smaller place means a more useful target, and moving a line in the list
 * changes the ranking.
 */
using static CoreRack.SeekerRackCellSorter;

namespace CoreRack;

public static partial class CoreRackSettings
{
    /// <summary>What seekers fly to, the most useful first.</summary>
    public static readonly List<SeekerSortType> PriorityOrderList =
    [
        SeekerSortType.Rock,
        SeekerSortType.DropFlowBasedObstructor1,
        SeekerSortType.DropFlowBasedObstructor2,
        SeekerSortType.DropFlowBasedObstructor3,
        SeekerSortType.DropFlowBasedObstructor4,
        SeekerSortType.DropFlowBasedObstructor5,
        SeekerSortType.DropFlowBasedObstructor6,
        SeekerSortType.DropFlowBasedObstructor7,
        SeekerSortType.DropFlowBasedObstructor8,
        SeekerSortType.BoulderIncompleWinCondition,
        SeekerSortType.CollectableLM,
        SeekerSortType.FrogPieceTopRow,
        SeekerSortType.RevealClearPiece,
        SeekerSortType.Whirlpool,
        SeekerSortType.Boulder,
        SeekerSortType.Bone,
        SeekerSortType.RainbowSwirls,
        SeekerSortType.DropLegendBottomRow,
        SeekerSortType.DropPieceBottomRow,
        SeekerSortType.BigMover,
        SeekerSortType.Path1,
        SeekerSortType.DropLegendLowRow,
        SeekerSortType.DropPieceLowRow,
        SeekerSortType.PlumpedHigh,
        SeekerSortType.CollectableHazard,
        SeekerSortType.HazardLevel9,
        SeekerSortType.HazardLevel8,
        SeekerSortType.HazardLevel7,
        SeekerSortType.HazardLevel6,
        SeekerSortType.HazardLevel5,
        SeekerSortType.HazardLevel4,
        SeekerSortType.HazardLevel3,
        SeekerSortType.HazardLevel2,
        SeekerSortType.HazardLevel1,
        SeekerSortType.Spread,
        SeekerSortType.CurtainReveal,
        SeekerSortType.DropBelow1,
        SeekerSortType.DropBelow2,
        SeekerSortType.DropBelow3,
        SeekerSortType.DropBelow4,
        SeekerSortType.DropBelow5,
        SeekerSortType.DropBelow6,
        SeekerSortType.DropBelow7,
        SeekerSortType.DropBelow8,
        SeekerSortType.MudAnyLevel,
        SeekerSortType.Path2,
        SeekerSortType.Path3,
        SeekerSortType.Path4,
        SeekerSortType.Path5,
        SeekerSortType.Path6,
        SeekerSortType.Path7,
        SeekerSortType.PlumpedLow,
        SeekerSortType.Collectable,
        SeekerSortType.Mining,
        SeekerSortType.Wand,
        SeekerSortType.Blocker,
        SeekerSortType.Hay,
        SeekerSortType.SpecialSuper,
        SeekerSortType.Lowest,
    ];

    /// <summary>
    /// Static fields in one file are set in the order of their text, so both arrays must stay below
    /// PriorityOrderList; above it, they would be built from a list that is still null.
    /// </summary>
    private static readonly int[] _seekerPlaces = ListSeekerPlaces();
    /// <summary>
    /// A copy: changing the list at run time would alter neither array. The lookup's cast to uint
    /// turns a place of -1 into a huge number, so one comparison rejects both ends.
    /// </summary>
    private static readonly SeekerSortType[] _seekerOrder = [.. PriorityOrderList];

    /// <summary>What stands at a place in the order; none beside it.</summary>
    public static SeekerSortType GetSeekerCategory(int place) => (uint)place < (uint)_seekerOrder.Length ? _seekerOrder[place] : SeekerSortType.NA;

    /// <summary>Where a category stands in the order; -1 when it isn't listed.</summary>
    public static int GetSeekerPlace(SeekerSortType category) => _seekerPlaces[(int)category];

    /// <summary>
    /// Inverts the list: Rock, its first entry, gets 0, and DropFlowBasedObstructor1 gets 1. A
    /// category that isn't listed gets the -1 that IndexOf returns.
    /// </summary>
    private static int[] ListSeekerPlaces()
    {
        // The size takes Lowest to have the highest number in the enum. A category numbered above
        // it would have no slot, and GetSeekerPlace would throw.
        var places = new int[(int)SeekerSortType.Lowest + 1];
        for (var i = 0; i < places.Length; i++) places[i] = PriorityOrderList.IndexOf((SeekerSortType)i);
        return places;
    }
}
