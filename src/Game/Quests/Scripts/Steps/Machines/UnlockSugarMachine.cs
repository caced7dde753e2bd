/// <summary>The player gets a machine.</summary>
public sealed class UnlockSugarMachine(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => SugarMachineManager.Instance.OrNull()?.UnlockSugarMachine(GetInt(1));
}
