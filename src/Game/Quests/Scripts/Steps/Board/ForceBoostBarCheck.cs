/// <summary>What the player brought along and a lesson held back comes onto the board now.</summary>
public sealed class ForceBoostBarCheck(JXProtoAction data) : JXProtoActionController(data)
{
    public override void Start()
    {
        GameSession.Rack.OrNull()?.RackDef.GetFeature<CoreRack.RackFeatureLevelLoadBoosts>()?.ReCheckLevelLoadBoostBar();
        Complete();
    }
}
