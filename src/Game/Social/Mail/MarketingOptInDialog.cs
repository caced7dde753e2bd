/*
 * Leads the player through three pages: an address, the number sent to it, and the thanks. Layout
 * picks the page from HasAcceptedConsent, _wantsOther and the address that MarketingOptInManager
 * keeps in the preferences, so a dialog closed while a number is awaited opens on the number page
 * next time. The main button and the entry field both end in OnOptInButtonPressed, which starts
 * Write or Confirm. Each waits for the manager, then either changes the state and redraws through
 * Show, or writes a note onto the page that is up.
 */
using System.Collections;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Messaging;
using static Stage.Ui;

/// <summary>Would the player like news by mail? First it asks for his address, then for the number from the first letter; after that a box is his.</summary>
public sealed class MarketingOptInDialog(MarketingOptInManager news) : ModalDialog, IHidesHud, IHasLayout, IHardwareBackButtonHandler
{
    private const float BoxOpenDuration = 1.5f;
    private const float BoxIdleDuration = 2;
    private const float Width = 560;
    private const float FieldWidth = 400;
    private const int LongestAddress = 254;
    private const int LengthOfNumber = 6;
    private const string Box = "chest-silver";

    private IReadOnlyList<GameReward> _found = [];
    private TextInput _field = null!;
    private Label _note = null!;
    /// <summary>
    /// True while Write or Confirm waits for its call; the button handlers and the back button
    /// check it, so a second press sends nothing.
    /// </summary>
    private bool _isAsking;
    private bool _isAnimationRunning;
    /// <summary>
    /// Brings back the address page although an address is still waiting for its number. Write
    /// resets it once a new letter is on its way.
    /// </summary>
    private bool _wantsOther;
    private bool _isBoxOpen;

    public static MarketingOptInDialog Example => new(MarketingOptInManager.Instance.OrNull() ?? new());

    /// <summary>The number was right.</summary>
    public bool HasAcceptedConsent { get; private set; }

    /// <summary>The question wants an answer; for the number he can come back later.</summary>
    private static bool CanWait => MarketingOptInManager.WrittenTo != "";

    private bool IsNumberAwaited => CanWait && !_wantsOther;

    /// <summary>
    /// Consent has to be tested first: a yes makes the manager clear WrittenTo, and without this
    /// test the dialog would return to the address page.
    /// </summary>
    public Element Layout() => HasAcceptedConsent ? Thanks() : IsNumberAwaited ? Number() : Address();

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        // On the thanks page WrittenTo is empty again, so the back button doesn't close that one
        // either; its own button or OpenBox does.
        if (!CanWait || _isAsking) flags.CloseDialogInEngine = false;
    }

    public void OnOptInButtonPressed()
    {
        if (_isAsking) return;
        if (!IsNumberAwaited) StartRoutine(Write(_field.Value.Trim()));
        else StartRoutine(Confirm(_field.Value.Trim()));
    }

    public void OnNotOptingInButtonPressed()
    {
        if (_isAsking || _isAnimationRunning) return;
        MarketingOptInManager.StatsClickNoThanks();
        // The answer isn't awaited, so the dialog closes whether or not the refusal is stored; the
        // manager logs an unsuccessful result.
        _ = news.SetOptinStatus(false);
        CloseDialog();
    }

    public void CloseDialog() => Dialogs.Close(this);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        MarketingOptInManager.StatsViewDialog();
    }

    /// <summary>
    /// Authority gives the host, with the port if it isn't the default one, so the note names who
    /// keeps the address without scheme or path.
    /// </summary>
    private Element Address() => Sheet(
        PageView.Marzel(Say("MarketingOptIn_Ask")),
        Gift(),
        Entry(MarketingOptInManager.GetEmail(), Say("MarketingOptIn_Address"), InputKind.Text, LongestAddress),
        Say("MarketingOptIn_Kept", "server", OrvaneServicesUrls.Server is { } server ? new Uri(server).Authority : ""),
        Button("white", Say("MarketingOptIn_No"), 220, 68).Named("No").OnClick(OnNotOptingInButtonPressed),
        Button("green", Say("MarketingOptIn_Yes"), 220, 68).Named("Yes").OnEnter().OnClick(OnOptInButtonPressed));

    private Element Number() => Sheet(
        PageView.Marzel(Say("MarketingOptIn_Written", "address", MarketingOptInManager.WrittenTo)),
        Gift(),
        Entry("", Say("MarketingOptIn_Number"), InputKind.Number, LengthOfNumber),
        Say("MarketingOptIn_Wait"),
        Button("white", Say("MarketingOptIn_Other"), 220, 68).Named("Other").OnClick(TakeOther),
        Button("green", Say("MarketingOptIn_Confirm"), 220, 68).Named("Confirm").OnEnter().OnClick(OnOptInButtonPressed));

    /// <summary>
    /// The button is there only when nothing was won. With a reward the closed box is drawn first,
    /// then the open one, and OpenBox closes the dialog itself.
    /// </summary>
    private Element Thanks() => Notice("gold", Say("MarketingOptIn_Title"), [
        Icon(_isBoxOpen ? Box + "-open" : _found.Count > 0 ? Box : "letter", 150).Named("Chest"),
        _isBoxOpen ? Doorstep.Found(_found) : Text(Say("MarketingOptIn_Thanks"), TextStyle.Lead).Sized(440, 60),
        .. _found.Count > 0 ? (Element[])[] : [Button("green", Say("OK"), 220, 72).Named("Done").OnEnter().OnClick(CloseDialog)]]);

    private Element Sheet(Element question, Element gift, Element entry, string note, Element left, Element right)
    {
        var sheet = Dialog("teal", Say("MarketingOptIn_Title"), Column(
            14,
            Space(Width, 8), question, gift, entry,
            Text(note, TextStyle.Note).AsWritten().With<Label>(label => _note = label).Sized(Width - 20, 48),
            Row(16, left, right)), 660);
        return CanWait ? sheet.CanClose() : sheet;
    }

    /// <summary>
    /// Building a page points _field at its new input, so OnOptInButtonPressed reads whichever
    /// entry is on screen.
    /// </summary>
    private Element Entry(string value, string hint, InputKind kind, int longest) => Field(value, FieldWidth, hint).Named("Entry").With<TextInput>(input =>
    {
        (_field, input.Kind, input.MaxLength) = (input, kind, longest);
        input.Submitted += _ => OnOptInButtonPressed();
    });

    private Element Gift() => news.GetRewards().Count == 0 ? Space(0) : Row(12, Icon(Box, 58), Text(Say("MarketingOptIn_Gift"), TextStyle.Body));

    private void TakeOther()
    {
        if (_isAsking) return;
        _wantsOther = true;
        Show();
    }

    /// <summary>
    /// Everything is rebuilt, and text typed so far is lost. The note is written last because the
    /// rebuilding replaces _note; the thanks page has none, so a text may only be passed for the
    /// other two.
    /// </summary>
    private void Show(string note = "")
    {
        Object.DestroyChildren();
        Layout().Build(Object);
        if (note != "") _note.Text = note;
    }

    private IEnumerator Write(string address)
    {
        MarketingOptInManager.StatsClickSubscribe();
        _isAsking = true;
        var call = news.SaveEmail(address);
        yield return Wait.For(call);
        _isAsking = false;
        // A null result means success, and SaveEmail has stored WrittenTo by then, so Show draws
        // the number page. Result is read only from a completed call; one that threw becomes null
        // in the switch below and ends in the last arm.
        if (call is { IsCompletedSuccessfully: true, Result: null })
        {
            _wantsOther = false;
            Show();
        }
        else _note.Text = (call.IsCompletedSuccessfully ? call.Result : null) switch
        {
            SaveEmailContactError.InvalidAddress => Say("MarketingOptIn_NoAddress"),
            SaveEmailContactError.TooSoon => Say("MarketingOptIn_TooSoon"),
            _ => Say("Circle_Unreachable"),
        };
    }

    private IEnumerator Confirm(string number)
    {
        _isAsking = true;
        var call = news.SetOptinStatus(true, number);
        yield return Wait.For(call);
        _isAsking = false;
        // A call that threw is given the Unknown fault here, which leads to the default case
        // below.
        var (fault, rewards) = call.IsCompletedSuccessfully ? call.Result : (OptInStatusError.Unknown, []);
        switch (fault)
        {
            case null:
                (HasAcceptedConsent, _found) = (true, rewards);
                // Consent and rewards must be set before this, as Layout and Thanks read them.
                Show();
                if (rewards.Count > 0) yield return OpenBox();
                break;
            case OptInStatusError.WrongNumber:
                _note.Text = Say("MarketingOptIn_WrongNumber");
                break;
            case OptInStatusError.NumberIsOld:
                // WrittenTo stays as it is, so the flag is what leads back to the address page,
                // where GetEmail fills in the same address for another letter.
                _wantsOther = true;
                Show(Say("MarketingOptIn_NumberIsOld"));
                break;
            default:
                _note.Text = Say("Circle_Unreachable");
                break;
        }
    }

    /// <summary>What is in it is his already.</summary>
    private IEnumerator OpenBox()
    {
        // SetOptinStatus has already given the rewards, so this is only show. The box stays closed
        // for 1.5 seconds, is redrawn open, the rewards fly off, and 2 seconds later the dialog
        // closes.
        _isAnimationRunning = true;
        JXEngineNotifications.RaiseAudio("MysteryBoxOpen");
        yield return Wait.Seconds(BoxOpenDuration);
        _isBoxOpen = true;
        Show();
        yield return Doorstep.Fly(Object, _found);
        yield return Wait.Seconds(BoxIdleDuration);
        _isAnimationRunning = false;
        CloseDialog();
    }
}
