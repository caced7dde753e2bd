/// <summary>All animators here and below hear what others nearby send around.</summary>
public sealed class AnimationEventListener : Component
{
    /// <summary>How the names of the parameters begin that are passed on; all of them if nothing is said.</summary>
    public string[] parameters = [];

    public bool CanBroadcast(string parameter) =>
        parameters.Length == 0 || Array.Exists(parameters, beginning => beginning.Length > 0 && parameter.StartsWith(beginning, StringComparison.Ordinal));
}
