/// <summary>Which region the map shows. Elsewhere than on the map it changes nothing.</summary>
public sealed class SetCurrentRegionIndexAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (TransitionManager.Instance.OrNull() is { IsMapState: true } transitions) transitions.CurrentRegionIndex = GetInt(1);
    }
}
