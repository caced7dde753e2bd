public enum JXButtonTrigger
{
    OnClick = 0,
    OnMouseOver = 1,
    OnMouseOut = 2,
    OnPress = 3,
    OnRelease = 4,
}

/// <summary>Something that happens when its object is clicked, or touched in another way.</summary>
public class JXButtonAction : Component, IWidgetEvents
{
    protected const string TapSound = "sndTap";

    public JXButtonTrigger trigger;

    /// <summary>A button that can't be used does nothing, whoever asks.</summary>
    private bool IsUsable => Get<Button>() is not { IsUsable: false };

    public virtual void PerformAction() => JXEngineNotifications.RaiseButtonAction(this);

    public virtual void OnClick() => React(JXButtonTrigger.OnClick, TapSound);

    public virtual void OnPress(bool isDown) => React(isDown ? JXButtonTrigger.OnPress : JXButtonTrigger.OnRelease, TapSound);

    public virtual void OnHover(bool isOver) => React(isOver ? JXButtonTrigger.OnMouseOver : JXButtonTrigger.OnMouseOut, null);

    private void React(JXButtonTrigger to, string? sound)
    {
        if (trigger != to || !IsUsable) return;
        if (sound != null) JXEngineNotifications.RaiseAudio(sound);
        PerformAction();
    }
}
