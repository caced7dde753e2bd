public sealed class ShowWorldArrowAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => Arrows.Show(GetText(1), GetText(2), GetFloat(3), GetFloat(4), GetText(5), GetFloat(6), GetFloat(7));
}
