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
        foreach (var animal in _animals) Templates.Add("Gallery/" + animal, page => Icon(animal, 70).Build(page));
        Templates.Add("Gallery/Tab", static tab => Button("white", "", 66, 36).Do(static button => button.Get<Button>()!.Clicked += button.GetAbove<UITabViewModelBase>()!.OnActivateTab)
            .Shows(nameof(UITabViewModelBase.tabName)).Build(tab.Add<UITabViewModelBase>().Object));
        Scenes.Add("Pages", static () => WidgetShelf.Show("Pages and lists",
            ("Comes to rest on a page; the dots follow", new Element("Snapping").Loose().Do(Snapping)),
            ("Tabs, each with what belongs to it", new Element("Tabs").Loose().Do(Tabs)),
            ("An endless field: only what is near exists", new Element("Field").Loose().Do(Field)),
            ("A press between two things means the nearer one", new Element("Cells").Loose().Do(Cells))));
    }

    /// <summary>A window on something larger, which is moved with the mouse.</summary>
    private static SceneObject Window(SceneObject place, Vector2 size) => place.AddChild("Window", window =>
    {
        window.Add<Panel>(panel => (panel.Clips, panel.BaseClip, panel.Depth) = (true, Rect.Around(default, size), 2));
        window.Add<HitArea>();
        window.Add<ScrollView>(static view => view.Directions = ScrollDirections.Horizontal);
    });

    private static void Snapping(SceneObject place)
    {
        var window = Window(place, new(220, 80));
        var pages = window.AddChild("Pages");
        for (var i = 0; i < _animals.Length; i++)
            pages.AddChild(_animals[i], page =>
            {
                page.LocalPosition = new(i * 90, 0, 0);
                Icon(_animals[i], 70).Build(page);
            });
        var panel = place.Add<JXSnappedPanel>(snapped => (snapped.Panel, snapped.Grid) = (window, pages));
        window.Add<ButtonHeld>(held => held.OnHeldMethod = panel.OnPress);
        for (var i = 0; i < _animals.Length; i++)
            place.AddChild("Dot", dot =>
            {
                dot.LocalPosition = new((i - (_animals.Length - 1) / 2f) * 20, -50, 0);
                dot.Add<JXPageMark>(mark => (mark.OnVisual, mark.OffVisual, mark.TargetPage, mark.SnappedPanel) =
                    (Icon("dot-on", 18).Build(dot), Icon("dot", 14).Build(dot), pages.Children[i], place));
            });
    }

    private static void Tabs(SceneObject place)
    {
        var contents = place.AddChild("Contents", static contents => contents.LocalPosition = new(0, -22, 0));
        var row = place.AddChild("Row", static row => row.LocalPosition = new(-76, 36, 0)).Add<Grid>(static grid => (grid.CellWidth, grid.CellHeight) = (76, 40));
        place.Add<UITabControl>(tabs =>
        {
            (tabs.contentContainer, tabs.tabContainer, tabs.tabPrefab) = (contents, row, Templates.Find("Gallery/Tab"));
            tabs.CallEvery(0, 0, () =>
            {
                if (tabs.tabEntriesList.Count > 0) return;
                tabs.Setup(_animals.Take(3).Select(static animal => new ProtoTabContent { id = animal, locString = animal, contentPrefab = "Gallery/" + animal }));
                tabs.SelectTab(tabs.tabEntriesList[0].tab!);
            });
        });
    }

    private static void Field(SceneObject place)
    {
        var window = Window(place, new(220, 100));
        window.Get<ScrollView>()!.Directions = ScrollDirections.Both;
        var grid = window.AddChild("Cells", static cells => cells.LocalPosition = new(-85, 30, 0)).Add<Grid>(static grid => (grid.CellWidth, grid.CellHeight) = (50, 32));
        grid.IsEnabled = false; // the field itself says where its cells are
        place.Add<JXStreamingScrollPanel>(field =>
        {
            (field.Grid, field.DragPanel, field.initialVirtualWidth, field.initialVirtualHeight) = (grid, window.Get<ScrollView>(), 12, 9);
            field.CellRectInvalidated += (x, y, width, height) =>
            {
                for (var i = 0; i < width * height; i++)
                {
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
        place.Add<HitArea>(static area => area.Size = new(250, 110, 0));
        place.Add<JXTouchGrid>(grid => grid.Grid = cells);
    }

    private sealed class Hopping : JXTouchGridCell
    {
        public override void OnClick() => Object.Add<UIBounceEffect>().SetupAndStart(.12f, .16f, 16);
        public override void OnHeld() => Object.Add<UIPopEffect>().SetupAndStart(.2f, .2f, 1.4f);
    }
}
