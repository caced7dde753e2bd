using static Stage.Ui;

/// <summary>
/// A sheet with tabs above its left edge. The chosen one lies over the sheet's edge, as a part of it. What belongs to a tab is made when it's chosen for the
/// first time, and stays.
/// </summary>
public sealed class SheetTabs : Component
{
    private const float TabWidth = 168;
    private const float Gap = 8;
    private const float FirstTab = 40;
    private const int MostNews = 99;

    private List<SceneObject> _looks = [];
    private List<SceneObject> _pages = [];
    private List<SceneObject> _badges = [];
    private Func<Element>[] _inside = [];
    private int _first;

    /// <summary>Another one is shown now.</summary>
    public event Action<int>? Changed;

    public int Chosen { get; private set; } = -1;

    public static Element Layout(float width, float height, int first, params (string Name, string Words, Func<Element> Inside)[] tabs)
    {
        SheetTabs own = null!;
        List<SceneObject> looks = [], pages = [], badges = [];
        var sheet = Frame("panel-large", 40, 34,
            Stack([.. tabs.Select(tab => new Element(tab.Name + "Page", box => (box.FixedWidth, box.FixedHeight) = (width, height)).Do(page =>
            {
                page.IsActive = false;
                pages.Add(page);
            }))]).Shape(box => (box.FixedWidth, box.FixedHeight) = (width, height))).Named("Sheet").FitsWindow().Add<HitArea>();
        for (var i = 0; i < tabs.Length; i++)
        {
            var place = i;
            sheet.Over(0, 0,
                Tab("tab", 46, tabs[i].Words, TextStyle.Body with { Color = TextStyle.SoftInk }).AsButton().Named(tabs[i].Name).OnClick(() => own.Choose(place))
                    .Over(.94f, .1f, Badge("").Do(badge =>
                    {
                        badge.IsActive = false;
                        badges.Add(badge);
                    })), Middle(i), -21);
        }

        for (var i = 0; i < tabs.Length; i++)
            sheet.Over(0, 0, Tab("tab-chosen", 66, tabs[i].Words, TextStyle.Body).Named(tabs[i].Name + "Chosen").Do(looks.Add), Middle(i), -23);
        return sheet.Do(built =>
        {
            built.LocalPosition = new(0, -12, 0); // the tabs stand out above
            own = built.Add<SheetTabs>(made =>
                (made._looks, made._pages, made._badges, made._inside, made._first) = (looks, pages, badges,
                    [.. tabs.Select(static tab => tab.Inside)],
                    first));
        });
    }

    public void Choose(int tab)
    {
        if (tab == Chosen || tab < 0 || tab >= _pages.Count) return;
        Chosen = tab;
        for (var i = 0; i < _pages.Count; i++) (_looks[i].IsActive, _pages[i].IsActive) = (i == tab, i == tab);
        if (_pages[tab].Children.Count == 0) _inside[tab]().Build(_pages[tab]);
        Changed.Tell(tab);
    }

    /// <summary>How much is new behind a tab, as long as it isn't the chosen one.</summary>
    public void ShowNews(int tab, long count)
    {
        _badges[tab].IsActive = count > 0;
        _badges[tab].GetBelow<Label>(true)!.Text = count > MostNews ? $"{MostNews}+" : LocaleFormatter.formatNumber(count);
    }

    /// <summary>Not before the sheet itself can be touched: what lies on it must come later.</summary>
    protected override void OnEnabled()
    {
        if (Chosen < 0) Choose(_first);
    }

    private static float Middle(int tab) => FirstTab + tab * (TabWidth + Gap) + TabWidth / 2;

    private static Element Tab(string picture, float height, string words, TextStyle style) =>
        Frame(picture, 14, 0, Text(words, style).With<Label>(static label => label.MaxLines = 1))
            .Shape(box => (box.FixedWidth, box.FixedHeight) = (TabWidth, height));
}
