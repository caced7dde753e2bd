using MarzelMatch.Data;

/// <summary>A script of rules for the board's cascades.</summary>
[ProtoDerivedFromData(600)]
public class ProtoLevelCascadeRules : ProtoData
{
    [Field(2)] public string? scriptFile { get; set; }
    [Field(3)] public byte[]? scriptBytes { get; set; } // compressed

    /// <summary>The rules' text; null without a tuning manager to keep it.</summary>
    public string? Script => GameTuningManager.Instance.OrNull()?.GetLevelRulesScript(scriptFile, scriptBytes, false);

    /// <summary>For developers: the rules from a text file beside the program.</summary>
    public void LoadScriptBytes(string fileName)
    {
        if (DevLoadingManager.ReadText(fileName + ".txt") is { Length: > 0 } text) scriptBytes = DevLoadingManager.Compress(text);
    }

    public static ProtoLevelCascadeRules? GetCascadeRulesByName(string name) =>
        JXProtoDatabase.GetDataByType<ProtoLevelCascadeRules>(true)?.Values.FirstOrDefault(rules => rules.scriptFile == name);
}
