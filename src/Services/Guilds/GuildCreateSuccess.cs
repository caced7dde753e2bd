/*
 * Takes the first created object out of an answer of the form
 * {"objects":[{"id":..,"location":..,"object":..}]}. Parse walks the outer object, ReadMade reads
 * one entry, and the caller's parse delegate reads the payload, so T may be one record or a list
 * of them.
 */
using System.Globalization;
using Orvane.Core.JsonUtil;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>What a call has made.</summary>
public sealed class GuildCreateSuccess<T> : GuildRecord
{
    public long Id { get; private set; }
    public string? Location { get; private set; }
    public T? Object { get; private set; }

    public static GuildCreateSuccess<T>? Parse(string json, Func<JsonReader, T> parse) => Parse(new JsonReader(json), parse);

    /// <summary>The first of the things made; null when there is none.</summary>
    public static GuildCreateSuccess<T>? Parse(JsonReader reader, Func<JsonReader, T> parse)
    {
        GuildCreateSuccess<T>? made = null;
        if (!reader.ReadObjectStart()) return null;
        while (reader.ReadKey() is { } key)
        {
            // ParseList serves only to walk the array: the result is kept in the captured made,
            // and the returned 0 fills a list that is dropped. Later entries are still skipped
            // through the reader, so that it ends up behind the array. A null entry leaves made
            // null, so [null, x] yields x.
            if (key != "objects") reader.IgnoreObject();
            else JsonReaderUtils.ParseList(reader, item =>
            {
                if (made != null) item.IgnoreObject();
                else made = ReadMade(item, parse);
                return 0;
            });
        }
        return made;
    }

    protected override void WriteMembers(JsonFragment fragment)
    {
        fragment.Put("id", Id.ToString(CultureInfo.InvariantCulture));
        fragment.Put("location", Location);
        // A single record and a sequence of records share the key "object". For any other T the
        // cast gives null and PutRecords writes nothing.
        if (Object is GuildRecord record) fragment.PutRecord("object", record);
        else fragment.PutRecords("object", Object as IEnumerable<GuildRecord?>);
    }

    private static GuildCreateSuccess<T>? ReadMade(JsonReader reader, Func<JsonReader, T> parse) => GuildJson.ReadRecord<GuildCreateSuccess<T>>(
        reader, (made, key, value) =>
        {
            switch (key)
            {
                case "id": made.Id = value.ReadLongText(); break;
                case "location": made.Location = value.ReadText(); break;
                case "object": made.Object = parse(value); break;
                default: value.IgnoreObject(); break;
            }
        });
}
