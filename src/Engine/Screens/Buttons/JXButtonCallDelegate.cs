public class JXButtonCallDelegate : JXButtonAction
{
    public delegate void OnActivate(JXButtonCallDelegate dispatchingComponent);

    public OnActivate? OnActivateMethod;

    public event OnActivate? Clicked;

    public override void PerformAction()
    {
        base.PerformAction();
        OnActivateMethod?.Invoke(this);
        Clicked?.Invoke(this);
    }
}
