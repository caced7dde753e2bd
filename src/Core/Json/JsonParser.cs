using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Orvane.Core.JsonUtil;

/// <summary>
/// The reader behind <see cref="Json.Deserialize"/>. Saves and downloaded catalogs are megabytes long, so it makes as few
/// objects as it can: containers get their final size, repeated texts and small numbers are shared. A save is read once, when
/// the game starts, so the loops are compiled in full at once: waiting for the compiler to find them costs a third more.
/// </summary>
internal ref struct JsonParser
{
    private const int DeepestNesting = 512;

    private static readonly object[] _smallNumbers = [.. Enumerable.Range(0, 256).Select(i => (object)(long)i)];
    private static readonly object _true = true;
    private static readonly object _false = false;
    private static readonly double[] _powersOfTen = [.. Enumerable.Range(0, 23).Select(i => double.Parse("1e" + i, CultureInfo.InvariantCulture))];

    [ThreadStatic] private static string?[]? _recentTexts;

    private readonly ReadOnlySpan<char> _text;
    private readonly string?[] _texts;
    private int _at;
    private int _depth;

    // Members of the objects that are still open, innermost last.
    private string[] _memberKeys = new string[32];
    private object?[] _memberValues = new object?[32];
    private int _members;

    private JsonParser(ReadOnlySpan<char> text)
    {
        _text = text;
        _texts = _recentTexts ??= new string?[512];
    }

    public static object? Parse(string text)
    {
        var parser = new JsonParser(text);
        parser.SkipSpace();
        var value = parser.ReadValue();
        parser.SkipSpace();
        if (parser._at < parser._text.Length) throw parser.Unexpected("the end");
        return value;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private object? ReadValue()
    {
        if (_at >= _text.Length) throw Unexpected("a value");
        var first = _text[_at];
        switch (first)
        {
            case '"':
                _at++;
                return ReadString();
            case '{':
                return ReadObject();
            case '[':
                return ReadArray();
            case 't':
                Expect("true");
                return _true;
            case 'f':
                Expect("false");
                return _false;
            case 'n':
                Expect("null");
                return null;
            default:
                return ReadNumber();
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private JsonMap ReadObject()
    {
        Enter();
        var start = _members;
        SkipSpace();
        if (!TryTake('}'))
        {
            while (true)
            {
                if (!TryTake('"')) throw Unexpected("a key");
                var key = ReadString();
                SkipSpace();
                if (!TryTake(':')) throw Unexpected(":");
                SkipSpace();
                Keep(key, ReadValue());
                SkipSpace();
                if (TryTake(','))
                {
                    SkipSpace();
                    continue;
                }
                if (TryTake('}')) break;
                throw Unexpected(", or }");
            }
        }
        var map = new JsonMap(_members - start);
        for (var i = start; i < _members; i++) map[_memberKeys[i]] = _memberValues[i]!;
        Forget(start);
        _depth--;
        return map;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private JsonList ReadArray()
    {
        Enter();
        var start = _members;
        SkipSpace();
        if (!TryTake(']'))
        {
            while (true)
            {
                Keep("", ReadValue());
                SkipSpace();
                if (TryTake(','))
                {
                    SkipSpace();
                    continue;
                }
                if (TryTake(']')) break;
                throw Unexpected(", or ]");
            }
        }
        var list = new JsonList(_members - start);
        CollectionsMarshal.SetCount(list, _members - start);
        _memberValues.AsSpan(start, _members - start).CopyTo(CollectionsMarshal.AsSpan(list)!);
        Forget(start);
        _depth--;
        return list;
    }

    private void Enter()
    {
        if (++_depth > DeepestNesting) throw new ParseException("JSON text is nested too deeply", _at);
        _at++;
    }

    private void Keep(string key, object? value)
    {
        if (_members == _memberKeys.Length)
        {
            Array.Resize(ref _memberKeys, _members * 2);
            Array.Resize(ref _memberValues, _members * 2);
        }
        _memberKeys[_members] = key;
        _memberValues[_members++] = value;
    }

    private void Forget(int start) => _members = start;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private string ReadString()
    {
        var end = JsonText.FindStringEnd(_text, _at, out var hasEscapes);
        var content = _text[_at..end];
        _at = end + 1;
        return hasEscapes ? JsonText.Unescape(content) : Share(content);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private string Share(ReadOnlySpan<char> content)
    {
        if (content.Length is 0 or > 40) return content.ToString();
        var place = (content.Length * 31 + content[0] * 7 + content[^1] * 131 + content[content.Length / 2] * 17) & (_texts.Length - 1);
        var known = _texts[place];
        if (known != null && content.SequenceEqual(known)) return known;
        return _texts[place] = content.ToString();
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private object ReadNumber()
    {
        var start = _at;
        var isNegative = TryTake('-');
        var digitsStart = _at;
        var mantissa = 0L;
        while (_at < _text.Length && (uint)(_text[_at] - '0') <= 9) mantissa = unchecked(mantissa * 10 + (_text[_at++] - '0'));
        var digits = _at - digitsStart;
        if (digits == 0) throw Unexpected("a value");
        if (digits > 1 && _text[digitsStart] == '0') throw new ParseException("JSON number has a leading 0", digitsStart);

        var decimals = 0;
        if (TryTake('.'))
        {
            var decimalsStart = _at;
            while (_at < _text.Length && (uint)(_text[_at] - '0') <= 9) mantissa = unchecked(mantissa * 10 + (_text[_at++] - '0'));
            decimals = _at - decimalsStart;
            if (decimals == 0) throw Unexpected("a digit");
        }
        var hasExponent = _at < _text.Length && _text[_at] is 'e' or 'E';
        if (hasExponent)
        {
            _at++;
            if (!TryTake('+')) TryTake('-');
            var exponentStart = _at;
            while (_at < _text.Length && (uint)(_text[_at] - '0') <= 9) _at++;
            if (_at == exponentStart) throw Unexpected("a digit");
        }

        if (decimals == 0 && !hasExponent && digits <= 18)
        {
            if (mantissa < _smallNumbers.Length && !isNegative) return _smallNumbers[mantissa];
            return isNegative ? -mantissa : mantissa;
        }
        var number = _text[start.._at];
        if (decimals == 0 && !hasExponent && long.TryParse(number, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole)) return whole;
        if (!hasExponent && digits + decimals <= 15)
        {
            // Both are exact in a double, so their quotient is the nearest one.
            var value = mantissa / _powersOfTen[decimals];
            return isNegative ? -value : value;
        }
        return double.Parse(number, NumberStyles.Float, CultureInfo.InvariantCulture);
    }

    private void Expect(string word)
    {
        if (!_text[_at..].StartsWith(word)) throw Unexpected(word);
        _at += word.Length;
    }

    private bool TryTake(char wanted)
    {
        if (_at >= _text.Length || _text[_at] != wanted) return false;
        _at++;
        return true;
    }

    private void SkipSpace()
    {
        while (_at < _text.Length && _text[_at] is ' ' or '\n' or '\r' or '\t') _at++;
    }

    private readonly ParseException Unexpected(string expected)
    {
        var token = _at < _text.Length ? _text[_at].ToString() : "the end";
        return new ParseException($"Unexpected token '{token}' expected '{expected}'", _at, token);
    }
}
