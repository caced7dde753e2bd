/*
 * Checks how UILabelAnimator writes a label's text in steps and wipes it again, with bracketed
 * codes put into the text on the way. The tests start an animation, let time pass with Tick and
 * compare Label.Text. Starting again with an unchanged text must not begin anew unless
 * forceRestart is set.
 */
using Stage;
using Stage.Tests;
using Xunit;

public class WrittenTextTests : ScreenTest
{
    [Theory]
    [InlineData("Apple", true, "[00]Apple", "Ap[00]ple", "Appl[00]e", "Apple")]
    [InlineData("Ab\ncde", true, "[00]Ab\ncde", "Ab[00]\ncde", "Ab\ncd[00]e", "Ab\ncde")]
    [InlineData("Apple", false, "Apple", "[00]Ap[FF]ple", "[00]Appl[FF]e", "")]
    public void LettersComeAndGoInPairs(string text, bool comes, params string[] steps)
    {
        var label = Root.AddChild("Label").Add<Label>(label => label.Text = text);
        var animator = new UILabelAnimator { InitialDelayMilliseconds = 50, CharacterDelayMilliseconds = 100 };
        List<string> seen = [];
        animator.StartTextAnimation(label, label, comes);
        for (var i = 0; i < 30; i++)
        {
            Tick();
            // Keeps a text only when it differs from the last one, so 30 ticks shrink to the few
            // expected steps. A line break doesn't count as a letter: after "Ab" the next pair is
            // c and d.
            if (seen.LastOrDefault() != label.Text) seen.Add(label.Text);
        }

        Assert.Equal(steps, seen);
    }

    [Fact]
    public void OnlyAnotherTextIsWrittenAnew()
    {
        var label = Root.AddChild("Label").Add<Label>(static label => label.Text = "Apple");
        var animator = new UILabelAnimator();
        animator.StartTextAnimation(label, label);
        Tick(30);
        animator.StartTextAnimation(label, label);
        Tick();
        Assert.Equal("Apple", label.Text);
        animator.StartTextAnimation(label, label, forceRestart: true);
        Tick();
        Assert.NotEqual("Apple", label.Text);
        animator.AutoComplete = true;
        Tick(4);
        Assert.Equal("Apple", label.Text);
    }
}
