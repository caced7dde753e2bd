/// <summary>Darkens everything but the cells that are lit.</summary>
public sealed class ShowFtueScrimAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (FTUEManager.Instance.OrNull() is not { } lessons) return;
        if (GetBool(1)) lessons.ShowRackScrim();
        else lessons.HideRackScrim();
    }
}
