public sealed class ShowHideHudScrimAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GetBool(1)) JXUIManager.Instance.OrNull()?.showHUDScrim();
        else JXUIManager.Instance.OrNull()?.hideHUDScrim();
    }
}
