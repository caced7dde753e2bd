/*
 * Lays out the album and swaps its pages. Layout builds the book, an empty page and two looks for
 * each tab, and its callbacks keep the built objects in _page and _looks; Setup then shows the
 * first collection. Each change of tab, box or theme goes through Show, which empties the page and
 * has the fitting page class fill it. Things are placed for a wide window, and each is also given
 * a shifted place for an upright one.
 */
using static Stage.Ui;

/// <summary>The album, which opens as a book with four tabs at its edge.</summary>
public sealed class CollectionsMainViewModel(string collection) : ModalDialog, IHidesHud, IHasLayout
{
    private const float TabLeft = 1150;
    private const float FirstTab = 176;
    private const float TabStep = 96;
    private const float TabHeight = 78;
    private const float TabWidth = 68;
    private const float ChosenTabWidth = 86;

    /// <summary>Of the book with its tabs.</summary>
    private const float Width = 1142, Middle = 669;

    /// <summary>In an upright window the book lies turned, one page above the other, with its tabs still on the right.</summary>
    private const float UprightWidth = 750, UprightHeight = 1190;
    /// <summary>
    /// The fold in the wide layout: things left of it go to the upper page in an upright window,
    /// the others to the lower one.
    /// </summary>
    private const float Spine = 634;
    /// <summary>
    /// Added to a wide place to get the upright one. On the first page (374, 168) becomes (635,
    /// -117); on the second (782, 206) becomes (536, 446).
    /// </summary>
    private static readonly Vector2 _edge = new(-237, -243), _firstPage = new(261, -285), _secondPage = new(-246, 240);

    private static (string Collection, string Picture, string Sign)[] _tabs =
    [
        (CollectionsManager.Paintings, "paintings", "painting"),
        (CollectionsManager.Boxes, "boxes", "praline-heart"),
        (CollectionsManager.Themes, "clothes", "palette"),
        (CollectionsManager.Posters, "posters", "map-pin"),
    ];

    /// <summary>
    /// One pair for each tab, at the same index as in _tabs; Show relies on that.
    /// </summary>
    private readonly List<(SceneObject Usual, SceneObject Chosen)> _looks = [];
    private SceneObject _page = null!;
    /// <summary>
    /// Null until he picks a box. It outlasts a change of tab, so the boxes page opens again where
    /// he left it.
    /// </summary>
    private EOCBoxData? _box;
    private string _shown = "";

    /// <summary>How many things of the collection he had seen before he opened it here.</summary>
    private int _known;

    public static CollectionsMainViewModel Example => new(CollectionsManager.Paintings);

    public Element Layout()
    {
        var stage = Scene(new SceneShape(Width, new(UprightWidth, UprightHeight)) { Middle = Middle });
        for (var i = 0; i < _tabs.Length; i++)
        {
            // Asked before Show marks anything as seen, so the badges tell what was new on
            // opening. Posters get none, as GetCollected answers with an empty list for them.
            var (tab, news) = (_tabs[i], CollectionsManager.Instance.OrNull()?.IsCollectionDirty(_tabs[i].Collection) == true);
            SceneObject usual = null!;
            stage = On(stage,
                Tab(tab.Picture, tab.Sign, TabWidth, news).AsButton().Named(tab.Collection).Do(look => usual = look).OnClick(() => Show(tab.Collection)),
                TabLeft + TabWidth / 2, FirstTab + i * TabStep, _edge);
            // This callback must run after the usual tab's, which sets usual. The variable belongs
            // to one round of the loop, so each pair keeps its own tab.
            stage = On(stage,
                Tab(tab.Picture + "-chosen", tab.Sign, ChosenTabWidth, false).Do(look => _looks.Add((usual, look))),
                TabLeft + ChosenTabWidth / 2, FirstTab + i * TabStep, _edge);
        }

        stage = stage.Over(0, 0,
            Icon("album-open", 580).Add<HitArea>().Turning(static (book, isUpright) => book.Object.LocalAngles = new(0, 0, isUpright ? 90 : 0)),
            Spine, 378)
            .Over(0, 0, new Element("Page", static box => (box.FixedWidth, box.FixedHeight) = (1280, 720)).Do(page => _page = page), 640, 360);
        return On(On(stage, Ribbon("violet", Say("Collections_Title")), Spine, 78, new(0, _edge.Y)), Close().Answers("Close", true), 1166, 92, _edge);
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        JXEngineNotifications.RaiseAudio("AlbumOpened");
        // Show needs _page and _looks, so it can't run before the elements from Layout are built.
        Show(collection);
    }

    /// <summary>Of the boxes he has leafed through, only the one that is being filled is needed.</summary>
    protected override void OnDestroyed()
    {
        if (EndOfContentFeatureManager.Instance.OrNull()?.GetEOCBoxBundle(null) is { } bundle) JXEngineNotifications.RaiseUnloadInactiveEOCBundles(bundle);
    }

    /// <summary>Also after something on the page has changed.</summary>
    private void Show(string chosen)
    {
        for (var i = 0; i < _tabs.Length; i++)
        {
            var isChosen = _tabs[i].Collection == chosen;
            (_looks[i].Usual.IsActive, _looks[i].Chosen.IsActive) = (!isChosen, isChosen);
            // The badge goes for good once its tab has been chosen, not just while it is open.
            if (isChosen && _looks[i].Usual.Find("News") is { } news) news.IsActive = false;
        }

        // Only a change of tab counts as a new look. If he knew 2 of 3 things, _known is 2 and 3
        // is saved; a redraw of the same tab keeps 2 and so keeps the marks, but coming back later
        // gives 3 and they are gone.
        if (_shown != chosen) (_shown, _known) = (chosen, CollectionsManager.Instance.OrNull()?.UpdateLastSeenCount(chosen) ?? 0);
        _page.DestroyChildren();
        var page = new Element("Things", static box => (box.FixedWidth, box.FixedHeight) = (1280, 720));
        (chosen switch
        {
            CollectionsManager.Paintings => PaintingsPage.Fill(page, _known),
            CollectionsManager.Boxes => BoxesPage.Fill(page, EndOfContentFeatureManager.Instance, _known, _box, box =>
            {
                // Compared before _box is overwritten. Show also runs for the same box, because
                // its state may have changed after a switch.
                var isOther = _box?.Id != box.Id;
                _box = box;
                Show(chosen);
                if (isOther) GameNotifications.RaiseOnPreviewChocolateBoxChanged();
            }),
            CollectionsManager.Themes => ThemesPage.Fill(page, _known, () => Show(chosen)),
            _ => PostersPage.Fill(page),
        }).Build(_page);
        // The last child is the page just built. Its things are new after every Show, so each
        // needs its turning component again; things without a place of their own are left out.
        foreach (var thing in _page.Children[^1].Children)
            if (thing.Get<Box>() is { Over: { } place })
                thing.Add<TurnsWithWindow>(turning =>
                    turning.Shape = (box, isUpright) => box.Over = isUpright ? Moved(place, place.Right < Spine ? _firstPage : _secondPage) : place);
    }

    /// <summary>
    /// Gives a thing both places at once: the first for a wide window, the second for an upright
    /// one.
    /// </summary>
    private static Element On(Element stage, Element thing, float x, float y, Vector2 upright) =>
        stage.Over(new(0, 0, x, y), Moved(new(0, 0, x, y), upright), thing);

    private static BoxCorner Moved(BoxCorner place, Vector2 way) => place with { Right = place.Right + way.X, Down = place.Down + way.Y };

    /// <summary>Marks what he sees here for the first time.</summary>
    internal static Element MarkNew(Element thing, bool isNew) => isNew ? thing.Over(1, 0, Chip("red", QLoc.T("Dialogs", "Collections_New")), -16, 2) : thing;

    private static Element Tab(string picture, string sign, float width, bool hasNews)
    {
        var tab = new Element("Tab", box => (box.FixedWidth, box.FixedHeight) = (width, TabHeight)).Add<PictureWidget>(look =>
            look.PictureName = "album-tab-" + picture).Over(.5f, .5f, Icon(sign, 44), 4);
        return hasNews ? tab.Over(1, 0, Badge("!").Named("News"), -6, 10) : tab;
    }
}
