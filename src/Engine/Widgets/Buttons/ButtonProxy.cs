/// <summary>A click sends a text to another object.</summary>
public sealed class ButtonProxy : Component, IWidgetEvents
{
    private const string Receiver = "OnButtonDataReceived";

    public SceneObject? target;
    public string data = "";

    public void OnClick()
    {
        if (target.Exists() && !target.Send(Receiver, data)) StageLog.Warning($"Nothing on {target.Path} has {Receiver}");
    }
}
