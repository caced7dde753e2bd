/// <summary>Shows where the way to the squads begins: among the friends.</summary>
public sealed class ShowSquadsHudFTUE(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => FriendsHud.Open();
}
