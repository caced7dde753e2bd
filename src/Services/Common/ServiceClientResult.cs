using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Common;

/// <summary>What a call of a service brought: the answer, or why there is none.</summary>
public sealed class ServiceClientResult<T> : Result<WebErrorInfo<TransportError>>
{
    public ServiceClientResult(T responseValue, WebRequestBase? request, IWebResponse? response) : base(null)
    {
        ResponseValue = responseValue;
        Request = request;
        Response = response;
    }

    public ServiceClientResult(
        TransportError error, WebRequestBase? request, IWebResponse? response, string? errorMessage = null, ErrorInfo? innerError = null,
        bool isRetryable = false)
        : this(
            new ErrorInfo<WebErrorInfo<TransportError>>(new WebErrorInfo<TransportError>(error, request, response), errorMessage, innerError),
            request, response, isRetryable)
    {
    }

    /// <summary>Passes on the failure of another call.</summary>
    public ServiceClientResult(ErrorInfo errorInfo, WebRequestBase? request, IWebResponse? response, bool isRetryable = false) : base(errorInfo)
    {
        ResponseValue = default!;
        Request = request;
        Response = response;
        IsRetryable = isRetryable;
    }

    public T ResponseValue { get; }
    public WebRequestBase? Request { get; }
    public IWebResponse? Response { get; }
    public bool IsRetryable { get; }

    public override string ToString()
    {
        var wasChecked = IsErrorChecked;
        var text = PeekSuccessful
            ? $"Success: ResponseValue={ResponseValue}, Request={Request}, Response={Response}, IsRetryable={IsRetryable}"
            : $"Error: Info={ErrorInfo}, Request={Request}, Response={Response}, IsRetryable={IsRetryable}";
        if (!wasChecked) ResetErrorCheck();
        return text;
    }
}
