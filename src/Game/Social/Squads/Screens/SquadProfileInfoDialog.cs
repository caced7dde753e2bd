using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Guilds;
using static Stage.Ui;

/// <summary>A squad's page: what it is like, who is in it; and the way in, the way out, or what its leader can change.</summary>
/// <param name="crowns">What it has gathered this week.</param>
public sealed class SquadProfileInfoDialog(GuildBlob squad, IReadOnlyDictionary<Pid, GuildMemberView>? members, long crowns) : ModalDialog, IFollows
{
    private const float ListWidth = 540;
    private const float ListHeight = 372;
    private const float RowHeight = 76;

    private readonly SquadFace _face = SquadFace.Of(squad) ?? new SquadFace(0, "", "", 0, 0, 0, 0, false);
    private readonly List<SquadsMember> _members = SquadsManager.GetRankedAndSortedSquadsMemberList(squad, members);

    public static SquadProfileInfoDialog Example =>
        new(GuildBlob.Parse("""{"guildId":"7","attributes":{"name":"Plum Street","description":"One after tea.","memberCount":3}}""")!, null, 12);

    /// <summary>He may have to leave, or lead from now on, while he reads it.</summary>
    public object? Facts => (IsOwn, IsLed);

    private bool IsOwn => SquadsManager.IsOwn(_face.Id);
    private bool IsLed => IsOwn && SquadsManager.Instance.OrNull()?.SquadsMember is { } own && SquadsManager.IsLeader(own.Role);
    private string Page =>
        IsLed ? "squad_info_ui_leader"
            : IsOwn ? "squad_info_ui_member"
            : SquadsManager.Instance.OrNull()?.InGuild == true ? "squad_info_ui_switch"
            : "squad_info_ui_join";

    public Element Layout()
    {
        var counts = Row(0,
            SquadParts.Count("friends", _face.Members, "Squads_Count_Members", 108),
            SquadParts.Count("cup", _face.Trophies, "Squads_Count_Cups", 108),
            SquadParts.Count("crowns", crowns, "Squads_ThisWeek", 108));
        var about = Column(
            10, SquadParts.Badge(_face.Badge, 140), Text(Say("Squads_Level", "level", SquadsManager.GetLevelForTrophies(_face.Trophies)), TextStyle.Body),
            Text(_face.Note, TextStyle.Lead.Sized(21)).AsWritten().Sized(300, 56), counts,
            Text(_face.FromLevel > 0 ? Say("Squads_OpenFrom", "level", _face.FromLevel) : "", TextStyle.Note),
            _face.IsComputer ? Text(Say("RichProfile_Computer"), TextStyle.Note) : Space(0));
        var list = Rows(ListWidth, ListHeight, RowHeight, _members.Count, static () =>
            SquadMemberRow.Layout(RowHeight), (row, place) => row.Get<SquadMemberRow>()!.Show(_members[place], isAtHome: false));
        return Dialog("teal", _face.Name, Column(16, Space(0, 14), Row(30, about, list), Row(16, [.. Buttons()])), 1000)
            .Title(static title => title.HasMarkup = false)
            .CanClose();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Track("view");
    }

    private IEnumerable<Element> Buttons()
    {
        if (IsOwn) yield return Button("white", Say("Squads_Leave"), 200, 68).Named("Leave").OnClick(OnLeaveButtonClicked);
        if (IsLed) yield return Button("green", Say("Squads_Edit"), 200, 68).Named("Edit").OnClick(OpenEditDialog);
        if (!IsOwn) yield return Button("green", Say("Squads_Join"), 260, 72).Named("Join").OnEnter().OnClick(OnJoinButtonClicked);
    }

    private void OnJoinButtonClicked()
    {
        Track("click_join");
        SquadsManager.Instance.OrNull()?.Questions.Join(squad);
    }

    private void OnLeaveButtonClicked()
    {
        Track("click_leave");
        SquadsManager.Instance.OrNull()?.Questions.Leave();
    }

    private void OpenEditDialog()
    {
        Track("click_edit");
        if (SquadsManager.OnlineCheck()) Dialogs.OpenOnce(new SquadEditDialog());
    }

    private void Track(string what) => StatManager.TrackCount(
        "squad", Page, what, "", $"{SquadsManager.GetLevelForTrophies(_face.Trophies)}", $"{_face.Members}", $"{_face.Id}_{_face.Name}", 1);
}
