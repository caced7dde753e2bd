/// <summary>A cell of a <see cref="JXTouchGrid"/>.</summary>
public abstract class JXTouchGridCell : Component
{
    public virtual void OnPress(bool pressed)
    {
    }

    public virtual void OnClick()
    {
    }

    /// <summary>Pressed for so long that it no longer counts as a click.</summary>
    public virtual void OnHeld()
    {
    }
}
