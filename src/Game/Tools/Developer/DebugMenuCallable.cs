/// <summary>Makes a static method an entry of the debug menu, on the page that its class is named after, and a static bool property a switch there.</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class DebugMenuCallable(int sortKey, string friendlyName) : Attribute
{
    public DebugMenuCallable(string friendlyName) : this(0, friendlyName)
    {
    }

    public string FriendlyName => friendlyName;

    /// <summary>The lower stand first; among equals, the order of the code.</summary>
    public int SortKey => sortKey;
}
