public sealed class SimpleAutoAlignUIElement : Component
{
    /// <summary>The smallest comes first.</summary>
    public int priority;
}
