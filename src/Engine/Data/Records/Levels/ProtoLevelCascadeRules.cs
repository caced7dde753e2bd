using MarzelMatch.Data;

/// <summary>A script of rules for the board's cascades.</summary>
[ProtoDerivedFromData(600)]
public class ProtoLevelCascadeRules : ProtoData
{
    [Field(2)] public string? scriptFile { get; set; }
    [Field(3)] public byte[]? scriptBytes { get; set; } // compressed

    /// <summary>For developers: the rules from a text file beside the program.</summary>
    public void LoadScriptBytes(string fileName)
    {
        if (LevelCatalog.ReadText(fileName + ".txt") is { Length: > 0 } text) scriptBytes = LevelCatalog.Compress(text);
    }
}
