using System.Collections;

namespace CoreRack;

/// <summary>
/// Plays the board's effects. Whoever asks for one names its kind and a cell, a piece or another object; it comes from a stack of ready ones and goes back
/// by itself when it is over. Nothing has to play: all of these may answer null.
/// </summary>
public sealed partial class RackParticle : GameObjectPoolSystem
{
    public const int kHighParticlePoolObjectCount = 8;
    public const int kDefaultParticleSortOrder = 300;

    private const string SortingLayerName = "GameBoardFx";
    private const float DepthBelowParent = 0.1f;

    /// <summary>In which the last particles go out.</summary>
    private const float Remains = 0.5f;

    private static JXPerformanceManager? _performance;

    /// <summary>Makes a stack of every kind when a level begins, also of those that it hardly needs.</summary>
    public static bool AlwaysCreatePool { get; set; }

    /// <summary>False until the stacks stand.</summary>
    public bool RackParticlesReady { get; private set; }

    private bool AreSwitchedOff => DisableGraphics;

    public static bool IsValidPool(string? name) => !string.IsNullOrEmpty(name) && name != nameof(PoolType.NA);

    /// <summary>Whether it goes on until it is released.</summary>
    public bool IsLoopParticle(PoolType kind) => IsLoopParticle(NameOf(kind));

    public bool IsLoopParticle(string name)
    {
        if (!IsValidPool(name) || GetObjectFromStack(name).OrNull() is not { } thing) return false;
        var loops = thing.Get<ParticleSystem>() is { Loops: true };
        Release(thing, 0);
        return loops;
    }

    /// <summary>Plays it at a place of the board, in cells. Given an object, it is played instead of a ready one.</summary>
    public SceneObject? Play(PoolType kind, Vector2 place, float zOffset = 0, SceneObject? thing = null, bool forcePlay = false)
    {
        var played = Play(NameOf(kind), place, zOffset, thing, forcePlay);
        if (kind == PoolType.Particles_HitMine && played.Exists()) AssignLifeTime(played, 1);
        return played;
    }

    public SceneObject? Play(string name, Vector2 place, float zOffset = 0, SceneObject? thing = null, bool forcePlay = false)
    {
        if (AreSwitchedOff || !_poolParent.Exists() || !forcePlay && FindPerformance() is { RackParticlesEnabled: false }) return null;
        var isPooled = IsValidPool(name);
        if (!thing.Exists()) thing = isPooled ? GetObjectFromStack(name) : null;
        if (!thing.Exists()) return null;
        if (isPooled) Place(thing, Object, new Vector3(place, zOffset));
        StartRoutine(Restart(thing, isPooled, kDefaultParticleSortOrder, false));
        return thing;
    }

    /// <summary>Plays it below another object, with which it then moves.</summary>
    public SceneObject? Play(
        PoolType kind, SceneObject? parent, SceneObject? thing = null, float zOffset = DepthBelowParent,
        int sortingOrder = kDefaultParticleSortOrder, bool setSortOrder = false) =>
        Play(NameOf(kind), parent, thing, zOffset, sortingOrder, setSortOrder);

    public SceneObject? Play(
        string name, SceneObject? parent, SceneObject? thing = null, float zOffset = DepthBelowParent, int sortingOrder = kDefaultParticleSortOrder,
        bool setSortOrder = false)
    {
        if (AreSwitchedOff || FindPerformance() is not { RackParticlesEnabled: true }) return null;
        var isPooled = IsValidPool(name);
        if (!thing.Exists()) thing = isPooled ? GetObjectFromStack(name) : null;
        if (!thing.Exists()) return null;
        if (isPooled && parent.Exists()) Place(thing, parent, new Vector3(0, 0, zOffset));
        StartRoutine(Restart(thing, isPooled, sortingOrder, setSortOrder));
        return thing;
    }

    /// <summary>Goes on until it is released.</summary>
    public SceneObject? PlayLoop(string name, Vector2 place, SceneObject? parent = null)
    {
        if (GetObjectFromStack(name).OrNull() is not { } thing) return null;
        thing.SetParent(parent.OrNull() ?? Object);
        (thing.LocalScale, thing.LocalPosition) = (Vector3.One, new Vector3(place, 0));
        if (thing.Get<ParticleSystem>() is not { } particles) return thing;
        Sort(particles, kDefaultParticleSortOrder);
        particles.Play();
        return thing;
    }

    public SceneObject? PlayAnimation(PoolType kind, Vector2 place, SceneObject? parent = null) => PlayAnimation(NameOf(kind), place, parent);

    /// <summary>One whose first part is animated, and switches itself off at the end.</summary>
    public SceneObject? PlayAnimation(string name, Vector2 place, SceneObject? parent = null)
    {
        if (AreSwitchedOff || GetObjectFromStack(name).OrNull() is not { Children.Count: > 0 } thing) return null;
        thing.Children[0].IsActive = true;
        if (parent.Exists()) thing.SetParent(parent);
        thing.LocalPosition = new Vector3(place, 0);
        StartRoutine(ReturnAfterAnimation(thing, thing.Children[0]));
        return thing;
    }

    /// <summary>A copy that belongs to no stack: whoever asked for it ends it.</summary>
    public SceneObject createObjectFromTemplate(Vector2 place, Template template, string name = "", float scale = 1)
    {
        var copy = template.Copy(Object);
        if (name != "") copy.Name = name;
        (copy.LocalPosition, copy.LocalScale, copy.LocalRotation) = (new Vector3(place, 0), new Vector3(scale, scale, 1), Quaternion.Identity);
        return copy;
    }

    /// <summary>Gives it back after so many seconds, in which it goes out.</summary>
    public void Release(SceneObject? thing, float delay)
    {
        if (!thing.Exists()) return;
        if (delay > 0 && thing.Get<ParticleSystem>() is { Loops: true } particles) particles.Stop();
        AssignLifeTime(thing, delay);
    }

    private static string NameOf(PoolType kind) => _kindNames[(int)kind];

    private static JXPerformanceManager? FindPerformance() => _performance.OrNull() ?? (_performance = JXPerformanceManager.Instance);

    private static void Place(SceneObject thing, SceneObject parent, Vector3 place)
    {
        thing.SetParent(parent);
        (thing.LocalScale, thing.LocalPosition, thing.LocalRotation) = (Vector3.One, place, Quaternion.Identity);
    }

    private static void Sort(ParticleSystem particles, int order) =>
        (particles.SortingLayer, particles.SortingOrder) = (SortingLayers.Index(SortingLayerName), order);

    /// <summary>A step later, when whoever asked for it has set its colours.</summary>
    private IEnumerator Restart(SceneObject thing, bool isPooled, int sortingOrder, bool setSortOrder)
    {
        yield return null;
        if (!thing.Exists()) yield break;
        RestartBelow(thing, setSortOrder ? sortingOrder : null);
        if (isPooled && thing.Get<ParticleSystem>() is { Loops: false } particles) AssignLifeTime(thing, particles.Lifetime.Max + Remains);
    }

    private static void RestartBelow(SceneObject thing, int? sortingOrder)
    {
        if (thing.Get<ParticleSystem>() is { } particles)
        {
            Sort(particles, sortingOrder ?? particles.SortingOrder);
            particles.Stop(false, clears: true);
            particles.Play(false);
        }

        foreach (var child in thing.Children) RestartBelow(child, null);
    }

    private IEnumerator ReturnAfterAnimation(SceneObject thing, SceneObject animated)
    {
        do
        {
            yield return null;
            if (animated.Exists() && animated.IsActiveInScene) yield return new WaitForSeconds(1);
        }
        while (animated.Exists() && animated.IsActiveInScene);

        if (thing.Exists()) ReleaseObjectToStack(thing.Name, thing);
    }
}
