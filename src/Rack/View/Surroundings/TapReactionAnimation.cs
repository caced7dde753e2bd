using System.Collections;

namespace CoreRack;

/// <summary>Something beside the board that moves when it is tapped, and then goes on with what it did.</summary>
public sealed class TapReactionAnimation : RackPart
{
    /// <summary>The name of the clip with which it reacts.</summary>
    public string defaultAnimation = "";

    public List<ClipPlayer> animComponents = [];
    public List<ParticleSystem> particleSystems = [];
    public string soundEffectID = "";

    public bool PlayEffect()
    {
        StartRoutine(PlayEffectAfterDelay(0));
        return true;
    }

    public IEnumerator PlayEffectAfterDelay(float delay)
    {
        if (delay > 0) yield return new WaitForSeconds(delay);
        foreach (var player in animComponents)
        {
            if (!player.Exists()
                || !player.Object.IsActiveInScene
                || player.Find(defaultAnimation) == null
                || player.IsPlaying && player.ClipName == defaultAnimation)
                continue;
            var before = player.IsPlaying ? player.ClipName : "";
            player.Play(defaultAnimation, 0.3f);
            if (before != "") player.PlayNext(before);
        }

        foreach (var particles in particleSystems) particles.Play();
        if (soundEffectID != "") Notifications.RaiseAudio(soundEffectID);
    }
}
