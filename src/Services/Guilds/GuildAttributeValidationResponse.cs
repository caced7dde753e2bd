/*
 * Reads and writes the service's verdict on a guild's texts. Parse steps into the object under
 * "attributes" and lets ReadAttribute take a text with its list of checks for the name, the alias
 * and the description; ParseValidations builds that list. WriteMembers goes the other way through
 * WriteAttribute, and gives the same nesting.
 */
using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>Whether a name, an alias and a description would do.</summary>
public sealed class GuildAttributeValidationResponse : GuildRecord
{
    public string? Name { get; private set; }
    public IReadOnlyList<AttributeValidation>? NameValidations { get; private set; }
    public string? Alias { get; private set; }
    public IReadOnlyList<AttributeValidation>? AliasValidations { get; private set; }
    public string? Descripton { get; private set; }
    public IReadOnlyList<AttributeValidation>? DescriptionValidations { get; private set; }

    public static GuildAttributeValidationResponse? Parse(string json) => Parse(new JsonReader(json));

    public static GuildAttributeValidationResponse? Parse(JsonReader reader)
    {
        if (!reader.ReadObjectStart()) return null;
        // Three cases part here: no object gives null, an empty object throws, and an object that
        // begins with another key than "attributes" gives null.
        if (reader.ReadKey() is not { } first) throw new ParseException("An answer about a guild's texts is empty");
        if (first != "attributes") return null;
        return GuildJson.ReadRecord<GuildAttributeValidationResponse>(reader, static (response, key, value) =>
        {
            switch (key)
            {
                case "name": (response.Name, response.NameValidations) = ReadAttribute(value); break;
                case "alias": (response.Alias, response.AliasValidations) = ReadAttribute(value); break;
                case "description": (response.Descripton, response.DescriptionValidations) = ReadAttribute(value); break;
                default: value.IgnoreObject(); break;
            }
        });
    }

    /// <summary>
    /// An item that isn't an object becomes null and OfType drops it, so the list holds no null;
    /// the list itself is null when ParseList gives none.
    /// </summary>
    public static IReadOnlyList<AttributeValidation>? ParseValidations(JsonReader reader) =>
        JsonReaderUtils.ParseList(reader, static item => item.ReadObjectStart() ? AttributeValidation.Parse(item) : null)?.OfType<AttributeValidation>()
            .ToList()
            .AsReadOnly();

    protected override void WriteMembers(JsonFragment fragment)
    {
        var attributes = new JsonFragment();
        attributes.ObjectBegin();
        WriteAttribute(attributes, "name", Name, NameValidations);
        WriteAttribute(attributes, "alias", Alias, AliasValidations);
        WriteAttribute(attributes, "description", Descripton, DescriptionValidations);
        attributes.ObjectEnd();
        // The inner object is finished on its own first and then put in as ready JSON under its
        // key.
        fragment.PutSerialized("attributes", attributes.ToString());
    }

    /// <summary>
    /// A value that isn't an object gives null for both halves; inside an object, a missing key
    /// leaves just its own half null.
    /// </summary>
    private static (string? Value, IReadOnlyList<AttributeValidation>? Validations) ReadAttribute(JsonReader reader)
    {
        string? text = null;
        IReadOnlyList<AttributeValidation>? validations = null;
        if (!reader.ReadObjectStart()) return default;
        while (reader.ReadKey() is { } key)
        {
            if (key == "value") text = reader.ReadString()?.ToString();
            else if (key == "validations") validations = ParseValidations(reader);
            else reader.IgnoreObject();
        }
        return (text, validations);
    }

    private static void WriteAttribute(JsonFragment fragment, string key, string? value, IReadOnlyList<AttributeValidation>? validations)
    {
        // Without a text the checks are left out as well; with a text and null checks, an empty
        // list is written.
        if (value == null) return;
        fragment.ObjectKey(key);
        fragment.ObjectBegin();
        fragment.Put("value", value);
        fragment.PutRecords("validations", validations ?? []);
        fragment.ObjectEnd();
    }
}
