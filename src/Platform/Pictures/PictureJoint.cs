namespace Stage;

/// <summary>
/// Where a part of a figure hangs: on which other part (none for the first ones), where its pivot lies beside the spot on which the figure
/// stands, in units to the right and down, and all looks of the part, the usual one first. A look without a picture is nothing at all.
/// </summary>
public sealed record PictureJoint(string Figure, string Part, string? On, float X, float Y, string[] Looks);
