using System.Globalization;
using System.Text;

namespace Orvane.Core.JsonUtil;

/// <summary>
/// A piece of JSON text in the making, by calls in the order of the text. It puts the commas: before every entry that
/// isn't the first at its level. A copied fragment counts as one entry, also when it holds members without their braces.
/// </summary>
public sealed class JsonFragment : IEquatable<JsonFragment>
{
    private readonly StringBuilder _text = new();
    private readonly bool _isIndented;
    private int _depth;
    private bool _isFirst = true;
    private bool _followsKey;

    public JsonFragment(bool prettyPrint = false) => _isIndented = prettyPrint;

    /// <summary>Goes on from existing text.</summary>
    public JsonFragment(string json, bool prettyPrint = false) : this(prettyPrint)
    {
        _text.Append(json);
        _isFirst = json.Length == 0;
    }

    /// <summary>The first letter of the text; none while it is empty.</summary>
    public char? First => _text.Length > 0 ? _text[0] : null;

    public void ObjectBegin(int capacity = 0) => Begin('{', capacity);
    public void ObjectEnd() => End('}');
    public void ArrayBegin(int capacity = 0) => Begin('[', capacity);
    public void ArrayEnd() => End(']');

    public void ObjectKey(string key)
    {
        Separate();
        _text.Append(Json.Serialize(key)).Append(_isIndented ? ": " : ":");
        _followsKey = true;
    }

    public void Put(string key, string? value) => PutSerialized(key, Json.Serialize(value)!);
    public void Put(string key, int value) => PutSerialized(key, value.ToString(CultureInfo.InvariantCulture));
    public void Put(string key, long value) => PutSerialized(key, value.ToString(CultureInfo.InvariantCulture));
    public void Put(string key, bool value) => PutSerialized(key, value ? "true" : "false");
    public void Put(string key, double value) => PutSerialized(key, Json.Serialize(value)!);
    public void PutNull(string key) => PutSerialized(key, "null");

    /// <summary>A member whose value is ready-made JSON text.</summary>
    public void PutSerialized(string key, string json)
    {
        ObjectKey(key);
        WriteSerialized(json);
    }

    public void Write(string? value) => WriteSerialized(Json.Serialize(value)!);
    public void Write(JsonFragment fragment) => WriteSerialized(fragment.ToString());

    public void WriteSerialized(string json)
    {
        Separate();
        _text.Append(json);
    }

    public bool Equals(JsonFragment? other) => other != null && _text.Equals(other._text);
    public override bool Equals(object? obj) => Equals(obj as JsonFragment);
    public override int GetHashCode() => ToString().GetHashCode();
    public override string ToString() => _text.ToString();

    private void Begin(char bracket, int capacity)
    {
        Separate();
        if (capacity > 0) _text.EnsureCapacity(_text.Length + capacity);
        _text.Append(bracket);
        _depth++;
        _isFirst = true;
    }

    private void End(char bracket)
    {
        _depth--;
        if (!_isFirst) BreakLine();
        _text.Append(bracket);
        _isFirst = false;
    }

    private void Separate()
    {
        if (_followsKey)
        {
            _followsKey = false;
            return;
        }
        if (!_isFirst) _text.Append(',');
        if (_depth > 0) BreakLine();
        _isFirst = false;
    }

    private void BreakLine()
    {
        if (_isIndented) _text.Append('\n').Append(' ', _depth * 2);
    }
}
