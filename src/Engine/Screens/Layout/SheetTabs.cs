using static Stage.Ui;

/// <summary>
/// A sheet with tabs above its left edge. The chosen one lies over the sheet's edge, as a part of it. What belongs to a tab is made when it's chosen for the
/// first time, and stays. In a narrow window the sheet is narrower and higher, and its pages are made anew for the room that they have there.
/// </summary>
public sealed class SheetTabs : Component
{
    private const float TabWidth = 168;
    private const float Gap = 8;
    private const float FirstTab = 40;
    private const int MostNews = 99;

    /// <summary>Of a page in a narrow window; the least is what it has in one that is hardly wider than high.</summary>
    private const float NarrowWidth = 690, NarrowLeast = 560, NarrowMost = 800;

    /// <summary>Between a page and the window's edges: the sheet's own, and what stands out from it.</summary>
    private const float Beside = 124, Above = 156;

    private List<SceneObject> _looks = [];
    private List<SceneObject> _pages = [];
    private List<SceneObject> _badges = [];
    private Func<Vector2, Element>[] _inside = [];
    private SceneShape _shape = null!;
    private Vector2 _usual;
    private Vector2 _room;
    private int _first;

    /// <summary>Another one is shown now.</summary>
    public event Action<int>? Changed;

    public int Chosen { get; private set; } = -1;

    /// <param name="tabs">What belongs to each is told how much room there is.</param>
    public static Element Layout(float width, float height, int first, params (string Name, string Words, Func<Vector2, Element> Inside)[] tabs)
    {
        SheetTabs own = null!;
        var shape = new SceneShape(width + Beside, new(NarrowWidth + Beside, NarrowLeast + Above));
        var narrowTab = MathF.Min(TabWidth, (NarrowWidth - FirstTab) / tabs.Length - Gap); // the last one ends before the sheet's corner
        List<SceneObject> looks = [], pages = [], badges = [];
        var sheet = Frame("panel-large", 40, 34,
            Stack([.. tabs.Select(tab => new Element(tab.Name + "Page").Do(page =>
            {
                page.IsActive = false;
                pages.Add(page);
            }))]).Named("Pages")).Named("Sheet").Add<KeepsShape>(sheet => sheet.Shape = shape).Add<HitArea>();
        for (var i = 0; i < tabs.Length; i++)
        {
            var place = i;
            sheet.Over(Middle(i, TabWidth, -21), Middle(i, narrowTab, -21),
                Tab("tab", 46, tabs[i].Words, TextStyle.Body with { Color = TextStyle.SoftInk }, narrowTab).AsButton().Named(tabs[i].Name)
                    .OnClick(() => own.Choose(place))
                    .Over(.94f, .1f, Badge("").Do(badge =>
                    {
                        badge.IsActive = false;
                        badges.Add(badge);
                    })));
        }

        for (var i = 0; i < tabs.Length; i++)
            sheet.Over(Middle(i, TabWidth, -23), Middle(i, narrowTab, -23),
                Tab("tab-chosen", 66, tabs[i].Words, TextStyle.Body, narrowTab).Named(tabs[i].Name + "Chosen").Do(looks.Add));
        return sheet.Do(built =>
        {
            built.LocalPosition = new(0, -20, 0); // the tabs stand out above
            own = built.Add<SheetTabs>(made =>
            {
                (made._looks, made._pages, made._badges, made._inside) = (looks, pages, badges, [.. tabs.Select(static tab => tab.Inside)]);
                (made._shape, made._usual, made._first) = (shape, new(width, height), first);
            });
        });
    }

    public void Choose(int tab)
    {
        if (tab == Chosen || tab < 0 || tab >= _pages.Count) return;
        Chosen = tab;
        for (var i = 0; i < _pages.Count; i++) (_looks[i].IsActive, _pages[i].IsActive) = (i == tab, i == tab);
        if (_pages[tab].Children.Count == 0) _inside[tab](_room).Build(_pages[tab]);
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
        Screen.Resized += Fit;
        Fit();
        if (Chosen < 0) Choose(_first);
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private static BoxCorner Middle(int tab, float width, float down) => new(0, 0, FirstTab + tab * (width + Gap) + width / 2, down);

    private static Element Tab(string picture, float height, string words, TextStyle style, float narrow) =>
        Frame(picture, 14, 0, Text(words, style).With<Label>(static label => label.MaxLines = 1)).Shape(box => box.FixedHeight = height)
            .Turning((box, isUpright) => box.FixedWidth = isUpright ? narrow : TabWidth);

    private void Fit()
    {
        var room = _shape.IsUpright ? new(NarrowWidth, MathF.Min(NarrowMost, MathF.Floor(UiRoot.ActiveHeight / _shape.Scale - Above))) : _usual;
        if (room == _room) return;
        _room = room;
        SetSize(Object.Find("Pages")!);
        for (var i = 0; i < _pages.Count; i++)
        {
            SetSize(_pages[i]);
            if (_pages[i].Children.Count == 0) continue;
            LeftAsItWas.LayOut(_pages[i], _inside[i](room));
        }

        void SetSize(SceneObject page)
        {
            var box = page.Get<Box>()!;
            (box.FixedWidth, box.FixedHeight) = (room.X, room.Y);
            box.Change();
        }
    }
}
