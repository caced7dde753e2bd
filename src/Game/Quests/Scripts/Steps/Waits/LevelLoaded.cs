/// <summary>Waits until the level's board is there.</summary>
public sealed class LevelLoaded(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        if (TransitionManager.Instance.OrNull() is { IsGameState: true }) Update();
    }

    public override void Update()
    {
        if (GameSession.Rack.OrNull() is { } rack) Complete(rack.IsLevelLoaded);
    }
}
