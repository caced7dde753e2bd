using Xunit;

namespace Stage.Tests;

/// <summary>Capital letters stand for Hebrew ones here.</summary>
public class TurnedTextTests : ScreenTest
{
    private const char Aleph = '\u05D0';

    [Theory]
    [InlineData("ABC", "CBA")]
    [InlineData("say ABC, DEF! now", "say FED ,CBA! now")]
    [InlineData("ABC def GHI", "IHG def CBA")]
    [InlineData("ABC 12:30 (DEF)", "(FED) 12:30 CBA")]
    [InlineData("say ABC 12", "say 12 CBA")]
    [InlineData("ABC 3/15 DEF 50%.", ".50% FED 3/15 CBA")]
    [InlineData("say AB\n(12) C", "say BA C (12)")] // a line that begins among them goes their way
    public void WhatRunsFromTheRightIsSeenSo(string text, string seen)
    {
        var label = Write(Turn(text), 300, 60);
        var letters = TextLayout.Turn(label.ProcessedText);
        var lines = letters.GroupBy(static letter => letter.Area.Y)
            .Select(line => string.Concat(line.OrderBy(static letter => letter.Area.Left).Select(letter => Back(label.ProcessedText[letter.Index]))));
        Assert.Equal(seen, string.Join(' ', lines));
    }

    [Fact]
    public void TheLinesOfAParagraphBeginBelowEachOther()
    {
        var label = Write(Turn("ABCDEF\nABC"), 300, 60);
        label.Alignment = TextLayout.Alignment.Left;
        var lines = TextLayout.Turn(label.ProcessedText)
            .GroupBy(static letter => letter.Area.Y)
            .Select(static line => line.Max(static letter => letter.Area.Right))
            .ToArray();
        Assert.Equal(lines[0], lines[1], 1f);
    }

    [Theory]
    [InlineData(45, "PP")]
    [InlineData(65, "PP")]
    [InlineData(25, null)]
    public void ALinkIsWhereItIsSeen(float x, string? target)
    {
        var label = Write($"see [url=PP]{Turn("ABC")}[/url] now", 200, 20);
        label.Pivot = Pivot.TopLeft;
        Assert.Equal(target, label.LinkAt(label.Object.ToWorld(new(x, -10, 0))));
    }

    [Fact]
    public void TheCaretGoesTheirWay()
    {
        var input = Ui.Field("", 300).Build(Root).Get<TextInput>()!;
        Tick(2);
        Click(0, 0);
        Write(Turn("ABC"));
        Tick(2);
        var end = input.Caret!.Object.Position.X;
        Type(Key.Left);
        var before = input.Caret.Object.Position.X;
        Type(Key.Home);
        Assert.True(end < before && before < input.Caret.Object.Position.X);
    }

    [Fact]
    public void ArabicLettersAreJoined()
    {
        Assert.Equal("\uFEB3\uFEFC\u200D\uFEE1", TextLayout.Shape("\u0633\u0644\u0627\u0645")); // two of them become one
        Assert.Equal("\uFED1 \uFE91\uFE96", TextLayout.Shape("\u0641 \u0628\u062A")); // a blank parts them
        Assert.Equal("plum", TextLayout.Shape("plum"));
    }

    private static string Turn(string text) =>
        string.Concat(text.Select(static letter => char.IsAsciiLetterUpper(letter) ? (char)(letter - 'A' + Aleph) : letter));

    private static char Back(char letter) => letter is >= Aleph and <= '\u05EA' ? (char)(letter - Aleph + 'A') : letter;
}
