/// <summary>Who has no life left gets one.</summary>
public sealed class EnsureLifeAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GameLivesManager.Instance.OrNull() is { } lives && lives.GetLivesCount() < 1) lives.AddLives(1, null, "FtueAction");
    }
}
