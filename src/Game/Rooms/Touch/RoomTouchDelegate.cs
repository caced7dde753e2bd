/// <summary>Something in a room that can be touched. It needs a HitArea on one of <see cref="RoomSpace.TouchLayers"/>, on its own object or below.</summary>
public abstract class RoomTouchDelegate : ViewModelBase
{
    private static readonly Material _lit = new()
    {
        Shading = new("lit", """
            vec4 plain = texel * color;
            return vec4(min(plain.rgb * vec3(1.08, 1.04, 0.88) + plain.a * vec3(0.06, 0.05, 0.02), vec3(plain.a)), plain.a);
            """),
    };

    /// <summary>True: it has used the gesture. The object is the one that the finger met.</summary>
    public virtual bool OnTouch(JXGestureEvent gesture, SceneObject thing) => false;

    /// <summary>While the mouse lies on what answers a tap, it lies in a warm light.</summary>
    protected bool LightUp(JXFingerHoverEvent hover)
    {
        if (hover.hoverPhase == JXFingerHoverEvent.HoverPhase.None) return true;
        var comes = hover.hoverPhase == JXFingerHoverEvent.HoverPhase.Enter;
        foreach (var renderer in Object.AllBelow<Renderer>())
            if (renderer is SpriteRenderer or FigureRenderer && renderer.Material == (comes ? null : _lit)) renderer.Material = comes ? _lit : null;
        return true;
    }
}
