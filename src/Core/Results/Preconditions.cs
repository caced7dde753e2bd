using System.Diagnostics;
using System.Globalization;
using Orvane.Core.QLogger;

namespace Orvane.Core.Util;

/// <summary>
/// Checks of arguments that never throw: <c>if (!Preconditions.NotNull(item, "item")) return;</c>. What the caller skips
/// is the caller's choice.
/// </summary>
public static class Preconditions
{
    internal const string NotTrue = "Statement is not true.";
    internal const string NotFalse = "Statement is not false.";
    internal const string Null = "Object is null when it's supposed to be not null.";
    internal const string NullOrEmpty = "String is null or empty when it's supposed to be not null or empty.";

    private static Action<string>? preconditionFailCallback;

    /// <summary>Installs who hears of every failed check before it is logged; null for nobody, as at the start.</summary>
    public static void EnablePreconditionFailCallback(Action<string>? callback) => preconditionFailCallback = callback;

    public static PreconditionsResult True(bool condition, string? message = null, object? argument = null) =>
        condition ? default : Fail(NotTrue, message, argument);

    public static PreconditionsResult False(bool condition, string? message = null, object? argument = null) =>
        condition ? Fail(NotFalse, message, argument) : default;

    public static PreconditionsResult NotNull(object? value, string? message = null, object? argument = null) =>
        value != null ? default : Fail(Null, message, argument);

    public static PreconditionsResult NotNullOrEmpty(string? text, string? message = null, object? argument = null) =>
        !string.IsNullOrEmpty(text) ? default : Fail(NullOrEmpty, message, argument);

    /// <summary>A failed check with its own statement, for checks that other libraries add.</summary>
    public static PreconditionsResult Fail(string statement, string? message = null, object? argument = null)
    {
        if (message != null && argument != null) message = string.Format(CultureInfo.InvariantCulture, message, argument);
        var text = $"Precondition Failed! {statement} {message}";
        preconditionFailCallback?.Invoke(text);
        Log(text);
        return new PreconditionsResult(text);
    }

    /// <summary>In the name of who has checked: the text alone doesn't say whose argument was missing.</summary>
    private static void Log(string text)
    {
        if (LoggerRules.IsWriting) return; // a check on the way of that very message would begin it anew
        var asker = new StackTrace().GetFrames().Select(static frame => frame.GetMethod()?.DeclaringType)
            .FirstOrDefault(static type => type != null && type != typeof(Preconditions) && type != typeof(MultiPreconditions));
        LoggerFactory.Instance.ForType(asker ?? typeof(Preconditions)).Log(LogLevel.Warn, text);
    }
}

/// <summary>The outcome of one check: true when it passed.</summary>
public readonly struct PreconditionsResult(string? errorMessage)
{
    /// <summary>Null when the check passed.</summary>
    public string? ErrorMessage { get; } = errorMessage;

    public static implicit operator bool(PreconditionsResult result) => result.ErrorMessage == null;
}
