/*
 * Pairs the bytes received with the bytes expected; adding sums both sides, so 3 of 10 plus 2 of 5
 * gives 5 of 15.
 */
namespace Orvane.Glenmark.DLC;

public readonly record struct TransferProgress(long ReceivedBytes, long ExpectedBytes)
{
    public static TransferProgress operator +(TransferProgress a, TransferProgress b) =>
        new(a.ReceivedBytes + b.ReceivedBytes, a.ExpectedBytes + b.ExpectedBytes);

    public override string ToString() => $"{ReceivedBytes} of {ExpectedBytes}";
}
