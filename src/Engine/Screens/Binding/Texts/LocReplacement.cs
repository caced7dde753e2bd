public enum ReplacementType
{
    String = 0,
    Timer = 1,
    Number = 2,
    Token = 3,
    DateTime = 4,
    MinFormatTimer = 5,
}

/// <summary>What a value of the host stands for in a translated text, and how it is written.</summary>
public class LocReplacement
{
    /// <summary>The name in the text: {lives}.</summary>
    public string replacementKey = "";

    public ReplacementType type;
    public string propertyName = "";
    public int index;

    /// <summary>Of a date: its parts, with blanks between them.</summary>
    public string stringFormat = "";

    /// <summary>How many units a timer shows.</summary>
    public int timerPartLimit = 3;
}
