/*
 * Asks for a phone number on a sheet with two halves, the form and the thanks. Each change of a
 * field goes to the view model, which judges it, and UpdateSubmitButton then opens or shuts the
 * submit button. A press starts Submit, which hides the close button, waits for the manager's
 * Send, and either swaps the halves or opens the form again with a note. Closing the form answers
 * false; leaving the thanks answers true, after the reward has flown.
 */
using System.Collections;
using Orvane.Qkit.Services.Common;
using static Stage.Ui;

/// <summary>
/// May the host of the server call the player? The answer is whether he has left his number; then the sheet thanks him, with what that brings.
/// </summary>
/// <param name="playerName">By which the circle knows him; null when he has to say it.</param>
[Dialog(ViewModel = typeof(VIPPhoneNumberDialogViewModel))]
public sealed class VIPPhoneNumberDialog(int reward, string? playerName, string? pictureUrl)
    : ModalDialog, IAsks<bool>, IHidesHud, IHasLayout, IHardwareBackButtonHandler
{
    private const float Width = 440;
    /// <summary>
    /// The view model takes names shorter than 30, so 29 is the longest that can pass.
    /// </summary>
    private const int LongestName = 29;
    /// <summary>
    /// Holds a plus, the 15 digits that the view model allows at most, and four spaces or dashes.
    /// </summary>
    private const int LongestNumber = 20;

    /// <summary>
    /// Only for show, since the manager's Send credits the coins. A reward of 30 parses
    /// "Reward_Inv_Gold-30"; at 0 or less the list is empty, and price, cards and flight fall away.
    /// </summary>
    private readonly List<GameReward> _rewards = reward > 0 ? GameRewardManager.ParseRewards($"Reward_Inv_Gold-{reward}") : [];

    private VIPPhoneNumberDialogViewModel _written = null!;
    /// <summary>
    /// Filled while Layout builds the sheet, as are the other controls; OnFirstRun already uses
    /// them.
    /// </summary>
    private SceneObject _form = null!;
    private SceneObject _thanks = null!;
    private SceneObject _close = null!;
    private SceneObject? _prize;
    private Label _title = null!;
    private Button _submit = null!;
    private bool _isTaken;

    public static VIPPhoneNumberDialog Example => new(30, null, null);

    public Element Layout() => Dialog("teal", Say("Telephone_Title"), Stack(Form().Do(form => _form = form), Thanks().Do(thanks => _thanks = thanks)), 620)
        .Title(title => _title = title).Corner(Close().OnClick(OnStep1CloseButton).Do(button => _close = button));

    /// <summary>
    /// The key takes the same ways out as the buttons. While Submit waits, neither the thanks nor
    /// the close button is active, so it does nothing.
    /// </summary>
    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        if (FTUEManager.IsFTUEActive) flags.ReportDialogDismissed = false;
        else if (_thanks.IsActive) OnStep2CloseButton();
        else if (_close.IsActive) OnStep1CloseButton();
    }

    internal static void Count(string phylum, string family, string genus) =>
        StatManager.TrackCount("dialog", "vip_phone_number", phylum, "", family, genus, 1);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        _written = Get<VIPPhoneNumberDialogViewModel>()!;
        _written.Initialize(null, null);
        // The form has no name field in this case; without this the name would stay empty and the
        // submit button shut.
        if (playerName != null) _written.TakeName(playerName);
        _thanks.IsActive = false;
        UpdateSubmitButton();
        Count("submission_form", "", "view");
    }

    private Element Form() => Column(
        14,
        Space(Width, 10),
        Text(Say("Telephone_Body", "server", OrvaneServicesUrls.Server is { } server ? new Uri(server).Authority : ""), TextStyle.Body).Sized(Width + 60),
        playerName != null
            ? Row(14,
                FacePictureUpdater.Layout(58).With<FacePictureUpdater>(face => face.SetFacePictureUrl(pictureUrl)),
                Line(playerName, TextStyle.Lead).AsWritten())
            : Field("", Width, Say("Telephone_Name")).Named("Name").With<TextInput>(input =>
            {
                input.MaxLength = LongestName;
                input.Changed += OnChangeNameInput;
                input.Submitted += _ => OnEnterName();
            }),
        Field("", Width, Say("Telephone_Number")).Named("Number").With<TextInput>(input =>
        {
            input.MaxLength = LongestNumber;
            input.Changed += _ => OnChangePhoneInput(input);
            input.Submitted += _ => OnClickSubmit();
        }),
        Text("", TextStyle.Note).Sized(Width, 44).Shows(nameof(VIPPhoneNumberDialogViewModel.Note)),
        Row(16,
            _rewards.Count > 0 ? Price($"+{reward}", height: 36) : Space(0),
            Button("green", Say("Telephone_Send"), 260, 72).Named("Submit").OnEnter().OnClick(OnClickSubmit).With<Button>(button => _submit = button)));

    private Element Thanks() => Column(
        18, Space(Width, 8), Icon("marzel", 130), Text(Say("Telephone_Thanks"), TextStyle.Lead).Sized(Width),
        _rewards.Count > 0 ? RewardCards.Row(_rewards).Do(row => _prize = row.Children[0]) : Space(0),
        Button("green", Say("OK"), 220, 72).Named("Done").OnEnter().OnClick(OnStep2CloseButton));

    private void OnChangeNameInput(string text)
    {
        _written.OnChangeNameInput(text);
        UpdateSubmitButton();
    }

    private void OnChangePhoneInput(TextInput input)
    {
        // The text goes back with its dashes: 1234567 becomes 123-456-7.
        input.Value = _written.OnChangePhoneInput(input.Value);
        UpdateSubmitButton();
    }

    private void OnEnterName() => UiKeys.Select(Object.Find("Number"));

    /// <summary>
    /// A hidden close button means that a number is on its way, so typing meanwhile can't open the
    /// button again. Submit therefore sets _close before it calls this.
    /// </summary>
    private void UpdateSubmitButton() => _submit.IsUsable = _written.IsWhole && _close.IsActive;

    private void OnClickSubmit()
    {
        // Enter in the number field comes here too, past the button, so its state is checked
        // again.
        if (!_submit.IsUsable || VIPPhoneNumberManager.Instance.OrNull() is not { } manager) return;
        Count("submission_form", "submit", "click");
        StartRoutine(Submit(manager));
    }

    /// <summary>He can't leave before he knows whether it has arrived.</summary>
    private IEnumerator Submit(VIPPhoneNumberManager manager)
    {
        _close.IsActive = false;
        _written.OnSend(hasFailed: false);
        UpdateSubmitButton();
        var sent = manager.Send(_written.PhoneNumber, _written.PlayerName);
        yield return Wait.For(sent);
        // Result is read only after success, as it would throw on a failed task; an exception thus
        // ends like a false answer.
        if (sent is { IsCompletedSuccessfully: true, Result: true })
        {
            (_form.IsActive, _thanks.IsActive, _title.Text) = (false, true, Say("Telephone_Thanks_Title"));
            Count("collect", "", "view");
            yield break;
        }

        _close.IsActive = true;
        _written.OnSend(hasFailed: true);
        UpdateSubmitButton();
    }

    private void OnStep1CloseButton() => this.Answer(false);

    private void OnStep2CloseButton()
    {
        // The sheet stays while the reward flies; a second press must not start another flight and
        // answer twice.
        if (!_isTaken) StartRoutine(Fly());
        _isTaken = true;
    }

    private IEnumerator Fly()
    {
        if (_prize.Exists()) yield return RewardFlights.Fly(this, _rewards, [_prize]);
        this.Answer(true);
    }
}
