public sealed class ShowFTUESkipButton(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (FTUEManager.Instance.OrNull() is not { } lessons) return;
        if (GetBool(1)) lessons.ShowSkipButton();
        else lessons.HideSkipButton();
    }
}
