/// <summary>The sheet of a won level sounds the fuller, the better the level was played.</summary>
public sealed class LevelWinSoundHandler : Component
{
    public const string StarOneSoundId = "sti_LevelWinSummary1";
    public const string StarTwoSoundId = "sti_LevelWinSummary2";
    public const string StarThreeSoundId = "sti_LevelWinSummary";

    public static string SoundFor(float stars) => stars >= 3 ? StarThreeSoundId : stars >= 2 ? StarTwoSoundId : StarOneSoundId;

    public void playLevelWinSound()
    {
        if (GameSession.Rack.OrNull() is { } rack) JXEngineNotifications.RaiseAudio(SoundFor(rack.Stars));
    }
}
