public enum FactoryRevealDifficulty
{
    Easy = 0,
    Medium = 1,
    Hard = 2,
}
