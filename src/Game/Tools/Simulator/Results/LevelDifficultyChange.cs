/// <summary>
/// Says which way a level has moved from its target; NA until SimulatorLevelChecker finds a
/// difference.
/// </summary>
public enum LevelDifficultyChange
{
    NA = 0,
    EASIER = 1,
    HARDER = 2,
}
