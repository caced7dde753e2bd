/// <summary>It is paid as always; without the sugar it stays as it is.</summary>
public sealed class StartSugarMachine(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        SugarMachineManager.Instance.OrNull()?.StartMachine(GetInt(1), false);
        JXGameManager.RequestSaveUserBlob();
    }
}
