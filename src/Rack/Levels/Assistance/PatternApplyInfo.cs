namespace CoreRack;

/// <summary>A place where a pattern would fit: which new cell it is for, how far it is moved, its colour, and how many new cells it fills.</summary>
public readonly record struct PatternApplyInfo(Pattern p, int targetPos, int offset, int color, int numColorsNeeded);
