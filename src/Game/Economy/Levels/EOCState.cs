/// <summary>Whether the player has come to the end of the levels, and of what kind that end is.</summary>
public enum EOCState
{
    EOCNone = 0,
    EOCRegion = 1,
    EOCChapter = 2,
}
