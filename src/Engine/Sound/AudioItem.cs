/// <summary>A place in a group of sounds: its voice, and the sound that was last put there.</summary>
public sealed class AudioItem(Voice audioSource)
{
    public const float NotDrawn = -1;

    public readonly Voice audioSource = audioSource;

    /// <summary>Picked for a sound that hasn't begun yet.</summary>
    public bool reservedItem;
    public ProtoSound? soundData;
    public int frameStarted = -1;

    /// <summary>The voice follows it.</summary>
    public SceneObject? target;
    public float randomVolume = NotDrawn;
    public float randomPitch = NotDrawn;

    public bool IsPlaying => audioSource.IsPlaying;

    public bool Holds(string id) => soundData?.id == id;

    public void Clear()
    {
        (reservedItem, soundData, frameStarted) = (false, null, -1);
        randomVolume = randomPitch = NotDrawn;
    }
}
