/// <summary>While anything is shown that isn't the game, the game is silent. When the last of it has ended, it sounds as the player had it.</summary>
public static class AdSilence
{
    private static HashSet<object> _shown = [];
    private static bool _isMusicMuted;
    private static bool _isSfxMuted;

    public static void Begin(object shown)
    {
        if (JXSoundManager.Instance.OrNull() is not { } sounds || !_shown.Add(shown) || _shown.Count > 1) return;
        (_isMusicMuted, _isSfxMuted) = (sounds.GetGroupMute(ProtoSoundGroup.music), sounds.GetGroupMute(ProtoSoundGroup.fx));
        Mute(sounds, true, true);
    }

    /// <summary>However it ended, and however often that is said.</summary>
    public static void End(object shown)
    {
        if (_shown.Remove(shown) && _shown.Count == 0 && JXSoundManager.Instance.OrNull() is { } sounds) Mute(sounds, _isMusicMuted, _isSfxMuted);
    }

    private static void Mute(JXSoundManager sounds, bool music, bool sfx)
    {
        sounds.SetGroupMute(ProtoSoundGroup.music, music);
        foreach (var group in (ReadOnlySpan<ProtoSoundGroup>)[ProtoSoundGroup.fx, ProtoSoundGroup.fanfare, ProtoSoundGroup.vo]) sounds.SetGroupMute(group, sfx);
    }
}
