/// <summary>A range of levels, both ends included.</summary>
public readonly record struct LevelBand(int MinLevel, int MaxLevel)
{
    public bool Holds(int level) => MinLevel <= level && level <= MaxLevel;
}
