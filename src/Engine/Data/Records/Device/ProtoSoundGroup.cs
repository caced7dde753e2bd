/// <summary>
/// Sorts sounds into four groups; a value left unset reads as music, which is 0.
/// </summary>
public enum ProtoSoundGroup
{
    music = 0,
    fx = 1,
    fanfare = 2,
    vo = 3,
}
