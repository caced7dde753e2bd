/// <summary>Who is most likely to answer: who was away for some days, then who is here every day, and last who hasn't been seen for long.</summary>
public static class MFSSort
{
    private const int DaysOfRegular = 2;
    private const int DaysOfLapsing = 7;

    /// <summary>The smallest comes first.</summary>
    public static int GetLapseBucket(int lapsedDays) => lapsedDays <= DaysOfRegular ? 1 : lapsedDays <= DaysOfLapsing ? 0 : 2;
}
