/// <summary>
/// Grades a celebration; the numbers are indices into CelebrationSystemViewModel's durations.
/// </summary>
public enum CelebrationIntensity
{
    Small = 0,
    Medium = 1,
    Large = 2,
}
