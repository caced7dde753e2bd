using System.Globalization;

namespace CoreRack;

/// <summary>
/// The clips of a character can call others by number: animators, particles, sounds. A description lists their names, and they find each other here
/// as soon as a character stands. Each list of things knows only its own.
/// </summary>
public static partial class VignetteFactory
{
    private static List<Animator> _avatarAnimators = [];
    private static List<ParticleSystem> _avatarParticles = [];
    private static Dictionary<Game3DAnimationController, string[]> _targetedAvatars = [];
    private static Dictionary<Game3DAnimationController, string[]> _targetedParticles = [];

    private static void ForgetLinks()
    {
        _avatarAnimators.Clear();
        _avatarParticles.Clear();
        _targetedAvatars.Clear();
        _targetedParticles.Clear();
    }

    private static void AddGame3DAnimationController(JsonMap lists, Game3DAnimationController controller)
    {
        if (ReadNames(lists, "particles") is { Length: > 0 } particles)
            (controller.Particles, _targetedParticles[controller]) = (new ParticleSystem?[particles.Length], particles);
        if (ReadNames(lists, "targetedAnimators") is { Length: > 0 } animators)
            (controller.TargetedAnimators, _targetedAvatars[controller]) = (new Animator?[animators.Length], animators);
        if (ReadNames(lists, "soundFiles") is { Length: > 0 } sounds) controller.SoundFiles = sounds;
    }

    private static void Link()
    {
        foreach (var (controller, names) in _targetedAvatars)
            for (var i = 0; i < names.Length; i++)
                if (_avatarAnimators.Find(animator => animator.Object.Name == names[i]) is { } found) controller.TargetedAnimators[i] = found;
        foreach (var (controller, names) in _targetedParticles)
            for (var i = 0; i < names.Length; i++)
                if (_avatarParticles.Find(particles => particles.Object.Name == names[i]) is { } found) controller.AddPFX(i, found);
    }

    /// <summary>By their numbers, which are the keys; one without a name stays free.</summary>
    private static string[] ReadNames(JsonMap lists, string key)
    {
        var entries = OrvaneUtil.GetDictionary(lists, key) ?? [];
        var names = new string[entries.Count];
        Array.Fill(names, "");
        foreach (var (number, name) in entries)
            if (int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var index) && index < names.Length)
                names[index] = name as string ?? "";
        return names;
    }
}
