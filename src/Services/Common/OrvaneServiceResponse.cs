/*
 * Reads a service's JSON envelope and turns it into either data or error data, depending on the
 * HTTP code written inside it. Parse goes through the keys once, remembers where the two payloads
 * are, and calls just one of the given parsers at the end. Other keys are skipped.
 */
namespace Orvane.Qkit.Services.Common;

/// <summary>An answer in the envelope of "http_code", "data" and "error_data".</summary>
public sealed class OrvaneServiceResponse<TData, TError>
{
    private OrvaneServiceResponse(int httpCode, int statusCode, Either<TData?, TError?> result)
    {
        HttpCode = httpCode;
        StatusCode = statusCode;
        Result = result;
    }

    /// <summary>
    /// Taken from the envelope, not from the web response; 0 when it names none.
    /// </summary>
    public int HttpCode { get; }
    public int StatusCode { get; }

    /// <summary>The data, or what is said about the error.</summary>
    public Either<TData?, TError?> Result { get; }

    /// <summary>Null for a JSON null.</summary>
    public static OrvaneServiceResponse<TData, TError>? Parse(JsonReader reader, Func<JsonReader, TData> parseData, Func<JsonReader, TError> parseErrorData)
    {
        if (!reader.ReadObjectStart()) return null;
        int httpCode = 0, statusCode = 0;
        JsonReader? data = null, errorData = null;
        while (reader.ReadKey() is { } key)
        {
            switch (key.ToString())
            {
                case "http_code":
                    httpCode = reader.ReadInt() ?? httpCode;
                    break;
                case "status_code":
                    statusCode = reader.ReadInt() ?? statusCode;
                    break;
                case "data":
                    // Only the place is kept, since "http_code" may come after the data. The
                    // reader itself then moves on past the value; if the key comes twice, the last
                    // one counts.
                    data = new JsonReader(reader);
                    reader.IgnoreObject();
                    break;
                case "error_data":
                    errorData = new JsonReader(reader);
                    reader.IgnoreObject();
                    break;
                default:
                    reader.IgnoreObject();
                    break;
            }
        }
        // A missing code is 0 and so counts as an error. With 404, "data" is ignored even if
        // present; a payload that is absent gives default without calling its parser.
        var result = httpCode is < 200 or > 299
            ? Either<TData?, TError?>.Right(errorData == null ? default : parseErrorData(errorData))
            : Either<TData?, TError?>.Left(data == null ? default : parseData(data));
        return new OrvaneServiceResponse<TData, TError>(httpCode, statusCode, result);
    }
}
