namespace Orvane.Publishing;

/// <summary>
/// How much of a publisher one caller may have, so that something is left for the others: all of it stands here, and holds for each service, also for those
/// that come later. A game that brings its publisher along shares it with nobody. Behind another server on this machine everybody comes from here, so of
/// what holds for a network only the sign-ins hold for it.
/// </summary>
public static class Share
{
    // At a time. Whoever asks for more waits until some of his calls have ended.
    public const int Connections = 2000;
    public const int ConnectionsOfNetwork = 500;
    public const int WaitingOfAccount = 100;
    public const int WaitingOfNetwork = 1000;
    public const long Bytes = 256 << 20;
    public const long BytesOfNetwork = 96 << 20;
    public const long BytesOfAccount = 32 << 20;

    /// <summary>As much is kept free for an answer until its length is known.</summary>
    public const long LargestAnswer = 12 << 20;

    // In a minute.
    internal const int SignInsOfNetwork = 400;
    internal static readonly TimeSpan TimeOfAccount = TimeSpan.FromSeconds(12);
    internal static readonly TimeSpan TimeOfNetwork = TimeSpan.FromSeconds(25);

    // On the disk.
    internal const int RowsOnDisk = 50_000;
    internal const long BytesOnDisk = 16 << 20;
    internal const long BytesOfReplies = 4 << 20; // kept for whoever asks a second time; the newest always is
    internal const int BytesOfEntry = 1000; // so much each of them counts at least
    internal const int BoardsOfAccount = 500; // a level has one, too
}
