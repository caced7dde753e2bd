/// <summary>How one letter moves: away from its place, in its size, how much of it is seen. All letters do the same, one after the other.</summary>
public sealed record LetterClip(float Seconds)
{
    /// <summary>Of the whole word, as a share of what it would have.</summary>
    public float Size { get; init; } = 1;

    public Curve? X { get; init; }
    public Curve? Y { get; init; }
    public Curve? Scale { get; init; }
    public Curve? Turn { get; init; }
    public Curve? Alpha { get; init; }

    public void Pose(ref LetterPose letter, float time)
    {
        letter.Shift += new Vector2(X?.At(time) ?? 0, Y?.At(time) ?? 0) - letter.Middle * (1 - Size);
        letter.Scale *= Size * (Scale?.At(time) ?? 1);
        letter.Angle += Turn?.At(time) ?? 0;
        letter.Alpha *= Alpha?.At(time) ?? 1;
    }
}
