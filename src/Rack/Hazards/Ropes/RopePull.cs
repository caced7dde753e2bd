namespace CoreRack;

/// <summary>The player pulls a piece against a rope, which springs back.</summary>
public sealed record RopePull(Vector2 From, Vector2 To, RackFeatureCellDivider.CellDivider.CellDividerDef Rope);
