/// <summary>Whether helpers can be taken along into a level.</summary>
public enum PrelevelPowerupLevelType
{
    InvalidLevel = 0,
    ValidLevel = 1,
}
