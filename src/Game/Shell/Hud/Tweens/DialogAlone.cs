/// <summary>A dialog that has the screen to itself: the HUD makes way as long as it is open.</summary>
public abstract class DialogAlone : ModalDialog
{
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        HUDTween.RaiseTween(HUDTweenType.disperse);
    }

    public override void OnClose()
    {
        base.OnClose();
        HUDTween.RaiseReset(HUDTweenType.disperse);
    }
}
