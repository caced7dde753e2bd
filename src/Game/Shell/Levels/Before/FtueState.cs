/// <summary>The steps in which a player gets to know the helpers that he can take along. They are saved by their names.</summary>
public enum FtueState
{
    HasSeenPurchaseFtue = 0,
    powerup_surprisebox = 1,
    powerup_taffyshower = 2,
    powerup_crossbeam = 3,
    HasSeenWatchToEarnFtue = 4,
    powerup_timed = 5,
}
