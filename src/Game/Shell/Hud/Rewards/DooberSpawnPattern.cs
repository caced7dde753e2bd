/// <summary>Where the pickups of a series appear around their start.</summary>
public enum DooberSpawnPattern
{
    Single = 0,
    CircleArea = 1,
    CircleEdge = 2,
    Spiral = 3,
}
