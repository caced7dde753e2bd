using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>
/// Whatever can be destroyed: an object or a component. A reference may outlive it, so ask <c>Exists()</c>, never
/// <c>== null</c>.
/// </summary>
public abstract class SceneNode : ICanBeGone
{
    internal bool IsGone { get; private protected set; }

    bool ICanBeGone.IsGone => IsGone;

    /// <summary>Gone from this call on; its disabled and destroyed calls follow at the end of the tick.</summary>
    public abstract void Destroy();

    /// <summary>Gone, and its disabled and destroyed calls made, when this returns.</summary>
    public abstract void DestroyNow();

    /// <summary>Destroys it once that many seconds of the game's time have passed.</summary>
    public void DestroyAfter(float seconds) => World.CallLater(this, seconds, Destroy);
}

#pragma warning disable STAGE001 // here is where the question is answered
public static class SceneNodes
{
    /// <summary>False for null, and from the very call that destroys it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool Exists([NotNullWhen(true)] this SceneNode? node) => node is { IsGone: false };

    /// <summary>For ?. and ??: the node, or null once it is gone.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static T? OrNull<T>(this T? node) where T : SceneNode => node is { IsGone: false } ? node : null;
}
