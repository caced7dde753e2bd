using System.Collections;
using static Stage.Ui;
using Gender = FactoryRevealManager.Gender;

/// <summary>What the game calls the player, and others read.</summary>
public sealed class ContractSignDialog : ModalDialog, IHasLayout
{
    private const int LongestName = 20;
    private const float SecondsOfCheck = 5;
    private const string DragTune = "dragtune_default";

    private TextInput _nameInput = null!;
    private Label _message = null!;
    private Button _sign = null!;
    private int _dragTuneCount;
    private bool _inflight;
    private Gender _gender = FactoryRevealManager.Instance.OrNull()?.PlayerGender is (Gender.Female or Gender.Male) and var told ? told : Gender.Unknown;
    private PictureWidget _female = null!;
    private PictureWidget _male = null!;

    public Element Layout() => Notice(
        "teal", Say("ContractName_Title"), Text(Say("ContractName_Body")).Sized(440, 40),
        Field(FactoryRevealManager.Instance.OrNull()?.PlayerName ?? "", 420, Say("ContractName_Default"))
            .Named("Name")
            .With<TextInput>(input => (_nameInput, input.Kind, input.MaxLength) = (input, InputKind.Shared, LongestName)),
        Column(
            6, Text(Say("ContractName_Gender"), TextStyle.Note).Sized(440, 40),
            Row(
                28, Choice("ContractName_Female", Gender.Female, tick => _female = tick),
                Choice("ContractName_Male", Gender.Male, tick => _male = tick))),
        Text("", TextStyle.Note).Named("Message").With<Label>(label => _message = label).Sized(440, 26),
        Button("green", Say("ContractName_Sign"), 260, 72).Named("Sign").OnEnter().OnClick(OnInputSubmitted).With<Button>(sign => _sign = sign)).CanClose();

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        _dragTuneCount = JXProtoDatabase.GetDataByType<ProtoSound>(true)?.Keys.Count(static id => id.StartsWith(DragTune, StringComparison.Ordinal)) ?? 0;
        _nameInput.Changed += ValueChangeCheck;
        _nameInput.Submitted += _ => OnInputSubmitted();
        UiKeys.Select(_nameInput.Object);
        ShowWhetherNamed(_nameInput.Value);
        ShowGender();
        JXEngineNotifications.RaiseAudio("PauseForPlayerClick01bMusic");
    }

    /// <summary>Who presses it again has said nothing.</summary>
    private Element Choice(string word, Gender gender, Action<PictureWidget> use) =>
        Row(10, Icon("check", 34).With(use), Text(Say(word))).AsButton().Named($"{gender}").OnClick(() =>
        {
            if (_inflight) return;
            _gender = _gender == gender ? Gender.Unknown : gender;
            ShowGender();
        });

    private void ShowGender() =>
        (_female.PictureName, _male.PictureName) = (_gender == Gender.Female ? "check-on" : "check", _gender == Gender.Male ? "check-on" : "check");

    private void ValueChangeCheck(string text)
    {
        if (!_inflight) _message.Text = "";
        ShowWhetherNamed(text);
        if (_dragTuneCount > 0) JXEngineNotifications.RaiseAudio(FormattableString.Invariant($"{DragTune}_{text.Length % _dragTuneCount}"));
    }

    private void ShowWhetherNamed(string text) => _sign.IsUsable = !string.IsNullOrEmpty(Friend.Clean(text));

    private void OnInputSubmitted()
    {
        var name = Friend.Clean(_nameInput.Value) ?? "";
        if (_inflight || name == "") return;
        _inflight = true;
        _message.Text = Say("ContractName_Checking");
        ProfanityFilter.GetFilteredID? answer = null;
        ProfanityFilter.Instance.IDFilter(name, checkedName => answer = checkedName);
        StartRoutine(Await());

        IEnumerator Await()
        {
            for (var since = StageClock.UnscaledNow; answer == null && StageClock.UnscaledNow - since < SecondsOfCheck;) yield return null;
            _inflight = false;
            if (answer is { StatusCode: 0, isProfane: false }) Take(name);
            else _message.Text = Say(answer is { StatusCode: 0 } ? "ContractName_NotAllowed" : "ContractName_TryAgain");
        }
    }

    private void Take(string name)
    {
        if (FactoryRevealManager.Instance.OrNull() is { } player)
        {
            player.PlayerName = name;
            player.SetPlayerGender((_gender, player.PlayerGender) switch
            {
                (not Gender.Unknown, _) => _gender,
                (_, Gender.Female) => Gender.Female_Deselected,
                (_, Gender.Male) => Gender.Male_Deselected,
                var (_, before) => before,
            }, "name_select");
        }

        JXGameManager.SaveUserBlobImmediate(true);
        GameNotifications.RaisePlayerFaceChanged();
        JXEngineNotifications.RaiseAudio("PauseForPlayerClick02Music");
        Dialogs.Close(this);
    }
}
