namespace CoreRack;

/// <summary>A small scene that plays over the board: what to load, where, and for how long.</summary>
public sealed class LoadAndTriggerAnimContext(string templatePath, Vector3 localPos, float animTimeOut, float deactivateXformDelay)
{
    public const string TriggerID = "trigger";
    public const string HoldID = "hold";

    public string TemplatePath => templatePath;
    public Vector3 LocalPos => localPos;

    /// <summary>The longest that anybody waits for it.</summary>
    public float AnimTimeOut => animTimeOut;

    public float DeactivateXformDelay => deactivateXformDelay;
}
