/*
 * Ties an object on the advertiser's side to the hash by which messages name it. A handle made
 * from an object asks Platform for the hash once; one made from a message holds only the number,
 * and no object.
 */
using System.Globalization;

namespace Orvane.Ads.Engine;

public static partial class NativeInterface
{
    /// <summary>Something on the advertiser's side. Messages name it by its hash alone, so by that it is found.</summary>
    public readonly struct NativeHandle(object? nativeObject) : IEquatable<NativeHandle>
    {
        public static NativeHandle Zero => default;

        public object? NativeObject { get; } = nativeObject;
        public int hash { get; private init; } = nativeObject == null ? 0 : Platform.Call(nativeObject, "hashCode") as int? ?? 0;

        /// <exception cref="FormatException">It isn't a number.</exception>
        public static NativeHandle CreateWithNativeMessage(string? message) =>
            new() { hash = message == null ? 0 : int.Parse(message, NumberStyles.Integer, CultureInfo.InvariantCulture) };

        /// <summary>
        /// This compares objects, while Equals compares hashes. A handle read from a message has no
        /// object, so match it with Equals.
        /// </summary>
        public static bool operator ==(NativeHandle one, NativeHandle other) => ReferenceEquals(one.NativeObject, other.NativeObject);
        public static bool operator !=(NativeHandle one, NativeHandle other) => !(one == other);

        public bool Equals(NativeHandle other) => hash == other.hash;
        public override bool Equals(object? obj) => obj is NativeHandle other && Equals(other);
        public override int GetHashCode() => hash;
    }
}
