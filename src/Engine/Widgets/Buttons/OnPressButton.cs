/// <summary>Acts as soon as it is pressed, not when it is let go.</summary>
public sealed class OnPressButton : TellmarUIButton
{
    public override void OnPress(bool isDown)
    {
        base.OnPress(isDown);
        if (isDown) base.OnClick();
    }

    public override void OnClick() { }
}
