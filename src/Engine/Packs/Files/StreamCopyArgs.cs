namespace Orvane.Glenmark.DLC;

/// <param name="Buffer">Where each piece is read to; without one, a copy makes its own.</param>
/// <param name="AsyncControlHandle">Stops the copy; without one, nothing does.</param>
public readonly record struct StreamCopyArgs(byte[]? Buffer, AsyncControlHandle? AsyncControlHandle)
{
    public static StreamCopyArgs Default => default;
}
