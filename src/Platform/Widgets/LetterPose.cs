using System.Numerics;

namespace Stage;

/// <summary>Where one letter of a label stands, away from its usual place.</summary>
public struct LetterPose
{
    /// <summary>Where its middle lies at rest, in the label's own units. Only to be read.</summary>
    public Vector2 Middle;

    public Vector2 Shift;

    /// <summary>Degrees, counter-clockwise about the letter's middle.</summary>
    public float Angle;
    public float Scale;
    public float Alpha;
}
