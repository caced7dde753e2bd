public sealed class ShowScaleableWorldArrowAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GetText(1) == "" || BouncyArrowPool.Instance.GetArrow() is not { } arrow) return;
        var (direction, wideDirection) = (Arrows.Direction(GetText(2)), Arrows.Direction(GetText(7)));
        if (arrow.AttachArrow(GetText(1), direction, GetFloat(5), GetFloat(6), wideDirection, GetFloat(8), GetFloat(9)))
            arrow.ScaleArrow(GetFloat(3), GetFloat(4));
    }
}
