/// <summary>Marks in a text that steer its typewriter and are never printed.</summary>
public enum OrvaneCustomSymbol
{
    None = 0,
    Pause = 1,
    ChangeDelay = 2,
    RestoreDelay = 3,
    PlayAudio = 4,
}
