public class DailyBonusManagerV3
{
    public static DailyBonusManagerV3? Instance => null;
    public bool IsFeatureEligible => false;

    /// <summary>How many paintings are whole.</summary>
    public int PaintingNumber => 0;

    /// <summary>How many of the next one's four pieces he has.</summary>
    public int PaintingPiecesCollected => 0;

    /// <summary>A painting has just become whole, and is still shown.</summary>
    public bool LoadPreviousPainting => false;
}
