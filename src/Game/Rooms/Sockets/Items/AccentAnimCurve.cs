/// <summary>How one value of an accent moves while it comes.</summary>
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

    /// <summary>Over the duration, from 0 to 1.</summary>
    public Curve Curve = new((0, 0), (1, 1));

    /// <summary>In seconds.</summary>
    public float Duration = .5f;
}
