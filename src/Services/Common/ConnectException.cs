using System.Globalization;
using Orvane.Qkit.Net;

namespace Orvane.Qkit.Services.Common;

/// <summary>A server can't be reached.</summary>
public sealed class ConnectException(WebError error, string msg, int errorCode)
    : Exception(string.Create(CultureInfo.InvariantCulture, $"Failed to connect to server: {error}, error code: {errorCode}, message: {msg}"));
