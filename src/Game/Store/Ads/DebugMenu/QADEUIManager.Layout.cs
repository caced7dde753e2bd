/*
 * Builds the menu as a tree of elements and keeps hold of the parts that the rest of the class
 * opens, closes and fills. Build makes the root, Layout the sheet, and Page one page for each kind
 * of advertisement. The null fields below are set by callbacks while the tree is made, so nothing
 * may use them before Build is through. The sheet and its pages start closed, and ShowMenu opens
 * the sheet.
 */
using System.Numerics;
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>A sheet with a list or a page on it. Below it there is room for a banner.</summary>
public sealed partial class QADEUIManager
{
    /// <summary>
    /// The picture while the manager is paused, not the action that a press would bring.
    /// </summary>
    private const string PauseSprite = "pause";
    private const string PlaySprite = "play";
    private const float AboveBanner = 42;

    private static readonly Vector2 _needs = new(930, 720);
    /// <summary>
    /// Marks the two rows that lead to slots added by hand.
    /// </summary>
    private static readonly Color _blue = Color.Hex("28496E");

    /// <summary>
    /// Filled by Page, with the kind of slot as key. displayAdd finds the page to open here, and
    /// going back closes all of them.
    /// </summary>
    private readonly Dictionary<string, AdPanel> _adPanels = [];
    private SceneObject _layoutPanel = null!;
    private SceneObject _selectionsPanel = null!;
    private SceneObject _settingsPanel = null!;
    private SceneObject _impressionsDetailPanel = null!;
    private SceneObject _customAdSlotsPanel = null!;
    /// <summary>
    /// Holds nothing but the list's rows, since its children are all destroyed before the rows are
    /// built anew.
    /// </summary>
    private SceneObject _cells = null!;
    private ScrollView _scrollRect = null!;
    private Label _titleLabel = null!;
    private PictureWidget _managerControlButton = null!;
    private TextInput customAdSlotType = null!;
    private TextInput customAdSlotName = null!;

    public static QADEUIManager Build(SceneObject parent) => Templates.Build("AdMenu", static root =>
    {
        root.Add<Panel>();
        root.Add<SafeAreaPanel>(static area => area.Needs = _needs);
        root.Add<QADEUIManager>(menu => menu.Layout().Build(root).LocalPosition = new(0, AboveBanner, 0));
        // Notices hang beside the sheet and not in it, so closing the sheet doesn't hide them.
        root.AddChild("Notices", static notices =>
        {
            notices.Add<Panel>(static panel => panel.Depth = 10);
            notices.Add<UIToastManager>(toasts => toasts.Layout().Build(notices).LocalPosition = new(0, -243, 0));
            notices.Add<UIDialogManager>(dialogs => dialogs.Layout().Build(notices).LocalPosition = new(0, -110, 0));
        });
    }, parent).Get<QADEUIManager>()!;

    /// <summary>
    /// Details lie at depth 4, settings at 3 and the page for a new slot at 2. OnBackButtonPressed
    /// closes them from the top down, so its order has to follow these depths. The title takes no
    /// markup, as it shows slot names that can be typed by hand. The 68 in the greatest width is
    /// twice the 34 given to the frame.
    /// </summary>
    private Element Layout() => Frame("panel-large", 34, 28, Column(
        14, Row(
            14, Press("round-white", Mark("arrow-left", 24, TextStyle.Ink), 52).Named("Up").OnClick(OnBackButtonPressed),
            Column(0, Line("", TextStyle.Headline.Sized(26)).Named("Title").With<Label>(label => (_titleLabel, label.HasMarkup) = (label, false)),
                Line("", TextStyle.Note).Add<QADEUIVersionLabel>()),
            Press("round-white", Mark("question", 24, TextStyle.Ink), 52).Named("Details").OnClick(OnImpressionsDetailButtonPressed),
            Press("round-white", Mark(PlaySprite, 24, TextStyle.Ink).Named("Sign").With<PictureWidget>(sign => _managerControlButton = sign), 52)
                .Named("Pause")
                .OnClick(OnPauseButtonPressed),
            Press("round-white", Mark("gear", 28, TextStyle.Ink), 52).Named("Settings").OnClick(OnSettingsButtonPressed)),
        Stack(
            Scroll(DebugMenuLayout.Width, DebugMenuLayout.Height, Column(4).Named("Cells").Do(cells => _cells = cells)).Named("List")
                .With<ScrollView>(list => _scrollRect = list).Do(list => _selectionsPanel = list),
            Page<QADEUIBannerManager>(BANNER_KEY), Page<QADEUIPrestitialManager>(PRESTITIAL_KEY), Page<QADEUIInterstitialManager>(INTERSTITIAL_KEY),
            Page<QADEUIRewardedManager>(REWARDED_KEY),
            Page<QADEUIRewardedMultipleAdSlotManager>(REWARDED_MULTIPLE_KEY),
            Page<QADEUICustomContentManager>(CUSTOM_CONTENT_KEY),
            Above("NewSlot", 2, Column(
                18,
                Text("A slot of your own", TextStyle.Headline.Sized(26)),
                Field("", 420, "BAN, PRE, I12, RWD or CC").Named("Type").With<TextInput>(input => customAdSlotType = input),
                Field("", 420, "Name").Named("Name").With<TextInput>(input => customAdSlotName = input),
                Button("green", "Add", 150).Named("Add").OnClick(OnCustomAdSlotAddButtonPressed))).Do(panel => _customAdSlotsPanel = panel),
            Above("SettingsPage", 3).Do(page => (_settingsPanel = page).Add<QADEUISettingsManager>(settings => settings.Layout().Build(page))),
            Above("DetailsPage", 4).Do(page => (_impressionsDetailPanel = page).Add<QADEUIImpressionDetailsManager>(details => details.Layout().Build(page))))))
        .Named("Sheet")
        .Shape(static box => box.MostWidth = DebugMenuLayout.Width + 68)
        .Add<HitArea>()
        .Do(sheet => (_layoutPanel, sheet.IsActive) = (sheet, false));

    private static Element Above(string name, int depth, params ReadOnlySpan<Element> inside) =>
        DebugMenuLayout.Cover(depth, inside).Named(name).Do(static page => page.IsActive = false);

    /// <summary>
    /// The key has to match a type in the slot tree or in _storedTypes, or displayAdd finds no
    /// page. The panel's own layout is built under the page, so both open and close together.
    /// </summary>
    private Element Page<T>(string type) where T : AdPanel, new() => DebugMenuLayout.Page().Named(type).Do(page =>
    {
        page.IsActive = false;
        page.Add<T>(panel =>
        {
            _adPanels[type] = panel;
            panel.Layout().Build(page);
        });
    });
}
