/// <summary>What lies between a dialog and the game.</summary>
public enum EInputBlockerMode
{
    Scrim = 0,
    Vignette = 1,
    Transparent = 2,
    None = 3,
}
