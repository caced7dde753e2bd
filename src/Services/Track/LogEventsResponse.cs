namespace Orvane.Qkit.Services.Track;

/// <summary>What the publisher says of an upload. Whatever it doesn't name went well.</summary>
internal sealed class LogEventsResponse
{
    private readonly Dictionary<string, Group> _groups = [];

    public bool IsEmpty => _groups.Count == 0;

    /// <exception cref="FormatException">That is no answer.</exception>
    public static LogEventsResponse ParseOrThrow(string? text)
    {
        if (Json.Deserialize(text) is not JsonMap answer) throw new FormatException("Unable to parse logEvents response json. Null content");
        CollectionsUtil.GetIntOrThrow(answer, "batches");
        var response = new LogEventsResponse();
        foreach (var group in Objects(answer, "batchResults")) response._groups.Add(CollectionsUtil.GetStringOrThrow(group, "batchUuid"), Group.Parse(group));
        return response;
    }

    public Group? BatchResponseByBUuid(string? id) => _groups.GetValueOrDefault(id ?? "");

    private static IEnumerable<JsonMap> Objects(JsonMap map, string key) => (map.GetValueOrDefault(key) as JsonList ?? []).OfType<JsonMap>();

    public sealed record Answer(int HttpCode, int ErrorCode, string ErrorMsg)
    {
        public static Answer Parse(JsonMap map) =>
            new(OrvaneUtil.GetOrDefault(map, "httpCode", 0), OrvaneUtil.GetOrDefault(map, "errorCode", 0), OrvaneUtil.GetOrDefault(map, "errorMsg", ""));
    }

    /// <param name="Records">Those that failed, by their places.</param>
    public sealed record Group(Answer Whole, Dictionary<int, Answer> Records)
    {
        public static Group Parse(JsonMap map)
        {
            var whole = Answer.Parse(map);
            return new Group(whole,
                whole.HttpCode != 200
                    ? []
                    : Objects(map, "records").ToDictionary(static record => CollectionsUtil.GetIntOrThrow(record, "index"), Answer.Parse));
        }
    }
}
