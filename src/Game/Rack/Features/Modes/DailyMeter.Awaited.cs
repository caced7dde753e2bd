/*
 * Gives RackFeatureDailyLevel two meter calls that change nothing, even for a null piece.
 */
namespace CoreRack;

public static class DailyMeter
{
    extension(RackFeatureDailyLevel daily)
    {
        public void ResetMeter() { }
        public void CreateBadge(RackPiece? piece, bool isReplaced) { }
    }
}
