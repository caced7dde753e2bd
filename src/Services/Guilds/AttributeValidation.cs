/*
 * Holds the outcome of one check of a guild's text and moves it to and from JSON. Parse from a
 * string opens the object and hands over to the reader's Parse, which collects the members and
 * builds the record at the end; WriteMembers puts them back under the same keys.
 */
using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

public enum AttributeValidationType
{
    None = 0,
    Uniqueness = 1,
    Profanity = 2,
    Length = 3,
    Character = 4,
}

/// <summary>What the service says to one side of a text.</summary>
public sealed class AttributeValidation(AttributeValidationType type, string? reason, string? state, bool isValid) : GuildRecord
{
    public AttributeValidationType Type { get; } = type;
    public string? Reason { get; } = reason;
    public string? State { get; } = state;
    public bool IsValid { get; } = isValid;

    public static AttributeValidation? Parse(string json)
    {
        var reader = new JsonReader(json);
        return reader.ReadObjectStart() ? Parse(reader) : null;
    }

    /// <summary>Behind the opening brace.</summary>
    public static AttributeValidation Parse(JsonReader reader)
    {
        var type = AttributeValidationType.None;
        string? reason = null, state = null;
        // An answer without "pass" counts as not valid.
        var isValid = false;
        while (reader.ReadKey() is { } key)
        {
            if (key == "type")
            {
                // A word not listed here leaves the type as it was, None at first. The words have
                // to stay the enum's names in lower case, since WriteMembers makes them that way.
                type = reader.ReadString()?.ToString() switch
                {
                    "uniqueness" => AttributeValidationType.Uniqueness,
                    "profanity" => AttributeValidationType.Profanity,
                    "length" => AttributeValidationType.Length,
                    "character" => AttributeValidationType.Character,
                    _ => type,
                };
            }
            else if (key == "reason") reason = reader.ReadString()?.ToString();
            else if (key == "state") state = reader.ReadString()?.ToString();
            else if (key == "pass") isValid = reader.ReadBool() ?? isValid;
            else reader.IgnoreObject();
        }
        return new AttributeValidation(type, reason, state, isValid);
    }

    protected override void WriteMembers(JsonFragment fragment)
    {
        // None has no word in Parse, so it is left out; Length goes out as "length".
        if (Type != AttributeValidationType.None) fragment.Put("type", Type.ToString().ToLowerInvariant());
        fragment.Put("reason", Reason);
        fragment.Put("state", State);
        fragment.Put("pass", IsValid);
    }
}
