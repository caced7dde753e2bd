using Stage;
using Xunit;

public class GradualBarTests : DialogTest
{
    private readonly ProgressBar _bar;
    private readonly Label _label;
    private readonly GradualProgressBarUpdater _updater;

    public GradualBarTests()
    {
        _bar = Root.AddChild("Bar").Add<ProgressBar>(static bar => bar.Value = 0);
        _label = Root.AddChild("Label").Add<Label>();
        _updater = _bar.Object.Add<GradualProgressBarUpdater>(updater => (updater._bar, updater._label) = (_bar, _label));
    }

    [Fact]
    public void BarAndNumberArriveTogether()
    {
        var calls = 0;
        _updater.RescaledMaxFillValue = .8f;
        _updater.UpdateValue(.5f, 0, 100, () => calls++);
        Tick(16);
        Assert.InRange(_bar.Value, .1f, .3f);
        Assert.InRange(int.Parse(_label.Text), 25, 75);
        Tick(30);
        Assert.Equal((.4f, "100", 1), (_bar.Value, _label.Text, calls));
    }

    [Fact]
    public void TheLatestValueCounts()
    {
        var calls = "";
        _updater.UpdateValue(.9f, 0, 90, () => calls += "first");
        Tick(10);
        _updater.UpdateValue(.2f, 9, 20, () => calls += "second");
        Tick(45);
        Assert.Equal((.2f, "20", "second"), (_bar.Value, _label.Text, calls));
    }
}
