/*
 * Draws one friend as a row with a check mark and reports each change of the choice to whoever
 * filled it. Layout builds the elements and finds the widgets once; Show then fills them, and can
 * do so repeatedly, since it replaces friend, callback and choice together. A click changes the
 * choice here first and then calls back.
 */
using static Stage.Ui;

/// <summary>A friend among those who can be chosen. A click chooses him, the next one doesn't; one on his face opens his page.</summary>
public class FriendCell : Component
{
    /// <summary>
    /// Taken off both sides of the row inside its cell: a cell of 300 by 90 holds a row of 288 by
    /// 78.
    /// </summary>
    private const float Gap = 12;

    private Friend? _friend;
    private Action<Friend, bool>? _choose;
    private bool _isChosen;
    private SceneObject _body = null!;
    private PictureWidget _frame = null!;
    private FacePictureUpdater _face = null!;
    private Button _page = null!;
    private HitArea _pageArea = null!;
    private Label _name = null!;
    private Label _note = null!;
    private PictureWidget _check = null!;

    public static Element Layout(float width, float height) => Stack(Frame("row", 12, 0, Row(
                12, FacePictureUpdater.Layout(54).AsButton().Named("Page"),
                Column(0,
                    Line("").Named("Name").AsWritten().With<Label>(static name => name.MaxLines = 2),
                    Line("", TextStyle.Note).Named("Note").With<Label>(static note => note.MaxLines = 1)).Growing(),
                Icon("check", 36).Named("Check")))
            .Shape(box => (box.FixedWidth, box.FixedHeight) = (width - Gap, height - Gap)).AsButton().Named("Choose"))
        .Sized(width, height).Add<FriendCell>(static cell =>
        {
            // Found by name, so a name changed in the layout must change here too; the "!" checks
            // nothing at run time.
            cell._body = cell.Object.Find("Choose")!;
            cell._frame = cell._body.Child("Body")!.Get<PictureWidget>()!;
            cell._face = cell.Object.GetBelow<FacePictureUpdater>(true)!;
            (cell._name, cell._note) = (cell.Object.Find("Name")!.Get<Label>()!, cell.Object.Find("Note")!.Get<Label>()!);
            cell._check = cell.Object.Find("Check")!.Get<PictureWidget>()!;
            // Hooked up here and not in Show, or a refilled cell would switch twice at one click.
            cell._body.Get<Button>()!.Clicked += cell.Choose;
            (cell._page, cell._pageArea) = (cell.Object.Find("Page")!.Get<Button>()!, cell.Object.Find("Page")!.Get<HitArea>()!);
            cell._page.Clicked += cell.ViewRichProfile;
        });

    /// <param name="friend">Null leaves the place empty.</param>
    public void Show(Friend? friend, string note, bool isChosen, Action<Friend, bool> choose)
    {
        (_friend, _choose, _isChosen, _body.IsActive) = (friend, choose, isChosen, friend != null);
        // The row is hidden by now, so the former face and texts can stay in it.
        if (friend == null) return;
        _face.Show(friend);
        _page.IsEnabled = _pageArea.IsEnabled = friend.PlayerID != null; // only who plays has one
        _name.Text = friend.ContextSensitiveName;
        _note.Text = note;
        ShowChoice();
    }

    private void Choose()
    {
        _isChosen = !_isChosen;
        ShowChoice();
        // Comes last, so that a Show from within the callback has the final word on the check
        // mark.
        if (_friend != null) _choose?.Invoke(_friend, _isChosen);
    }

    private void ViewRichProfile() => PlayerProfileManager.ShowRichProfile(_friend);

    private void ShowChoice() => (_frame.PictureName, _check.PictureName) = _isChosen ? ("row-own", "check-on") : ("row", "check");
}
