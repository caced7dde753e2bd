namespace Orvane.Core.Util;

/// <summary>
/// The outcome of an operation that may fail in expected ways: read <see cref="IsSuccessful"/>, then the value or the
/// <see cref="ErrorInfo"/>. Services derive their own records from it.
/// </summary>
public class Result
{
    private readonly ErrorInfo? _errorInfo;

    protected Result(ErrorInfo? errorInfo) => _errorInfo = errorInfo;

    public static Result Success() => new(null);

    public static Result Error(object? error, string? message = null, ErrorInfo? innerError = null, Exception? exception = null) =>
        new(new ErrorInfo(error, message, innerError, exception));

    /// <summary>A failure with this error as its own or, without <paramref name="useErrorInfo"/>, beneath an empty one.</summary>
    public static Result Error(ErrorInfo errorInfo, bool useErrorInfo = true) => new(Own(errorInfo, useErrorInfo));

    /// <summary>Whether somebody has looked at the outcome. Nothing reports failures that nobody looked at.</summary>
    public bool IsErrorChecked { get; private set; }

    public bool IsSuccessful
    {
        get
        {
            IsErrorChecked = true;
            return _errorInfo == null;
        }
    }

    /// <summary>The error of a failed result, null for a successful one.</summary>
    public ErrorInfo? ErrorInfo
    {
        get
        {
            IsErrorChecked = true;
            return _errorInfo;
        }
    }

    /// <summary><see cref="IsSuccessful"/> without marking the outcome as looked at.</summary>
    public bool PeekSuccessful => _errorInfo == null;

    public Result ResetErrorCheck()
    {
        IsErrorChecked = false;
        return this;
    }

    public void PreventUncheckedError() => IsErrorChecked = true;

    public override string ToString() => _errorInfo == null ? "Success" : $"Failure ({_errorInfo})";

    protected static ErrorInfo Own(ErrorInfo errorInfo, bool useErrorInfo) =>
        useErrorInfo ? errorInfo : new ErrorInfo(innerError: errorInfo);
}

/// <summary>A <see cref="Result"/> whose failures carry an error value of a known type.</summary>
public class Result<TError> : Result
{
    protected Result(ErrorInfo? errorInfo) : base(errorInfo)
    {
    }

    public new static Result<TError> Success() => new(null);

    public static Result<TError> Error(TError errorValue, string? message = null, ErrorInfo? innerError = null, Exception? exception = null) =>
        new(new ErrorInfo<TError>(errorValue, message, innerError, exception));

    public new static Result<TError> Error(ErrorInfo errorInfo, bool useErrorInfo = true) => new(Own(errorInfo, useErrorInfo));

    /// <summary>The error's value; the type's default for a successful result or an error of another type.</summary>
    public TError? ErrorValue => ErrorInfo?.Error is TError value ? value : default;

    public new Result<TError> ResetErrorCheck()
    {
        base.ResetErrorCheck();
        return this;
    }
}

/// <summary>A value, or an error that says why there is none.</summary>
public class Result<TSuccess, TError> : Result<TError>
{
    protected Result(TSuccess? successValue, ErrorInfo? errorInfo) : base(errorInfo) => SuccessValue = successValue!;

    public static Result<TSuccess, TError> Success(TSuccess value) => new(value, null);

    public new static Result<TSuccess, TError> Error(TError errorValue, string? message = null, ErrorInfo? innerError = null, Exception? exception = null) =>
        new(default, new ErrorInfo<TError>(errorValue, message, innerError, exception));

    public new static Result<TSuccess, TError> Error(ErrorInfo errorInfo, bool useErrorInfo = true) => new(default, Own(errorInfo, useErrorInfo));

    /// <summary>The value of a successful result; the type's default when it failed.</summary>
    public TSuccess SuccessValue { get; }
}
