namespace CoreRack;

/// <param name="keys">The keys of a script that ask for the feature.</param>
public abstract class AwaitedFeature(RackDef rackDef, params string[] keys) : RackFeature(rackDef)
{
    public override bool IsEnabled => false;

    public override void Parse(RackScript script)
    {
        if (keys.Any(key => script.Env.ContainsKey(key) || script.Env.GetFields(key).Count > 0)) Refuse();
    }

    /// <summary>A level that needs it must not begin without it.</summary>
    protected void Refuse() => throw new NotSupportedException($"The level needs {GetType().Name}, which isn't built yet.");
}
