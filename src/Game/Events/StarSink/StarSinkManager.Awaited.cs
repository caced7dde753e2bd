/// <summary>
/// Gives null as its Instance, so callers must test for it.
/// </summary>
public class StarSinkManager
{
    public static StarSinkManager? Instance => null;
}
