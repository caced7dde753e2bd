using System.Globalization;
using System.Numerics;

namespace Orvane.Core.JsonUtil;

/// <summary>
/// Walks forward through a JSON text, one expected token at a time; what doesn't fit is a <see cref="ParseException"/>.
/// It skips no value by itself: after a key, its value must be read or ignored.
/// </summary>
public sealed class JsonReader(string text, int offset = 0)
{
    private const int DeepestNesting = 512;

    private int _at = offset;
    private int _depth;

    /// <summary>A second reader at the same place, which moves on by itself.</summary>
    public JsonReader(JsonReader other) : this(other.Text, other._at) => _depth = other._depth;

    private string Text { get; } = text;

    /// <summary>True at an object, false for a null, which is then read.</summary>
    public bool ReadObjectStart() => ReadStart('{');

    /// <summary>The next key of the object; null at its end, which is then read.</summary>
    public JsonString? ReadKey()
    {
        if (Peek() == ',') _at++;
        if (Peek() == '}')
        {
            _at++;
            return null;
        }
        var key = ReadQuoted();
        Take(':');
        return key;
    }

    /// <summary>True at an array, false for a null, which is then read.</summary>
    public bool ReadArrayStart() => ReadStart('[');

    /// <summary>Whether the array holds anything; the end of an empty one is read.</summary>
    public bool ReadArrayInitial()
    {
        if (Peek() != ']') return true;
        _at++;
        return false;
    }

    /// <summary>Whether another element follows; otherwise the array's end is read.</summary>
    public bool ReadArrayNext()
    {
        var token = Peek();
        if (token is not (',' or ']')) throw Unexpected(", or ]");
        _at++;
        return token == ',';
    }

    public JsonString? ReadString() => TakeNull() ? null : ReadQuoted();

    public int? ReadInt() => TakeNull() ? null : ReadWhole<int>("an int", "int");

    public long? ReadLong() => TakeNull() ? null : ReadWhole<long>("a long", "long");

    public bool? ReadBool()
    {
        if (TakeNull()) return null;
        if (TakeWord("true")) return true;
        if (TakeWord("false")) return false;
        throw Unexpected("true or false");
    }

    /// <summary>Any value as a plain one; here every number is a double.</summary>
    public object? ReadObject()
    {
        switch (Peek())
        {
            case '{': return ReadDictionary();
            case '[': return ReadList();
            case '"': return ReadQuoted().ToString();
            case 't' or 'f': return ReadBool();
            case 'n' when TakeNull(): return null;
            default: return ReadDouble();
        }
    }

    public JsonMap? ReadDictionary() => JsonReaderUtils.ParseDictionary(this, reader => reader.ReadObject()!);

    public JsonList? ReadList() => JsonReaderUtils.ParseList(this, reader => reader.ReadObject()!);

    public void IgnoreObject() => ReadObject();

    /// <summary>Keeps a hostile text from ending the process by its nesting.</summary>
    internal void Enter()
    {
        if (++_depth > DeepestNesting) throw new ParseException("JSON text is nested too deeply", _at);
    }

    internal void Leave() => _depth--;

    private bool ReadStart(char bracket)
    {
        if (TakeNull()) return false;
        Take(bracket);
        return true;
    }

    private JsonString ReadQuoted()
    {
        Take('"');
        var start = _at;
        var end = JsonText.FindStringEnd(Text, start, out var hasEscapes);
        _at = end + 1;
        return new JsonString(Text, start, end - start, hasEscapes);
    }

    private T ReadWhole<T>(string anInt, string name) where T : struct, IBinaryInteger<T>
    {
        Peek();
        var start = _at;
        if (Text[_at] == '-') _at++;
        var digits = _at;
        while (_at < Text.Length && char.IsAsciiDigit(Text[_at])) _at++;
        if (_at == digits)
        {
            _at = start;
            throw Unexpected("a number");
        }
        if (_at - digits > 1 && Text[digits] == '0') throw new ParseException($"Leading 0 is detected while parsing {anInt} value", digits);
        if (_at < Text.Length && Text[_at] is not (',' or '}' or ']' or ' ' or '\t' or '\n' or '\r'))
            throw new ParseException($"Unexpected character after {name} number", _at);
        if (T.TryParse(Text.AsSpan(start, _at - start), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)) return value;
        throw new ParseException($"The number exceeds the range of {name} type", start);
    }

    private double ReadDouble()
    {
        Peek();
        var start = _at;
        while (_at < Text.Length && (char.IsAsciiDigit(Text[_at]) || Text[_at] is '-' or '+' or '.' or 'e' or 'E')) _at++;
        if (double.TryParse(Text.AsSpan(start, _at - start), NumberStyles.Float, CultureInfo.InvariantCulture, out var value)) return value;
        _at = start;
        throw Unexpected("a value");
    }

    private char Peek()
    {
        while (_at < Text.Length && Text[_at] is ' ' or '\t' or '\n' or '\r') _at++;
        return _at < Text.Length ? Text[_at] : throw new ParseException("Cannot get token", _at);
    }

    private void Take(char wanted)
    {
        if (Peek() != wanted) throw Unexpected(wanted.ToString());
        _at++;
    }

    private bool TakeNull() => TakeWord("null");

    private bool TakeWord(string word)
    {
        if (Peek() != word[0] || string.CompareOrdinal(Text, _at, word, 0, word.Length) != 0) return false;
        _at += word.Length;
        return true;
    }

    private ParseException Unexpected(string expected)
    {
        var token = Text[_at].ToString();
        return new ParseException($"Unexpected token '{token}' expected '{expected}'", _at, token);
    }
}
