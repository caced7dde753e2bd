namespace Stage;

/// <summary>A loudspeaker. Without one the game is silent, and otherwise the same: its voices keep their own time.</summary>
public interface ISoundDevice
{
    /// <summary>From now on it asks the mixer for sound whenever it needs some, on a thread of its own. False if there is no loudspeaker.</summary>
    bool Start(SoundMixer mixer);
}
