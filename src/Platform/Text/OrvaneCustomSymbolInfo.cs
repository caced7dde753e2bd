/// <summary>What the parser found last. It writes only the fields that belong to the symbol; the caller keeps one and uses it again.</summary>
public class OrvaneCustomSymbolInfo
{
    public OrvaneCustomSymbol Symbol;
    public float floatValue;
    public string? stringValue;
}
