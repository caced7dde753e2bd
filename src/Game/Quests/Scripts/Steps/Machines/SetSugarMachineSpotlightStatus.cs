/// <summary>Darkens everything but the way to the sugar machines, where their time is seen; or lets it be light again.</summary>
public sealed class SetSugarMachineSpotlightStatus(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (!GetBool(1)) Spotlight.Hide();
        else if (World.Get<SugarHud>() is { } way) Spotlight.Show(way.Object);
    }
}
