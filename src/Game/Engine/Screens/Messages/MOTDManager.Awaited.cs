/// <summary>
/// Has no instance to give, so callers must cope with null.
/// </summary>
public class MOTDManager : Component
{
    public static MOTDManager? Instance => null;
    public bool ShouldShowIndicator => false;
}
