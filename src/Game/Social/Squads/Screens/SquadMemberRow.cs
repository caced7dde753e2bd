using static Stage.Ui;

/// <summary>Somebody of a squad in its list: what he has brought it this week. A click opens his page.</summary>
public sealed class SquadMemberRow : Component
{
    private SquadsMember? _member;
    private PictureWidget _frame = null!;
    private FacePictureUpdater _face = null!;
    private Label _place = null!;
    private Label _name = null!;
    private Label _note = null!;
    private Label _crowns = null!;
    private SceneObject _hero = null!;
    private SceneObject _remove = null!;

    public static Element Layout(float height) => Frame("row", 16, 0, Row(
            12,
            Text("", TextStyle.Figure).Named("Place").Sized(34, 30),
            FacePictureUpdater.Layout(height * .64f).Over(.5f, .5f, Icon("laurel", height * .86f).Named("Hero")),
            SquadParts.Named("", ""), SquadParts.Crowns(0),
            Press("round-white", Mark("close", 18, TextStyle.SoftInk), 40).Named("Remove")).Shape(box => box.FixedHeight = height - 8))
        .AsButton().Named("Member").Growing().Padded(10, 0).Add<SquadMemberRow>(static row =>
        {
            row._frame = row.Object.Find("Member")!.Child("Body")!.Get<PictureWidget>()!;
            row._face = row.Object.GetBelow<FacePictureUpdater>(true)!;
            (row._place, row._name, row._note, row._crowns) = (row.LabelOf("Place"), row.LabelOf("Name"), row.LabelOf("Note"), row.LabelOf("Crowns"));
            (row._hero, row._remove) = (row.Object.Find("Hero")!, row.Object.Find("Remove")!);
            row.Object.Find("Member")!.Get<Button>()!.Clicked += row.OpenProfile;
            row._remove.Get<Button>()!.Clicked += row.Remove;
        });

    /// <param name="isAtHome">In the player's own squad: its leader can ask others to leave, and the hero of last week wears a laurel.</param>
    public void Show(SquadsMember member, bool isAtHome)
    {
        _member = member;
        var (hero, own) = isAtHome && SquadsManager.Instance.OrNull() is { } squads ? (squads.PlayerOfTheWeek, squads.SquadsMember) : default;
        _hero.IsActive = hero?.PlayerId == member.PlayerId;
        _remove.IsActive = own != null && own != member && SquadsManager.IsLeader(own.Role);
        _frame.PictureName = member.IsOwn ? "row-own" : "row";
        _face.Show(member);
        _place.Text = LocaleFormatter.formatNumber(member.Rank + 1);
        _name.Text = member.NameInList;
        _note.Text = string.Join(", ", Notes(member));
        _crowns.Text = LocaleFormatter.formatNumber(member.Score);
    }

    private static IEnumerable<string> Notes(SquadsMember member)
    {
        if (SquadsManager.IsLeader(member.Role)) yield return QLoc.T("Dialogs", member.IsOwn ? "Squads_YouLead" : "Squads_Leads");
        else if (member.Level > 0) yield return QLoc.T2("Dialogs", "Squads_MemberLevel", "level", member.Level); // he may not have told yet
        if (member.IsComputer) yield return QLoc.T("Dialogs", "RichProfile_ComputerShort");
    }

    private Label LabelOf(string name) => Object.Find(name)!.GetBelow<Label>(true)!;

    private void Remove()
    {
        if (_member == null) return;
        SquadsManager.TrackCounter("my_squad_tab", "click_remove", _member.PlayerId);
        SquadsManager.Instance.OrNull()?.Questions.Remove(_member);
    }

    private void OpenProfile()
    {
        if (_member == null) return;
        SquadsManager.TrackCounter("my_squad_tab", "click_profile", _member.PlayerId);
        PlayerProfileManager.ShowRichProfile(_member.PlayerId);
    }
}
