/// <summary>The boat in which one rows. Saved by number, and part of the counters' names.</summary>
public enum TeamEnum
{
    None = 0,
    Red = 1,
    Blue = 2,
}
