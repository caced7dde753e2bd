namespace Stage;

/// <summary>
/// Where a part of a figure hangs: on which other part (none for the first ones), and where its pivot lies in the figure's box, in units
/// from the upper left.
/// </summary>
public sealed record PictureJoint(string Figure, string Part, string? On, float X, float Y);
