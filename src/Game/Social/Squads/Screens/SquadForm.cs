using Orvane.Core.Util;
using Orvane.Qkit.Services.Guilds;
using static Stage.Ui;

/// <summary>What its leader decides about a squad: the badge, what it's called and says of itself, and who may join.</summary>
public sealed class SquadForm
{
    private const int ShortestName = 3;
    private const int LongestName = 24;
    private const int LongestDescription = 60;
    private const int Columns = 5;

    private readonly List<Button> _badges = [];
    private PictureWidget _large = null!;
    private Label _levelLabel = null!;
    private TextInput? _nameInput;
    private TextInput _aboutInput = null!;

    public string Name { get; private set; } = "";
    public string About { get; private set; } = "";
    public int Badge { get; private set; }
    public int RequiredLevel { get; private set; } = SquadsManager.DEFAULT_LEVEL;
    public bool IsNameTooShort => Name.Length < ShortestName;

    public static SquadForm Of(GuildBlob? squad) => new()
    {
        Name = squad?.Attributes?.Name ?? "",
        About = squad?.Attributes?.Description ?? "",
        Badge = SquadFace.BadgeOf(squad),
        RequiredLevel = SquadFace.Number(squad, "requiredLevel"),
    };

    /// <summary>From the level that unlocks squads to 50, and then on by 50. Nobody asks for more than he has reached himself.</summary>
    public static int NextLevel(int level, int reached) =>
        level < SquadsManager.CHANGE_LEVEL && reached >= SquadsManager.CHANGE_LEVEL ? SquadsManager.CHANGE_LEVEL
        : level >= SquadsManager.CHANGE_LEVEL && reached >= level + SquadsManager.CHANGE_LEVEL ? level + SquadsManager.CHANGE_LEVEL : level;

    /// <inheritdoc cref="NextLevel"/>
    public static int PreviousLevel(int level, int lowest) => level <= lowest ? level : Math.Max(lowest, level - SquadsManager.CHANGE_LEVEL);

    /// <summary>Why the publisher doesn't take a squad as it is.</summary>
    public static void ShowError(ErrorInfo? error)
    {
        if (!SquadsManager.OnlineCheck()) return;
        ErrorMessage.ShowWithKey(error switch
        {
            { Error: GuildError.GuildNameInUse } => "SS_Error2",
            { Error: GuildError.InvalidParameters, Message: { } why } when why.Contains("name contains a profanity word", StringComparison.Ordinal) =>
                "SS_Error4",
            { Error: GuildError.InvalidParameters, Message: { } why } when why.Contains("description contains a profanity word", StringComparison.Ordinal) =>
                "SS_Error5",
            _ => "SS_Error_Again",
        });
    }

    /// <param name="isNew">A squad that is there keeps its name.</param>
    public Element Layout(bool isNew)
    {
        _badges.Clear();
        var level = Row(
            10,
            Press("round-white", Mark("minus", 22, TextStyle.Ink), 44)
                .Named("Less")
                .OnClick(() => ChangeLevel(PreviousLevel(RequiredLevel, SquadsManager.DEFAULT_LEVEL))),
            Text(LocaleFormatter.formatNumber(RequiredLevel), TextStyle.Figure).With<Label>(label => _levelLabel = label).Sized(54, 30),
            Press("round-white", Mark("plus", 22, TextStyle.Ink), 44).Named("More").OnClick(OnReqLevelIncrement));
        var name = isNew
            ? Field(Name, 340, Say("Squads_Create_Name"))
                .Named("NameField")
                .With<TextInput>(input => (_nameInput, input.Kind, input.MaxLength) = (input, InputKind.Shared, LongestName))
            : Text(Name, TextStyle.Headline).AsWritten().With<Label>(static label => label.MaxLines = 1).Sized(340, 44);
        var large = SquadParts.Badge(Badge, 150).With<PictureWidget>(picture => _large = picture);
        var about = Field(About, 340, Say("Squads_Create_Description"))
            .Named("AboutField")
            .With<TextInput>(input => (_aboutInput, input.Kind, input.MaxLength) = (input, InputKind.Shared, LongestDescription));
        var written = Column(10, name, about, Text(Say("Squads_Create_Level"), TextStyle.Note), level);
        var badges = Enumerable.Range(0, SquadsManager.MAX_BADGES)
            .Select(badge => Press(badge == Badge ? "square-amber" : "square-white", SquadParts.Badge(badge, 68), 90)
                .Named(SquadParts.BadgePicture(badge)).With<Button>(_badges.Add).OnClick(() => Choose(badge)));
        return Row(0, Column(14, large, written).Turning(static (box, isUpright) => box.Flow = isUpright ? BoxFlow.Row : BoxFlow.Column),
            Grid(Columns, 10, [.. badges]))
            .Turning(static (box, isUpright) => (box.Flow, box.Gap) = isUpright ? (BoxFlow.Column, 18) : (BoxFlow.Row, 54));
    }

    /// <summary>Takes over what has been written.</summary>
    public void Read()
    {
        if (_nameInput.Exists()) Name = _nameInput.Value.Trim();
        About = _aboutInput.Value.Trim();
    }

    private static string Say(string key) => QLoc.T("Dialogs", key);

    private void Choose(int badge)
    {
        Badge = badge;
        SquadsManager.TrackCounter("badge_ui", "click_badge", $"{badge}");
        _large.PictureName = SquadParts.BadgePicture(badge);
        for (var i = 0; i < _badges.Count; i++) _badges[i].Pictures = i == badge ? "square-amber" : "square-white";
    }

    private void OnReqLevelIncrement()
    {
        var next = NextLevel(RequiredLevel, GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? 0);
        if (next == RequiredLevel) ErrorMessage.ShowWithKey("SS_Error6");
        ChangeLevel(next);
    }

    private void ChangeLevel(int level)
    {
        RequiredLevel = level;
        _levelLabel.Text = LocaleFormatter.formatNumber(level);
    }
}
