using System.Globalization;

namespace CoreRack;

/// <summary>One thing that may be behind a curtain.</summary>
public sealed class RevealEntry(RackCurtainManager.RevealType revealType, int level, int uses, int extraValue, string idString)
{
    public readonly RackCurtainManager.RevealType RevealType = revealType;
    public readonly int Level = level;

    /// <summary>How often it has been chosen in this level.</summary>
    public int Uses = uses;

    public readonly int ExtraValue = extraValue;
    public readonly string IdString = idString;

    /// <summary>Type, level, extra value and the goal's id, with colons between them; what is missing at the end has its usual value.</summary>
    public static RevealEntry Parse(string text)
    {
        var parts = text.Split(':');
        return new RevealEntry(RackCurtainManager.GetRevealTypeEnumFromString(parts[0]), Read(1, 0), 0, Read(2, -1), parts.Length > 3 ? parts[3] : "");

        int Read(int index, int usual) =>
            index < parts.Length && int.TryParse(parts[index], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : usual;
    }
}
