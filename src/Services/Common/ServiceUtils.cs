using System.Globalization;
using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Common;

/// <summary>
/// Turns what a call brought into the result of a service. The publisher names an error in two headers or in the answer's own status; each
/// service has a table from their texts to its errors.
/// </summary>
public static class ServiceUtils
{
    private const string Category = "ERROR-CATEGORY";
    private const string Message = "ERROR-MESSAGE";

    public static TResult ExtractResponse<T, TError, TResult>(
        ServiceClientResult<T> content, IReadOnlyDictionary<string, TError>? errors, TError unknownError, TError internalError, Func<T, TResult> successResult,
        Func<ErrorInfo<TError>, TResult> errorResult)
    {
        if (content.IsSuccessful)
        {
            try
            {
                return successResult(content.ResponseValue);
            }
            catch (Exception error)
            {
                return errorResult(new ErrorInfo<TError>(unknownError, "Unexpected response.", null, error));
            }
        }
        if (content.Response is not { } response) return errorResult(new ErrorInfo<TError>(internalError, "No response.", content.ErrorInfo));
        var headers = new ErrorHeaders(response);
        if (headers.Find(errors, out var known)) return errorResult(new ErrorInfo<TError>(known, headers.Message));
        return !headers.IsEmpty && !IsNetworkConnectionProblemOrInternetIsUnreachable(content.ErrorInfo)
            ? errorResult(new ErrorInfo<TError>(unknownError, headers.Message))
            : errorResult(new ErrorInfo<TError>(internalError, content.ErrorInfo!.Message, content.ErrorInfo));
    }

    public static TResult ExtractResponse<T, TResult>(ServiceClientResult<T> content, Func<T, TResult> successResult, Func<ErrorInfo, TResult> errorResult) =>
        ExtractResponse(content, successResult, (error, _) => errorResult(error));

    /// <summary>The error's second argument says whether the same call may succeed another time.</summary>
    public static TResult ExtractResponse<T, TResult>(
        ServiceClientResult<T> content, Func<T, TResult> successResult, Func<ErrorInfo, bool, TResult> errorResult)
    {
        if (!content.IsSuccessful) return errorResult(content.ErrorInfo!, content.IsRetryable);
        try
        {
            return successResult(content.ResponseValue);
        }
        catch (Exception error)
        {
            return errorResult(new ErrorInfo(null, "Unexpected response.", null, error), false);
        }
    }

    public static Task<Result<TResult, TError>> ExtractResponse<T, TError, TResult>(
        Task<ServiceClientResult<T>> task, IReadOnlyDictionary<string, TError>? errors, TError unknownError, TError internalError,
        Func<T, TResult> successResult) =>
        Extract(task, unknownError, internalError, successResult, content =>
        {
            if (content.Response is not { } response) return Result<TResult, TError>.Error(internalError, "No response.", content.ErrorInfo);
            var headers = new ErrorHeaders(response);
            if (headers.Find(errors, out var known)) return Result<TResult, TError>.Error(known, headers.Message);
            return headers.IsEmpty
                ? Result<TResult, TError>.Error(internalError, "Error occurred, but no error headers were provided.", content.ErrorInfo)
                : Result<TResult, TError>.Error(unknownError, "Error unrecognized: " + headers.MatchText, content.ErrorInfo);
        });

    public static Task<Result<TResult, TError>> ExtractResponse<T, TError, TResult>(
        Task<ServiceClientResult<T>> task, TError unknownError, TError internalError, Func<T, TResult> successResult) =>
        Extract(task, unknownError, internalError, successResult,
            content => Result<TResult, TError>.Error(internalError, "ExtractResponse antecedent was not successful.", content.ErrorInfo));

    /// <summary>Looks at the "status" or "status_code" of the answer.</summary>
    public static async Task<Result<TError>> CheckIfResponseSuccessful<TError>(
        Task<ServiceClientResult<JsonMap>> task, TError unknownError, TError internalError) where TError : struct
    {
        if (CheckEnd(await task.Ended(), internalError) is { } failure) return failure;
        var content = task.Result;
        if (!content.IsSuccessful) return Result<TError>.Error(internalError, null, content.ErrorInfo);
        var answer = content.ResponseValue;
        var status = CollectionsUtil.GetNullableInt(answer, "status") ?? CollectionsUtil.GetNullableInt(answer, "status_code");
        if (status == null) return Result<TError>.Error(internalError, "Unable to parse status/status_code from response data.");
        if (status == 0) return Result<TError>.Success();
        try
        {
            return Result<TError>.Error(GetErrorInfo(answer, unknownError));
        }
        catch (Exception error)
        {
            return Result<TError>.Error(internalError, "Unable to parse error info", null, error);
        }
    }

    /// <summary>Looks at the headers: with an error in them, even an answer of success is none.</summary>
    public static async Task<Result<TError>> CheckIfResponseSuccessful<T, TError>(
        Task<ServiceClientResult<T>> task, IReadOnlyDictionary<string, TError>? errors, TError unknownError, TError internalError)
    {
        if (CheckEnd(await task.Ended(), internalError) is { } failure) return failure;
        var content = task.Result;
        if (content.Response is not { } response) return Result<TError>.Error(internalError, "No response.", content.ErrorInfo);
        var headers = new ErrorHeaders(response);
        if (headers.IsEmpty && content.IsSuccessful) return Result<TError>.Success();
        if (headers.Find(errors, out var known)) return Result<TError>.Error(known, headers.Message);
        return headers.IsEmpty
            ? Result<TError>.Error(internalError, "Error occurred, but no error headers were provided.", content.ErrorInfo)
            : Result<TError>.Error(unknownError, "Error unrecognized: " + headers.MatchText, content.ErrorInfo);
    }

    /// <summary>The error that the answer tells in "error" or "error_data". Its code counts as negative.</summary>
    public static ErrorInfo<TError> GetErrorInfo<TError>(JsonMap answer, TError unknownError) where TError : struct
    {
        if (!typeof(TError).IsEnum) throw new ArgumentException("TError must be an enum");
        var error = CollectionsUtil.GetDictionary(answer, "error") ?? CollectionsUtil.GetDictionary(answer, "error_data")
            ?? throw new KeyNotFoundException("The given dictionary does not have valid values for neither key \"error\" nor \"error_data\"");
        var code = -Math.Abs(CollectionsUtil.GetIntOrThrow(error, "code"));
        var message = CollectionsUtil.GetStringOrThrow(error, "message");
        return Enum.IsDefined(typeof(TError), code)
            ? new ErrorInfo<TError>((TError)Enum.ToObject(typeof(TError), code), message)
            : new ErrorInfo<TError>(unknownError, string.Create(CultureInfo.InvariantCulture, $"[Unknown Error Code: {code}] {message}"));
    }

    public static bool IsNetworkConnectionProblemOrInternetIsUnreachable(ErrorInfo? error) =>
        error?.InnerError?.Error is WebErrorInfo<WebError> { ErrorType: WebError.NoInternet or WebError.NoDns or WebError.Timeout or WebError.NetworkingError };

    public static OrvaneServiceResponse<TData, TError>? ParseQsr<TData, TError>(
        ServiceClientResult<string> content, Func<JsonReader, TData> parseData, Func<JsonReader, TError> parseErrorData) =>
        OrvaneServiceResponse<TData, TError>.Parse(
            new JsonReader(content.Response?.Text ?? throw new InvalidOperationException("There is no response to read.")), parseData, parseErrorData);

    public static async Task<OrvaneServiceResponse<TData, TError>?> ParseQsr<TData, TError>(
        Task<ServiceClientResult<string>> task, Func<JsonReader, TData> parseData, Func<JsonReader, TError> parseErrorData) =>
        ParseQsr(await task.InPlace(), parseData, parseErrorData);

    /// <summary>A failed call keeps its request, so that one can look at it.</summary>
    public static async Task<ServiceClientResult<T>> CallbackDisposeRequestOnSuccess<T>(this Task<ServiceClientResult<T>> task)
    {
        var answer = await task.InPlace();
        if (answer.IsSuccessful) answer.Request?.Dispose();
        return answer;
    }

    /// <summary>Nobody needs to know whether it failed.</summary>
    public static void DiscardErrors<TResult>(this Task<TResult>? task) where TResult : Result => IgnoreErrors(task);

    /// <inheritdoc cref="DiscardErrors{TResult}"/>
    public static void IgnoreErrors<TResult>(this Task<TResult>? task) where TResult : Result => task?.Callback(static ended =>
    {
        if (ended.IsCompletedSuccessfully) ended.Result.PreventUncheckedError();
    });

    public static IReadOnlyList<T>? ParseReadOnlyCollection<T>(JsonReader reader, Func<JsonReader, T> item) =>
        JsonReaderUtils.ParseList(reader, item)?.AsReadOnly();

    public static IReadOnlyDictionary<string, T>? ParseReadOnlyDictionary<T>(JsonReader reader, Func<JsonReader, T> value) =>
        JsonReaderUtils.ParseDictionary(reader, value)?.AsReadOnly();

    private static async Task<Result<TResult, TError>> Extract<T, TError, TResult>(
        Task<ServiceClientResult<T>> task, TError unknownError, TError internalError, Func<T, TResult> successResult,
        Func<ServiceClientResult<T>, Result<TResult, TError>> onError)
    {
        var ended = await task.Ended();
        if (ended.IsCanceled) return Result<TResult, TError>.Error(internalError, "ExtractResponse antecedent was canceled.");
        if (ended.IsFaulted) return Result<TResult, TError>.Error(internalError, "ExtractResponse antecedent was faulted.", null, ended.Exception);
        if (!ended.Result.IsSuccessful) return onError(ended.Result);
        try
        {
            return Result<TResult, TError>.Success(successResult(ended.Result.ResponseValue));
        }
        catch (Exception error)
        {
            return Result<TResult, TError>.Error(unknownError, "An exception occurred while parsing the response.", null, error);
        }
    }

    private static Result<TError>? CheckEnd<TError>(Task ended, TError internalError) =>
        ended.IsCanceled ? Result<TError>.Error(internalError, "CheckIfResponseSuccessful antecedent was canceled.")
        : ended.IsFaulted ? Result<TError>.Error(internalError, "CheckIfResponseSuccessful antecedent was faulted.", null, ended.Exception)
        : null;

    private readonly struct ErrorHeaders(IWebResponse response)
    {
        private readonly string? _category = response.GetHeader(Category);

        public string? Message { get; } = response.GetHeader(ServiceUtils.Message);
        public string MatchText => $"{_category}|{Message}";
        public bool IsEmpty => string.IsNullOrEmpty(_category) && string.IsNullOrEmpty(Message);

        public bool Find<TError>(IReadOnlyDictionary<string, TError>? errors, out TError error)
        {
            error = default!;
            if (errors == null) return false;
            var text = MatchText;
            foreach (var (pattern, value) in errors)
            {
                if (!text.Contains(pattern, StringComparison.Ordinal)) continue;
                error = value;
                return true;
            }
            return false;
        }
    }
}
