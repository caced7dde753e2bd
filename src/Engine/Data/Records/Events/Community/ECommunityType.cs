/// <summary>What is gathered together.</summary>
public enum ECommunityType
{
    Seeker = 0,
    Beam = 1,
    Bubble = 2,
    Badge = 3,
}
