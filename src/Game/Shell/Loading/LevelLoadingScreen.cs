/// <summary>How far the player must have come for a hint to be of use to him.</summary>
public sealed record LevelLoadingScreen(string id, params LevelBand[] levelBands);
