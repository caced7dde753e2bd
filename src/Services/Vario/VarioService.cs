/*
 * Asks the publisher which variants a player has, and logs what became of them. Both kinds of call
 * take the same path: Check may refuse without a request, Begin fills the common fields, the
 * method adds its own, and Ask posts the body and builds the result. Collect reads the answer
 * entry by entry, so one experiment can fail while others succeed. An error of the whole call is a
 * VarioServiceError; one of a single entry is an AssignmentError or a LogEventError.
 */
using System.Globalization;
using Orvane.Core.Platform;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Vario;

public sealed class VarioService(ServiceClientBase client, ServicesSettings settings) : VarioServiceBase
{
    /// <summary>The publisher names errors in capitals, as "PATH_NOT_FOUND". The longest match doesn't win, but the first.</summary>
    private static Dictionary<string, VarioServiceError> Errors => field ??= Enum.GetValues<VarioServiceError>().OrderBy(static error => (int)error)
        .ToDictionary(static error =>
            string.Concat(error.ToString().Select(static (letter, i) => i > 0 && char.IsUpper(letter) ? $"_{letter}" : $"{char.ToUpperInvariant(letter)}")));

    public override Task<AssignmentsResult> Assignments(
        IEnumerable<string>? experiments, Dictionary<string, string>? attributes = null, Qid? user = null, string? clientIp = null, long partitionId = -1) =>
        Assignments(experiments, attributes, user, VarioEnvironment.Production, false, clientIp, partitionId);

    public override Task<AssignmentsResult> Assignments(
        IEnumerable<string>? experiments, Dictionary<string, string>? attributes, Qid? user, VarioEnvironment environment, bool includeGamewideExperiments,
        string? clientIp = null, long partitionId = -1)
    {
        // A refusal comes back as a finished task with an error in it, so callers handle it like a
        // failed request.
        if (Check(experiments, "experiments", user) is { } refusal) return Task.FromResult(new AssignmentsResult(refusal));
        var asked = new JsonList();
        foreach (var experiment in experiments!)
        {
            // A name that fails the check is skipped and the others are still asked about; the
            // list sent can end up empty.
            if (!Preconditions.NotNullOrEmpty(experiment, "experiment")) continue;
            var entry = new JsonMap { ["experiment"] = experiment };
            // With -1 the key is left out; any other number, 0 too, is sent.
            if (partitionId != -1) entry["partitionId"] = partitionId;
            asked.Add(entry);
        }

        var body = Begin(user);
        body["assignments"] = asked;
        body["environment"] = Name(environment);
        body["includeGamewideExperiments"] = includeGamewideExperiments;
        // Null attributes stay in the body as a null entry, unlike partitionId above.
        body["attributes"] = attributes!;
        return Ask("optimize/v3/assignments", body, clientIp,
            static answer => new AssignmentsResult(Collect(answer, ReadAssignment)),
            static error => new AssignmentsResult(error));
    }

    public override Task<LogEventsResult> LogEvents(IEnumerable<VarioEvent>? events, Qid? user = null, string? clientIp = null) =>
        LogEvents(events, user, VarioEnvironment.Production, clientIp);

    public override Task<LogEventsResult> LogEvents(IEnumerable<VarioEvent>? events, Qid? user, VarioEnvironment environment, string? clientIp = null)
    {
        if (Check(events, "events", null) is { } refusal) return Task.FromResult(new LogEventsResult(refusal));
        var body = Begin(user);
        body["environment"] = Name(environment);
        body["events"] = new JsonList(
            events!.Where(static varioEvent => Preconditions.NotNull(varioEvent, "varioEvent")).Select(static varioEvent => (object)new JsonMap
            {
                ["experiment"] = varioEvent.Experiment!,
                ["type"] = varioEvent.Type.ToString().ToLowerInvariant(),
                ["eventPayload"] = varioEvent.Payload!,
                ["attributes"] = varioEvent.Attributes!,
            }));
        return Ask("optimize/v3/events", body, clientIp,
            static answer => new LogEventsResult(Collect(answer, ReadEvent)),
            static error => new LogEventsResult(error));
    }

    /// <summary>
    /// A number outside the enum gives null; ToString alone would turn 7 into "7" and send it.
    /// </summary>
    private static string? Name(VarioEnvironment environment) => Enum.IsDefined(environment) ? environment.ToString().ToLowerInvariant() : null;

    /// <summary>
    /// Null means go ahead. Otherwise the error carries the message of the checks, which ask for a
    /// list and for one of three: user auth, internal auth or a named user.
    /// </summary>
    private ErrorInfo<VarioServiceError>? Check(object? list, string name, Qid? user)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(list, name);
        checks.True(client.HasUserAuth || client.HasInternalAuth || user != null, "No user session set for service calls.");
        return checks.IsSuccessful ? null : new ErrorInfo<VarioServiceError>(VarioServiceError.InternalError, checks.ErrorMessage);
    }

    /// <summary>
    /// The player is the given user, else the one of the session, else the default Qid.
    /// </summary>
    private JsonMap Begin(Qid? user) => new()
    {
        ["appId"] = settings.OrvaneAppId!,
        ["clientId"] = (int)DeviceInfo.Instance.GetClientId(),
        ["debug"] = false,
        ["qid"] = (user ?? client.Session?.Qid ?? default).ToString(),
    };

    /// <summary>
    /// The two functions build the caller's own result type, so assignments and events can share
    /// this path.
    /// </summary>
    private async Task<TResult> Ask<TResult>(
        string path, JsonMap body, string? clientIp, Func<JsonMap, TResult> success, Func<ErrorInfo<VarioServiceError>, TResult> failure)
    {
        if (!string.IsNullOrEmpty(clientIp)) body["client-ip"] = clientIp;
        var call = await client.RequestJson(path, WebMethod.Post, body).CallbackDisposeRequestOnSuccess().InPlace();
        // An answer that arrived can still hold an "error" map. That fails the whole call, so it
        // is looked for before success reads any entries.
        return ServiceUtils.ExtractResponse(
            call, Errors, VarioServiceError.Unknown, VarioServiceError.ImplementationError,
            answer => CollectionsUtil.GetDictionary(answer, "error") is { } error ? failure(ReadError(error, VarioServiceError.Unknown)) : success(answer),
            failure);
    }

    private static Dictionary<string, T> Collect<T>(JsonMap answer, Func<JsonMap, T> read) where T : Result
    {
        var results = new Dictionary<string, T>();
        // Entries that aren't maps are passed over.
        foreach (var entry in CollectionsUtil.GetListOrThrow<object>(answer, "data").OfType<JsonMap>())
        {
            var result = read(entry);
            result.PreventUncheckedError();
            // Of two entries for the same experiment the later one stays; Add would throw instead.
            results[CollectionsUtil.GetStringOrThrow(entry, "experiment")] = result;
        }
        return results;
    }

    private static VarioAssignmentResult ReadAssignment(JsonMap entry)
    {
        // Must come first: the reads below insist on a variant, which a failed entry may lack.
        if (CollectionsUtil.GetDictionary(entry, "error") is { } error) return new VarioAssignmentResult(ReadError(error, AssignmentError.Unknown));
        var variables = new Dictionary<string, string>();
        var values = CollectionsUtil.GetDictionaryOrDefault(entry, "variables");
        // A variable without a readable string is left out, so the map holds no null values.
        // Without any variables it is empty rather than null, as the result's constructor demands.
        foreach (var name in values.Keys)
            if (CollectionsUtil.GetString(values, name) is { } value) variables[name] = value;
        return new VarioAssignmentResult(
            CollectionsUtil.GetStringOrThrow(entry, "experiment"), CollectionsUtil.GetStringOrThrow(entry, "variant"), variables,
            CollectionsUtil.GetString(entry, "eventPayload"));
    }

    /// <summary>
    /// An event's error is a bare code, not a map with code and message as for assignments, hence
    /// the null message.
    /// </summary>
    private static Result<LogEventError> ReadEvent(JsonMap entry) => CollectionsUtil.GetBoolOrThrow(entry, "success")
        ? Result<LogEventError>.Success()
        : Result<LogEventError>.Error(ReadCode(CollectionsUtil.GetStringOrThrow(entry, "error"), null, LogEventError.Unknown));

    private static ErrorInfo<T> ReadError<T>(JsonMap error, T unknown) where T : struct, Enum =>
        ReadCode(CollectionsUtil.GetStringOrThrow(error, "code"), CollectionsUtil.GetStringOrThrow(error, "message"), unknown);

    private static ErrorInfo<T> ReadCode<T>(string code, string? message, T unknown) where T : struct, Enum
    {
        // Turns the publisher's spelling into a member's name: "NO_EVENT_TYPE" is split into three
        // words and becomes "NoEventType". Empty pieces are removed, because word[0] would throw
        // on one from a doubled underscore.
        var name = string.Concat(
            code.Split('_', StringSplitOptions.RemoveEmptyEntries)
                .Select(static word => char.ToUpperInvariant(word[0]) + word[1..].ToLower(CultureInfo.InvariantCulture)));
        try
        {
            // The name is looked up first because Enum.Parse also takes numbers: for a
            // LogEventError, "-3" would pass as ExperimentDoesNotExist. Now it throws, and the
            // catch below turns it into the unknown error.
            return new ErrorInfo<T>(
                Enum.GetNames<T>().Contains(name) ? Enum.Parse<T>(name) : throw new ArgumentException($"There is no error {name}."), message);
        }
        catch (ArgumentException error)
        {
            // The exception goes along and names the code that wasn't found; the publisher's own
            // message doesn't.
            return new ErrorInfo<T>(unknown, "Exception parsing error code.", null, error);
        }
    }
}
