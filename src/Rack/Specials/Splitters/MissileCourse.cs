namespace CoreRack;

/// <summary>The way of a missile, in cells.</summary>
/// <param name="CurveScale">How far it swings aside, measured by its way.</param>
/// <param name="Side">To one side or the other; with 0 its goal decides.</param>
public readonly record struct MissileCourse(Vector2 From, Vector2 To, float Seconds, bool IsStraight, float CurveScale, float Side, bool UsesWorldPosition);
