/// <summary>A voice on its way to another loudness.</summary>
public sealed class SoundFadeInfo
{
    public required ProtoSound soundData;
    public required Voice source;
    public float startVolume;
    public float targetVolume;
    public float timeToVolume;
    public float currentTime;
    public Action? callback;
}
