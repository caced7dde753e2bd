/*
 * Shows one page at a time and keeps a history like a browser's. _way holds the names of the pages
 * and _place the index of the current one, or -1 before the first. Open, GoBack, GoForward and
 * Refresh all go through Turn, which moves the index, reads the page and builds it anew.
 */
using static Stage.Ui;

/// <summary>Shows pages and remembers the way through them.</summary>
public class PageView : Component
{
    private const float Width = 700;
    private const float UsualHeight = 420, UprightHeight = 800;
    private const float BarRoom = 40;

    private readonly List<string> _way = [];
    private int _place = -1;
    private SceneObject? _shown;

    /// <summary>Another page is shown, or none.</summary>
    public event Action? Turned;

    public string Title { get; private set; } = "";

    public bool CanGoBack => _place > 0;

    public bool CanGoForward => _place < _way.Count - 1;

    private static float Height => Screen.Width < Screen.Height ? UprightHeight : UsualHeight;

    public static Element Layout() => Stack().Named("Page").Shape(static box => box.FixedWidth = Width).Add<PageView>().Turning(static (box, _) =>
    {
        if (box.FixedHeight == Height) return;
        box.FixedHeight = Height;
        box.Object.Get<PageView>()!.Fit();
    });

    /// <summary>From here, forward leads nowhere any more.</summary>
    public void Open(string address)
    {
        if (!Page.IsName(address))
        {
            WebViewDialog.AskToLeave(address);
            return;
        }

        // Drops what lies ahead of the current page. With a, b, c and _place 0, two names go from
        // index 1, and opening d leaves a, d. At the very start it removes nothing.
        _way.RemoveRange(_place + 1, _way.Count - _place - 1);
        _way.Add(address);
        Turn(1);
    }

    public void GoBack()
    {
        if (CanGoBack) Turn(-1);
    }

    public void GoForward()
    {
        if (CanGoForward) Turn(1);
    }

    /// <summary>Reads the page anew.</summary>
    public void Refresh()
    {
        if (_place >= 0) Turn(0);
    }

    public void Clear() => _shown.OrNull()?.Destroy();

    /// <summary>The same page, where he has come to.</summary>
    private void Fit()
    {
        // After Clear there is nothing to fit, and a turned screen must not bring the page back.
        if (!_shown.Exists()) return;
        // Taken before Refresh, which destroys the scrolled content and builds it in the new
        // height.
        var before = LeftAsItWas.In(Object);
        Refresh();
        before.BringTo(Object);
    }

    private void Turn(int steps)
    {
        _place += steps;
        // A missing page still keeps its place in the way, so going back works from there.
        var page = Page.Read(_way[_place]) ?? new Page(QLoc.T("Dialogs", "Page_Missing"), []);
        Title = page.Title;
        Clear();
        _shown = Scroll(Width, Height, Column(14, [Space(Width - BarRoom, 2), .. page.Lines.Select(Draw), Space(0, 6)])).Build(Object);
        // Raised last, so that listeners find the new title and place.
        Turned?.Invoke();
    }

    /// <summary>
    /// The first word decides the form, if a space follows it. "&gt; scoring How points count"
    /// becomes a link to scoring with the other words on it. A link without words, or a lone "##",
    /// matches no form and is shown as plain text.
    /// </summary>
    private Element Draw(string line) => line.Split(' ', 2) switch
    {
        ["##", var words] => Line(words, TextStyle.Lead).Padded(10, 0).Growing(),
        ["-", var words] => Line(words, TextStyle.Body).Padded(32, 0).Growing().Over(0, 0, Icon("dot-on", 12), 18, 14),
        ["@", var words] => Marzel(words),
        [">", var link] when link.Split(' ', 2) is [var address, var words] => Link(address, words),
        _ =>
            Line(line.Replace("{folder}", UserFolder.Path ?? "-", StringComparison.Ordinal), TextStyle.Body)
                .With<Label>(static words => words.HasMarkup = false)
                .Padded(10, 0)
                .Growing(),
    };

    private Element Link(string address, string words) => Frame("row", 20, 0,
        Row(16, Line(words), Mark("arrow-right", 22, TextStyle.SoftInk)).Sized(Width - BarRoom - 60, 54))
        .AsButton().Named(address).OnClick(() => Open(address));

    /// <summary>He stands there himself and says it.</summary>
    internal static Element Marzel(string words) => Row(
        12, new Element("Marzel", static box => (box.FixedWidth, box.FixedHeight) = (84, 112)).Do(static place => place.AddChild("Figure", static figure =>
        {
            // Half of the place's height of 112: with the pivot at the bottom, the figure stands
            // on the lower edge.
            figure.LocalPosition = new(0, -56, 0);
            figure.Add<FigureWidget>(static widget => (widget.Figure, widget.Pivot, widget.Height) = ("marzel", Pivot.Bottom, 110));
            figure.Add<TitleFigure>();
        })),
        Speech(words, 480, .06f)).Padded(0, 4);
}
