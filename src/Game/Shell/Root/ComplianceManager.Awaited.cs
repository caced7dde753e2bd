/// <summary>
/// Holds an enum of five states, numbered 0 to 4.
/// </summary>
public static class ComplianceManager
{
    public enum Gdpr_State
    {
        clear = 0,
        suspend = 1,
        pending_delete = 2,
        delete = 3,
        deleteNow = 4,
    }
}
