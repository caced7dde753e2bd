/// <summary>Calls functions of the host: what a button does.</summary>
public class UIFunctionBinder : UIBinderBase
{
    public string[] bindFunctions = [];

    protected override void OnBind()
    {
        foreach (var function in bindFunctions) InvokeFunction(hostViewModel, function);
    }
}
