using static ComplianceManager;

/// <summary>What the law says about this account. The saved game at the publisher carries it, and it is kept here between runs.</summary>
public static partial class JXSystemMessageManager
{
    public enum ComplianceCategorieKeys
    {
        /// <summary>A child plays: 0 or 1.</summary>
        COPPA,

        /// <summary>A <see cref="Gdpr_State"/>.</summary>
        GDPR,
    }

    public static int GetComplianceState(ComplianceCategorieKeys category) => Preferences.GetInt(category.ToString());
    public static bool IsComplianceStateSet(ComplianceCategorieKeys category) => GetComplianceState(category) != 0;
    public static bool IsComplianceState(Gdpr_State state) => GetComplianceState(ComplianceCategorieKeys.GDPR) == (int)state;

    public static void UpdateComplianceState(ComplianceCategorieKeys category, int value, string reasonMsg) =>
        Update(category, value, value.ToString(), reasonMsg);

    public static void UpdateComplianceState(Gdpr_State state, string reasonMsg) =>
        Update(ComplianceCategorieKeys.GDPR, (int)state, state.ToString(), reasonMsg);

    private static void Update(ComplianceCategorieKeys category, int value, string name, string reasonMsg)
    {
        var old = GetComplianceState(category);
        if (old == value) return;
        JXDebugLog.SplunkLog($"UpdateComplianceState[{category}] {old} to {name} &PID={JXGameManager.PlayerID} &reason={reasonMsg}", Compliance);
        Preferences.Set(category.ToString(), value);
        PlayerPrefsUtils.Save(category.ToString());
    }
}
