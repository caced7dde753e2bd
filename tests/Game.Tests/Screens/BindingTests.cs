using Stage;
using Xunit;
using static Stage.Ui;

public class BindingTests : DialogTest
{
    [Fact]
    public void WidgetsFollowTheirViewModel()
    {
        var purse = Show(Column(
            4, Text("").Shows(nameof(Purse.Amount), "{0} of {1}", nameof(Purse.Most)), Text("").Shows(nameof(Purse.Names)),
            Icon("", 40).ShowsPicture(nameof(Purse.Picture)), Bar("gold", 0, 100).ShowsShare(nameof(Purse.Share), false),
            Text("full").ShownIf(nameof(Purse.IsFull)), Text("not full").ShownIf(nameof(Purse.IsFull), true), Text("").Shows("NoSuchName"),
            Button("green", "Add").Calls(nameof(Purse.OnAdd))));
        Assert.Equal("2 of 3 | System.String[] | not full | ", Texts(purse));
        Assert.Equal(("coin", .5f), (purse.Object.GetBelow<PictureWidget>()!.PictureName, purse.Object.GetBelow<ProgressBar>()!.Value));
        var button = purse.Object.GetBelow<Button>()!;
        button.IsUsable = false;
        ClickOn(button.Object);
        Assert.Equal(2, purse.Amount);
        button.IsUsable = true;
        ClickOn(button.Object);
        Assert.Equal("3 of 3 | System.String[] | full | ", Texts(purse));
    }

    /// <summary>A thousand binders look again at every change, and most of the time nothing of theirs has changed.</summary>
    [Fact]
    public void RefreshingWhatHasntChangedTakesNoMemory()
    {
        var purse = Show(Column(
            4, Text("").Shows(nameof(Purse.Amount), "{0} of {1}", nameof(Purse.Most)), Text("").Shows(nameof(Purse.Share)),
            Bar("gold", 0, 100).ShowsShare(nameof(Purse.Share)), Text("full").ShownIf(nameof(Purse.IsFull)), Icon("", 40).ShowsPicture(nameof(Purse.Picture)),
            Text("").Do(static text => text.Add<UILocLabelBinder>(binder =>
            {
                (binder.locPackage, binder.locKey) = ("Dialogs", "XAmount");
                binder.bindProperties = [new() { replacementKey = "n", propertyName = nameof(Purse.Amount), type = ReplacementType.Number }];
            }))));
        Assert.Contains("x2", Texts(purse));
        Refresh(20);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Refresh(1000);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Refresh(int times)
        {
            for (var i = 0; i < times; i++)
            {
                purse.NotifyPropertyChanged(nameof(Purse.Amount));
                purse.NotifyPropertyChanged(nameof(Purse.Share));
                purse.NotifyPropertyChanged(nameof(Purse.IsFull));
                purse.NotifyPropertyChanged(nameof(Purse.Picture));
            }
        }
    }

    [Fact]
    public void MarkedPropertiesAreWatched()
    {
        var purse = Show(Text(""));
        var log = new List<string>();
        purse.PropertyChanged += (_, name) => log.Add(name);
        Tick(20);
        purse.Watched = 7;
        Tick(20);
        purse.observingEnabled = false;
        Tick(20);
        purse.Watched = 8;
        Tick(20);
        Assert.Equal([nameof(Purse.Watched), nameof(Purse.Watched)], log); // it is also told when it is seen for the first time
        purse.observingEnabled = true;
        Tick(60);
        Assert.Equal(3, log.Count);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Tick(600);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void AListKeepsTheCellsOfWhatIsStillInIt()
    {
        Templates.Add("Cell", static cell => cell.Add<ViewModelChild>());
        SceneObject list = null!;
        var purse = Show(new Element("List").Loose().Add<Grid>().Add<UIGridViewModelBinder>(binder =>
        {
            (binder.bindEvents, binder.bindProperty, binder.prefabToSpawn, binder.reuseObjects) =
                (BindEvents.Start, nameof(Purse.Names), Templates.Find("Cell"), true);
        }).Do(built => list = built));
        SceneObject[] before = [.. list.Children];
        Assert.Equal("Cell_01 Cell_02 Cell_03", string.Join(' ', before.Select(cell => cell.Name)));
        purse.Names = ["b", "c", "d"];
        purse.NotifyPropertyChanged(nameof(Purse.Names));
        Assert.Equal([before[1], before[2]], list.Children.Take(2));
        Assert.Equal((3, false, "Cell_03"), (list.Children.Count, before[0].Exists(), list.Children[2].Name));
    }

    [Theory]
    [InlineData(5, .25f)]
    [InlineData(15, .75f)]
    [InlineData(25, 1)] // behind the last bend it passes through, and a bar ends at 1
    public void ABarsValueFollowsALineWithBends(float value, float expected)
    {
        var purse = Show(Bar("gold", 0, 100).Do(static bar => bar.Add<UISliderBinder>(binder =>
        {
            (binder.bindEvents, binder.bindProperty, binder.scaleValues) = (BindEvents.Start, nameof(Purse.Share), true);
            (binder.preScaleValues, binder.scaleToValues) = ([10, 20], [.5f, 1]);
        })));
        purse.Share = value;
        purse.NotifyPropertyChanged(nameof(Purse.Share));
        Assert.Equal(expected, purse.Object.GetBelow<ProgressBar>()!.Value);
    }

    [Fact]
    public void ArgumentsAreTakenOnlyIfAllFit()
    {
        var (text, number) = ("old", 1);
        Assert.False(ViewModelBase.ValidateArguments(["new"], ref text, ref number));
        Assert.False(ViewModelBase.ValidateArguments(["new", 2L], ref text, ref number));
        Assert.False(ViewModelBase.ValidateArguments([null, 2], ref text, ref number));
        Assert.Equal(("old", 1), (text, number));
        Assert.True(ViewModelBase.ValidateArguments(["new", 2], ref text, ref number));
        Assert.Equal(("new", 2), (text, number));
    }

    private Purse Show(Element element)
    {
        var purse = Templates.Build("Purse", root =>
        {
            root.Add<Purse>();
            element.Build(root);
        }, Screens.Object).Get<Purse>()!;
        purse.Initialize(null, []);
        Tick(2);
        return purse;
    }

    private static string Texts(Purse purse)
    {
        Tick();
        return string.Join(" | ",
            purse.Object.AllBelow<Label>().Where(static label => label.Object.GetAbove<Button>() is null).Select(static label => label.Text));
    }
}

public class Purse : ViewModelBase
{
    public int Amount { get; private set; } = 2;

    public int Most => 3;

    public float Share { get; set; } = .5f;

    public string Picture => "coin";

    public bool IsFull => Amount == Most;

    public string[] Names { get; set; } = ["a", "b", "c"];

    [Observe(ObserveFrequency.Frame)]
    public int Watched { get; set; }

    public void OnAdd()
    {
        Amount++;
        NotifyAllPropertiesChanged();
    }
}
