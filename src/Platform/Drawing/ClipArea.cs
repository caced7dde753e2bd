using System.Numerics;

namespace Stage;

/// <summary>
/// Cuts off whatever its object and those below it show outside of a rectangle. It stays upright on the screen, can lie within another
/// one, and costs no batch.
/// </summary>
public sealed class ClipArea : Component
{
    /// <summary>In the object's own units.</summary>
    public Rect Area { get; set; }

    /// <summary>How far inside the edges things begin to fade.</summary>
    public Vector2 Softness { get; set; }
}
