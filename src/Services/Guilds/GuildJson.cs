/*
 * Gives the guild records a shared way to read and write JSON. ReadRecord walks one object and
 * calls a record's callback for each key; the callback picks a typed reader such as ReadNumber or
 * ReadGuildId, which throws a ParseException on null. The Put methods serve the records'
 * WriteMembers in the other direction.
 */
using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Guilds;

/// <summary>How the records are read and written: a missing member keeps its default, a null where a plain value belongs spoils the answer.</summary>
internal static class GuildJson
{
    /// <summary>One record; null for a JSON null. What <paramref name="member"/> doesn't know, it must ignore.</summary>
    public static T? ReadRecord<T>(JsonReader reader, Action<T, string, JsonReader> member) where T : class, new() => ReadRecord(reader, new T(), member);

    /// <summary>
    /// Fills a record that already exists, so several nested objects can flow into one, as in
    /// GuildBlobFull. The callback must consume exactly one value per key, since the loop reads the
    /// next key straight after it. On a JSON null the record stays untouched and null is returned.
    /// </summary>
    public static T? ReadRecord<T>(JsonReader reader, T record, Action<T, string, JsonReader> member) where T : class
    {
        if (!reader.ReadObjectStart()) return null;
        while (reader.ReadKey() is { } key) member(record, key, reader);
        return record;
    }

    public static string ReadText(this JsonReader reader) => reader.ReadString()?.ToString() ?? throw Missing("text");
    public static int ReadNumber(this JsonReader reader) => reader.ReadInt() ?? throw Missing("number");
    public static long ReadLongNumber(this JsonReader reader) => reader.ReadLong() ?? throw Missing("number");
    public static bool ReadFlag(this JsonReader reader) => reader.ReadBool() ?? throw Missing("flag");
    public static DateTime ReadSeconds(this JsonReader reader) => TimeUtil.TimestampToDateTime(reader.ReadLongNumber());
    public static DateTime ReadMilliseconds(this JsonReader reader) => TimeUtil.MillisecondsTimestampToDateTime(reader.ReadLongNumber());
    public static GuildId ReadGuildId(this JsonReader reader) => new(reader.ReadText());
    public static Pid ReadPid(this JsonReader reader) => new(reader.ReadText());
    /// <summary>
    /// For longs sent as text, such as "id":"42". Text that is no number throws a FormatException,
    /// and a number beyond long an OverflowException.
    /// </summary>
    public static long ReadLongText(this JsonReader reader) => long.Parse(reader.ReadText(), NumberStyles.Integer, CultureInfo.InvariantCulture);

    /// <summary>A map that must be there.</summary>
    public static IReadOnlyDictionary<string, object> ReadMeta(this JsonReader reader) => GuildsUtil.ParseReadOnlyDictionary(reader) ?? throw Missing("map");

    /// <summary>A member that is written only when there is something in it.</summary>
    public static void PutMap(this JsonFragment fragment, string key, object? map)
    {
        // Only null is left out: an empty map is still written, so GuildCreateParameters has to
        // test Count first.
        if (map != null) fragment.PutSerialized(key, Json.Serialize(map)!);
    }

    public static void PutRecord(this JsonFragment fragment, string key, GuildRecord? record)
    {
        if (record == null) return;
        fragment.ObjectKey(key);
        record.ToJson(fragment);
    }

    public static void PutRecords(this JsonFragment fragment, string key, IEnumerable<GuildRecord?>? records)
    {
        if (records == null) return;
        fragment.ObjectKey(key);
        fragment.ArrayBegin();
        foreach (var record in records)
        {
            // A null record is written as null to keep its place in the array.
            if (record == null) fragment.WriteSerialized("null");
            else record.ToJson(fragment);
        }
        fragment.ArrayEnd();
    }

    public static void PutTexts(this JsonFragment fragment, string key, IEnumerable<string?> texts)
    {
        fragment.ObjectKey(key);
        fragment.ArrayBegin();
        foreach (var text in texts) fragment.Write(text);
        fragment.ArrayEnd();
    }

    public static void PutRoles(this JsonFragment fragment, GuildRole roles)
    {
        // Without roles the key is left out, not written as an empty array.
        if (roles != GuildRole.None) fragment.PutTexts("roles", GuildsUtil.ToGuildServiceFlags(roles));
    }

    private static ParseException Missing(string kind) => new($"A {kind} of a guild's record is null");
}
