/// <summary>Tells of one thing of the order board. That it was seen and left is counted.</summary>
public abstract class OrderBoardNotice : ModalDialog, IHidesHud
{
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Count("view");
    }

    public override void OnClose()
    {
        base.OnClose();
        Count("click_ok");
    }

    protected abstract void Count(string what);
}
