/// <summary>What a swipe moves: 0 is where it is, 1 and -1 are its neighbours.</summary>
public interface ISnappySwipeTarget
{
    void SetAmount(float amount);

    /// <summary>How far it may go; where there is no neighbour, not at all.</summary>
    void GetSwipeBounds(out float min, out float max);
}
