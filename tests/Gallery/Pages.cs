/*
 * Registers the templates the tabs need and one scene, a shelf of nine examples for scrolling,
 * paging and layout. Each example is a method that receives an empty place and builds its content
 * there. Window makes the clipped, draggable view that five of them share. The usual order is
 * window, content, then the panel component that is told about both, and last the handler that
 * passes presses on the window to that panel. _animals supplies pictures, page names and template
 * names alike.
 */
using System.Numerics;
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>More than fits on a sheet: pages, tabs, an endless field.</summary>
[TemplateBook]
internal static class Pages
{
    private static readonly string[] _animals = ["fox", "owl", "cat", "bear", "mouse", "badger"];

    public static void Register()
    {
        // Tabs asks for these by the same "Gallery/" name in contentPrefab, so prefix and animal
        // must stay alike in both.
        foreach (var animal in _animals) Templates.Add("Gallery/" + animal, page => Icon(animal, 70).Build(page));
        // The view model is added to the tab before the button is built under it, because the
        // button looks upwards for it to connect its click.
        Templates.Add("Gallery/Tab", static tab =>
            Button("white", "", 66, 36).Do(static button => button.Get<Button>()!.Clicked += button.GetAbove<UITabViewModelBase>()!.OnActivateTab)
                .Shows(nameof(UITabViewModelBase.tabName)).Build(tab.Add<UITabViewModelBase>().Object));
        Scenes.Add("Pages", static () => WidgetShelf.Show("Pages and lists",
            ("Comes to rest on a page; the dots follow", new Element("Snapping").Loose().Do(Snapping)),
            ("Tabs, each with what belongs to it", new Element("Tabs").Loose().Do(Tabs)),
            ("An endless field: only what is near exists", new Element("Field").Loose().Do(Field)),
            ("A press between two things means the nearer one", new Element("Cells").Loose().Do(Cells)),
            ("Goes where a button wants it", new Element("Driven").Loose().Do(Driven)),
            ("Large cards: a short swipe is enough", new Element("Large").Loose().Do(Large)),
            ("What can't be pressed leaves no gap", new Element("Ranks").Loose().Do(Ranks)),
            ("A picture runs through, and a thing that is no widget keeps to the window", new Element("River").Loose().Do(River)),
            ("A plate that turns with its picture, and one that follows it", new Element("Plate").Loose().Do(Plate))));
    }

    /// <summary>A window on something larger, which is moved with the mouse.</summary>
    private static SceneObject Window(SceneObject place, Vector2 size) => place.AddChild("Window", window =>
    {
        // The clipping rectangle lies around the window's own origin, so content at x 0 begins in
        // the middle and not at the left edge.
        window.Add<Panel>(panel => (panel.Clips, panel.BaseClip, panel.Depth) = (true, Rect.Around(default, size), 2));
        window.Add<HitArea>();
        // Sideways only unless changed afterwards, as Field does.
        window.Add<ScrollView>(static view => view.Directions = ScrollDirections.Horizontal);
    });

    private static void Snapping(SceneObject place)
    {
        var window = Window(place, new(220, 80));
        var pages = window.AddChild("Pages");
        for (var i = 0; i < _animals.Length; i++)
            pages.AddChild(_animals[i], page =>
            {
                // Pages stand 90 apart in a window 220 wide, so neighbours stay in sight beside
                // the one at rest.
                page.LocalPosition = new(i * 90, 0, 0);
                Icon(_animals[i], 70).Build(page);
            });
        var panel = place.Add<JXSnappedPanel>(snapped => (snapped.Panel, snapped.Grid) = (window, pages));
        // The window takes the press but the panel on the place decides what to do with it, so the
        // panel must exist first.
        window.Add<ButtonHeld>(held => held.OnHeldMethod = panel.OnPress);
        for (var i = 0; i < _animals.Length; i++)
            place.AddChild("Dot", dot =>
            {
                // Centres the row: six dots get (0 - 2.5) * 20 = -50 up to 50.
                dot.LocalPosition = new((i - (_animals.Length - 1) / 2f) * 20, -50, 0);
                // TargetPage is taken by index, so the pages must already be built and in the same
                // order as the dots. SnappedPanel is the place, which carries the JXSnappedPanel.
                dot.Add<JXPageMark>(mark => (mark.OnVisual, mark.OffVisual, mark.TargetPage, mark.SnappedPanel) =
                    (Icon("dot-on", 18).Build(dot), Icon("dot", 14).Build(dot), pages.Children[i], place));
            });
    }

    private static void Driven(SceneObject place)
    {
        var window = Window(place, new(220, 70));
        var driven = place.Add<JXDrivenPanel>(driven => driven.Panel = window);
        window.Add<ButtonHeld>(held => held.OnHeldMethod = driven.OnPress);
        for (var i = 0; i < _animals.Length; i++)
        {
            var animal = Icon(_animals[i], 60).Build(window);
            animal.LocalPosition = new(i * 90, 8, 0);
            // Only even indexes get a button: "1", "3" and "5" at x -68, 0 and 68. The variable
            // animal belongs to one pass of the loop, so each button keeps its own target.
            if (i % 2 == 0) Button("white", $"{i + 1}", 50, 30).OnClick(() => driven.GotoItem(animal)).Build(place).LocalPosition = new((i - 2) * 34, -40, 0);
        }
    }

    private static void Large(SceneObject place)
    {
        var window = Window(place, new(230, 100));
        var pages = window.AddChild("Pages");
        for (var i = 0; i < _animals.Length; i++)
        {
            var card = Frame("row", 50, 4, Icon(_animals[i], 80)).Build(pages);
            // At 200 apart in a window of 230, one card nearly fills the view.
            card.LocalPosition = new(i * 200, 0, 0);
        }

        var panel = place.Add<JXSnappedBigPanel>(snapped => (snapped.Panel, snapped.Grid) = (window, pages));
        window.Add<ButtonHeld>(held => held.OnHeldMethod = panel.OnPress);
    }

    private static void Ranks(SceneObject place)
    {
        var grid = place.AddChild("Grid", static grid => grid.LocalPosition = new(-80, 0, 0)).Add<SmarterUIGrid>(static grid => grid.CellWidth = 54);
        for (var i = 0; i < 4; i++) Press("square-white", Icon(_animals[i], 36), 48).Add<SmarterUIGridChild>().Build(grid.Object);
        var second = grid.Object.Children[1];
        // The timer sits on the parent, so it does not depend on the child it switches off and on.
        // The child is fetched after the loop, when the grid has its four.
        second.Parent!.Every(1.2f, () => second.IsActive = !second.IsActive);
    }

    private static void River(SceneObject place)
    {
        var window = Window(place, new(220, 90));
        window.AddChild("Water", static water =>
        {
            // A Uv width of 3 lays the picture three times across the 220 units.
            water.Add<TextureWidget>(static picture =>
                (picture.Picture, picture.Width, picture.Height, picture.Uv) = (PictureAtlas.Find("boat"), 220, 90, new(0, 0, 3, 1)));
            water.Add<UITextureScroller>(static flow => flow.X = .004f);
        });
        var leaf = window.AddChild("Leaf");
        // The leaf is a bare object with an icon below it, so this component goes on the leaf
        // itself, inside the window's panel.
        leaf.Add<JXUIPanelClipper>();
        Icon("bee", 40).Build(leaf);
        leaf.LocalPosition = new(-200, 0, 0);
        // The window reaches 110 to each side and the leaf goes to 200, so it leaves the view
        // completely at both ends.
        leaf.MoveTo(new Vector3(200, 0, 0), 3).Repeat(toAndFro: true);
    }

    private static void Plate(SceneObject place)
    {
        var plate = place.AddChild("Plate");
        // The star is built below the plate and turns with it; the burst is built on the place, so
        // the plate's rotation does not reach it.
        var (icon, burst) = (Icon("star", 60).Build(plate).GetBelow<PictureWidget>(true)!, Icon("round-amber", 90).Build(place));
        var own = plate.Add<IconLoadableAnim>(turning => (turning.iconLocation, turning.bgObjects) = (icon, [burst]));
        // Steps of 3 every .05 seconds make about 60 a second, a full turn in some six seconds.
        place.Every(.05f, () => plate.LocalAngles += new Vector3(0, 3, 0));
        place.Every(6, () => own.AddIcon("star", 1, IconLoadableAnim.BackgroundObjects.StarBurst_Blue, 1));
        var shadow = Icon("star", 40).Build(place.AddChild("Side", static side => side.LocalPosition = new(80, 0, 0)));
        // This star stands under another parent, 80 to the right, so it moves only through the
        // follower and not by inheriting from the plate.
        shadow.Add<JXTransformFollower>(follower => follower.srcTransform = plate);
    }

    private static void Tabs(SceneObject place)
    {
        var contents = place.AddChild("Contents", static contents => contents.LocalPosition = new(0, -22, 0));
        var row = place.AddChild("Row", static row => row.LocalPosition = new(-76, 36, 0))
            .Add<Grid>(static grid => (grid.CellWidth, grid.CellHeight) = (76, 40));
        place.Add<UITabControl>(tabs =>
        {
            (tabs.contentContainer, tabs.tabContainer, tabs.tabPrefab) = (contents, row, Templates.Find("Gallery/Tab"));
            // Called again and again, but only the first call with an empty list does any work.
            // Setup must come before SelectTab, which needs the first entry to exist.
            tabs.CallEvery(0, 0, () =>
            {
                // Keeps later calls from setting up the tabs again and from undoing the user's
                // choice.
                if (tabs.tabEntriesList.Count > 0) return;
                tabs.Setup(
                    _animals.Take(3).Select(static animal => new ProtoTabContent { id = animal, locString = animal, contentPrefab = "Gallery/" + animal }));
                tabs.SelectTab(tabs.tabEntriesList[0].tab!);
            });
        });
    }

    private static void Field(SceneObject place)
    {
        var window = Window(place, new(220, 100));
        // Replaces the sideways-only setting from Window, because the field runs both ways.
        window.Get<ScrollView>()!.Directions = ScrollDirections.Both;
        var grid = window.AddChild("Cells", static cells => cells.LocalPosition = new(-85, 30, 0))
            .Add<Grid>(static grid => (grid.CellWidth, grid.CellHeight) = (50, 32));
        grid.IsEnabled = false; // the field itself says where its cells are
        place.Add<JXStreamingScrollPanel>(field =>
        {
            (field.Grid, field.DragPanel, field.initialVirtualWidth, field.initialVirtualHeight) = (grid, window.Get<ScrollView>(), 12, 9);
            // Called with a rectangle of cells, which is walked row by row. With width 3, i = 4
            // gives column x + 1 and row y + 1. An empty rectangle never enters the loop, so there
            // is no division by zero.
            field.CellRectInvalidated += (x, y, width, height) =>
            {
                for (var i = 0; i < width * height; i++)
                {
                    // Declared inside the loop so that each template keeps its own numbers, even
                    // if it is built later.
                    var (column, row) = (x + i % width, y + i / width);
                    field.TryCreateCellAt(column, row, new Template("Cell", cell => Text($"{column}.{row}", TextStyle.Note).Build(cell)), out _);
                }
            };
        });
    }

    private static void Cells(SceneObject place)
    {
        var cells = place.AddChild("Cells");
        for (var i = 0; i < 3; i++)
            cells.AddChild("Cell", cell =>
            {
                cell.LocalPosition = new((i - 1) * 84, 0, 0);
                Icon(_animals[i], 50).Build(cell);
                cell.Add<Hopping>();
            });
        // One area covers the whole place and the cells have none of their own, so a press in a
        // gap still arrives and the grid can choose a cell.
        place.Add<HitArea>(static area => area.Size = new(250, 110, 0));
        place.Add<JXTouchGrid>(grid => grid.Grid = cells);
    }

    /// <summary>
    /// The effects go on the cell's own object, so the icon below it moves along.
    /// </summary>
    private sealed class Hopping : JXTouchGridCell
    {
        public override void OnClick() => Object.Add<UIBounceEffect>().SetupAndStart(.12f, .16f, 16);
        public override void OnHeld() => Object.Add<UIPopEffect>().SetupAndStart(.2f, .2f, 1.4f);
    }
}
