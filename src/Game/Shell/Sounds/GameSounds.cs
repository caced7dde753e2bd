/// <summary>Turns what happens in the game into sounds.</summary>
public static partial class GameSounds
{
    /// <summary>Counters of rewards that roll up.</summary>
    public enum DooberRollups
    {
        Invalid = 0,
        Coins = 1,
        BonusCoins = 2,
        Sugar = 3,
        PostLevel = 4,
    }

    public static bool musicEnabled { get; private set; } = true;
    public static bool sfxEnabled { get; private set; } = true;

    public static void AddGameSounds() => throw new NotImplementedException();
    public static void SetMusicMuted(bool mute, string fromLocation) => throw new NotImplementedException();
    public static void SetSFXMuted(bool mute, string fromLocation) => throw new NotImplementedException();
    public static void HandleGamePause(bool pause) => throw new NotImplementedException();
    public static void OnUIButtonPress() { }
    public static void OnShuffleImpactText() { }
    public static void StartPlayingGameMusic(bool ignoreDelay = false) { }
    public static void StopPlayingGameMusic() { }
    public static void StartPlayingHeroMusic(bool ignoreDelay = true) { }
    public static void PlaySplashMusic(bool stopMusic = false, float fade = 0) { }
    public static void PlayMapMusic() { }
    public static void StartDooberRollup(DooberRollups rollupType) { }
    public static void StopDooberRollup(DooberRollups rollupType, bool killLoop = true) { }
    public static void NukeCacheGameSounds() { }
}
