/// <summary>How a decoration moves in one of its axes when it is touched or put up.</summary>
public sealed class AccentAnimCurve
{
    public enum TransformAndAxis
    {
        PositionY = 0,
        ScaleAll = 1,
        ScaleY = 2,
        ScaleZ = 3,
        RotateX = 4,
        RotateY = 5,
        RotateZ = 6,
    }

    public TransformAndAxis TransformAxis = TransformAndAxis.ScaleAll;

    /// <summary>Added to the value at the start; its times go from 0 to 1.</summary>
    public Curve Curve = new((0, 0), (1, 1));

    /// <summary>In seconds.</summary>
    public float Duration = 0.5f;
}
