/// <summary>What stays together in texts that put no spaces between their words.</summary>
public static partial class TextLayout
{
    /// <summary>These stand before a noun and belong to it.</summary>
    private const string Polite = "おご";

    /// <summary>How sentences end: nearly always in hiragana, and read as one.</summary>
    private const string Endings = "ください ません ました ましょう ます でした です ない";

    /// <summary>Ends a phrase wherever it stands.</summary>
    private const char ObjectMark = 'を';

    /// <summary>Names, numbers with what they count, and words of katakana. The last kana of a word doesn't stand alone either.</summary>
    private static bool IsInsideWord(char first, char second, char next)
    {
        if (first < 0x250 && second < 0x250 && char.IsLetterOrDigit(first) && char.IsLetterOrDigit(second)) return true;
        if (char.IsAsciiDigit(first) && char.IsLetter(second)) return true;
        if (IsKatakana(first) && IsKatakana(second)) return true;
        if (IsInsideEnding(first, second)) return true;
        return IsHiragana(first) && (second is '…' or '～' || (IsHiragana(second) && !IsHiragana(next)));
    }

    /// <summary>A Japanese phrase ends in hiragana; the next one begins with a kanji, a name or a number.</summary>
    private static bool IsInsidePhrase(char first, char second, char next)
    {
        if (!char.IsLetterOrDigit(first) || !char.IsLetterOrDigit(second) || first == ObjectMark) return false;
        if (!IsHiragana(first)) return !(IsKanji(first) && IsKatakana(second));
        return IsHiragana(second) ? !(Polite.Contains(second) && IsKanji(next)) : Polite.Contains(first);
    }

    private static bool IsInsideEnding(char first, char second)
    {
        ReadOnlySpan<char> pair = [first, second];
        return IsHiragana(first) && IsHiragana(second) && Endings.AsSpan().IndexOf(pair) >= 0;
    }

    private static bool IsHiragana(char character) => character is >= '\u3041' and <= '\u309F';

    private static bool IsKatakana(char character) => character is >= '\u30A1' and <= '\u30FA' or 'ー';

    private static bool IsKanji(char character) => character is >= '\u4E00' and <= '\u9FFF';
}
