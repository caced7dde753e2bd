/// <summary>How the pickups of an item fly.</summary>
public class DooberParamsAndString(string dooberKey, DooberParams dooberParams)
{
    public string DooberKey { get; } = dooberKey;
    public DooberParams DooberParams { get; } = dooberParams;
}
