using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Storage;

/// <summary>Whose blob, and which of his.</summary>
public sealed class BlobId(Pid userId, string blobName) : IEquatable<BlobId>
{
    public Pid UserId { get; } = userId;
    public string BlobName { get; } = blobName;

    public bool Equals(BlobId? other) => other != null && UserId == other.UserId && BlobName == other.BlobName;
    public override bool Equals(object? other) => Equals(other as BlobId);
    public override int GetHashCode() => DataObject.RotateBits(UserId.GetHashCode(), 2) ^ BlobName.GetHashCode();
    public override string ToString() => $"[BlobId: UserId={UserId}, BlobName={BlobName}]";
}
