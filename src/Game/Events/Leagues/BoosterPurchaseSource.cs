/// <summary>Where somebody has got a gust.</summary>
public enum BoosterPurchaseSource
{
    LeaderboardDialog = 0,
    PrelevelDialog = 1,
    Grant = 2,
    FTUE = 3,
}
