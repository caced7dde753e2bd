/// <summary>How near the camera may come to what it looks at, and how far away it may go.</summary>
public class CameraBounds
{
    public float minPerspectiveDistance;
    public float maxPerspectiveDistance;

    public float DistanceAt(float share) => minPerspectiveDistance + (maxPerspectiveDistance - minPerspectiveDistance) * share;

    public float ShareAt(float distance) => MathUtil.InverseLerp01(distance, minPerspectiveDistance, maxPerspectiveDistance);
}
