/// <summary>
/// Tracks a count, which is parameter 1 but goes last; texts 4 to 7 become null when empty, 2 and 3
/// stay as they are.
/// </summary>
public sealed class StatTrackCount(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => StatManager.TrackCount(GetText(2), GetText(3), OrNone(4), OrNone(5), OrNone(6), OrNone(7), GetInt(1));

    private string? OrNone(int parameter) => GetText(parameter) is { Length: > 0 } text ? text : null;
}
