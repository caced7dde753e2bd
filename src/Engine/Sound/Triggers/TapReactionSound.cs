/// <summary>Says which sound a tap makes: one after the other, or any.</summary>
public sealed class TapReactionSound : Component
{
    public static event Action<string>? OnPlaySound;

    public List<string> soundIDs = [];
    public bool playSequential = true;

    private int soundIndex;

    public static void RaisePlaySound(string soundId) => OnPlaySound.Tell(soundId);

    public bool PlaySound()
    {
        if (soundIDs.Count == 0) return true;
        if (!playSequential) soundIndex = Random.Shared.Next(soundIDs.Count);
        RaisePlaySound(soundIDs[soundIndex]);
        soundIndex = (soundIndex + 1) % soundIDs.Count;
        return true;
    }
}
