namespace Orvane.Core.JsonUtil;

/// <summary>A string as it stands in a JSON text: compared without a copy, made into a text on demand.</summary>
public readonly struct JsonString : IEquatable<string>
{
    private readonly string _text;
    private readonly int _start;
    private readonly int _length;
    private readonly bool _hasEscapes;

    internal JsonString(string text, int start, int length, bool hasEscapes)
    {
        _text = text;
        _start = start;
        _length = length;
        _hasEscapes = hasEscapes;
    }

    private ReadOnlySpan<char> Content => _text.AsSpan(_start, _length);

    public static implicit operator string(JsonString value) => value.ToString();
    public static bool operator ==(JsonString left, string? right) => left.Equals(right);
    public static bool operator !=(JsonString left, string? right) => !left.Equals(right);

    public bool Equals(string? other) => other != null && (_hasEscapes ? ToString() == other : Content.SequenceEqual(other));
    public override bool Equals(object? obj) => obj is JsonString json ? Equals(json.ToString()) : Equals(obj as string);
    public override int GetHashCode() => ToString().GetHashCode();
    public override string ToString() => _text == null ? "" : _hasEscapes ? JsonText.Unescape(Content) : Content.ToString();
}
