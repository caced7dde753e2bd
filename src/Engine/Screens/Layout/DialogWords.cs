using static Stage.Ui;

/// <summary>What the parts of a dialog show and do, chained behind the words of <see cref="Ui"/>. Names are those of its view model's members.</summary>
public static class DialogWords
{
    /// <summary>Something takes its time.</summary>
    public static Element Spinner(float size) => Mark("again", size, TextStyle.SoftInk).Named("Spinner").Add<Turning>();

    /// <summary>He stands on a sheet, beside what it is about.</summary>
    public static Element Marzel() => new Element("Marzel", static box => (box.FixedWidth, box.FixedHeight) = (190, 260)).Do(static place =>
        place.AddChild("Figure", static figure =>
        {
            figure.LocalPosition = new(0, -130, 0);
            figure.Add<FigureWidget>(static widget => (widget.Figure, widget.Pivot, widget.Height) = ("marzel", Pivot.Bottom, 260));
            figure.Add<SpeaksInFront>();
        }));

    /// <summary>Somebody else's words, or a name: nothing in them is markup.</summary>
    public static Element AsWritten(this Element text) => text.With<Label>(static label => label.HasMarkup = false);

    /// <summary>Gives the dialog's answer and closes it; also on Escape, if asked. Presses are counted under the button's name, or another one.</summary>
    public static Element Answers(this Element button, string result, bool onEscape = false, string countedAs = "") => button.Do(built =>
        built.Add<ButtonModalDialogResult>(answer =>
            (answer.Result, answer.HardwareBackButton, answer.dialogToClose, answer.Phylum) = (result, onEscape, built.GetAbove<JXDialog>()?.Object,
                countedAs)));

    /// <summary>The same for a dialog that <see cref="IAsks{TAnswer}">asks</see> for that type.</summary>
    public static Element Answers<TAnswer>(this Element button, TAnswer answer, bool onEscape = false, string countedAs = "") where TAnswer : struct =>
        button.Answers(answer.ToString()!, onEscape, countedAs).Do(built => built.Get<ButtonModalDialogResult>()!.Value = answer);

    /// <summary>Closes the dialog, and that is all.</summary>
    public static Element Closes(this Element button) => button.Do(built => built.Add<JXButtonCloseDialog>(close =>
        close.dialogToClose = built.GetAbove<JXDialog>()?.Object));

    /// <summary>A button in the sheet's corner, and Escape, give that answer.</summary>
    public static Element CanClose(this Element sheet, string result = "Close", string countedAs = "") =>
        sheet.Corner(Close().Answers(result, true, countedAs));

    /// <summary>Shows in the screen's corner what the player can pay with: the purses of the screen below have left.</summary>
    public static Element WithPurse(this Element sheet, Element purse) => sheet.Do(built => purse.Build(built.Parent!.AddChild("Purse", static corner =>
        corner.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(1, 1), new(-96, -32))))));

    /// <summary>Enter presses it while nothing else is selected. Never for what costs gold or money: nobody buys by pressing on.</summary>
    public static Element OnEnter(this Element button) => button.With<Button>(static b => b.IsDefault = true);

    /// <summary>Calls a function of the view model.</summary>
    public static Element Calls(this Element button, string function) => button.Do(built => built.Add<UIFunctionBinder>(binder =>
        (binder.bindEvents, binder.bindFunctions) = (BindEvents.Click, [function])));

    /// <summary>Writes properties into a text; with several, the format says how: "{0} / {1}".</summary>
    public static Element Shows(this Element text, string property, string format = "", params string[] others) => text.Do(built =>
        built.GetBelow<Label>(true)!.Object.Add<UILabelBinder>(binder => (binder.bindProperties, binder.stringFormat) =
            ([new(property), .. others.Select(static other => new BindPropertyIndexPair(other))], format)));

    /// <summary>A picture whose name the view model knows.</summary>
    public static Element ShowsPicture(this Element picture, string property) => picture.Do(built =>
        built.GetBelow<PictureWidget>(true)!.Object.Add<UISpriteBinder>(binder =>
            (binder.bindEvents, binder.bindProperty) = (BindEvents.Start, property)));

    /// <summary>A bar that follows a share from 0 to 1.</summary>
    public static Element ShowsShare(this Element bar, string property, bool gradually = true) => bar.Do(built =>
        built.GetBelow<ProgressBar>(true)!.Object.Add<UISliderBinder>(binder =>
            (binder.bindEvents, binder.bindProperty, binder.lerp, binder.duration) = (BindEvents.Start, property, gradually, .5f)));

    /// <summary>
    /// A cell for each element of a list. Each has a model of its own, which gets the element and its place; what stands in the cell shows that.
    /// </summary>
    public static Element ShowsList<T>(this Element place, string property, Func<Element> cell)
        where T : ViewModelBase, new() => place.Add<UIGridViewModelBinder>(binder =>
        (binder.bindEvents, binder.bindProperty, binder.prefabToSpawn) = (BindEvents.Start, property,
            new Template("Cell", root => Stack(cell()).Add<T>().Fill(root))));

    /// <summary>Is there only while something is true, or only while it is not.</summary>
    public static Element ShownIf(this Element part, string property, bool isNot = false) => part.Do(built => built.Parent!.Add<UIToggleActiveBinder>(binder =>
        (binder.bindEvents, binder.bindProperty, binder.gameObjects, binder.invertProperty) = (BindEvents.Start, property, [built], isNot)));
}
