/// <summary>What the player is told when he sees the hill for the first time.</summary>
public enum FTUESteps
{
    FTUE_WAITING = 0,
    FTUE_INTRO = 1,
    FTUE_MILESTONE = 2,
    FTUE_FINAL = 3,
    FTUE_GRANDPRIZE = 4,
    FTUE_CHOOSEPATH = 5,
    FTUE_COMPLETED = 6,
}
