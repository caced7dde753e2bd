using System.Collections;
using static Stage.Ui;

/// <summary>Sends something with one click, to a friend or to several. It isn't there when all of them have had that lately.</summary>
public sealed class SendGiftButton : Component
{
    private const float SecondsOfNotice = 3;

    private MFSModel _gift = null!;
    private IReadOnlyList<Friend> _friends = [];
    private Action? _sent;
    private Button _button = null!;
    private bool _isSending;

    private IReadOnlyList<Friend> Waiting => [.. _friends.Where(_gift.CanSendTo)];

    /// <summary>A pale heart beside him, for a life. It is red when that is on its way.</summary>
    public static Element Heart(Friend? friend, float size, Action? sent = null) =>
        Layout(
            new MFSModelSendLives(),
            friend == null ? [] : [friend],
            Icon("heart", size).Padded(8, 8).AsButton().With<Button>(static heart => (heart.Normal, heart.Disabled) = (Color.White.Fade(.45f), Color.White)),
            sent);

    /// <param name="sent">Called when it's on its way.</param>
    public static Element Layout(MFSModel gift, IReadOnlyList<Friend> friends, Element button, Action? sent = null) => button.Named(gift.mfsType)
        .Add<SendGiftButton>(own =>
        {
            (own._gift, own._friends, own._sent, own._button) = (gift, friends, sent, own.Get<Button>()!);
            own._button.Clicked += own.Send;
            own.Object.IsActive = own.Waiting.Count > 0;
        });

    protected override void OnCreated() => FacebookGiftingManager.OnGiftRequestSent += OnGiftRequestSent;

    protected override void OnDestroyed() => FacebookGiftingManager.OnGiftRequestSent -= OnGiftRequestSent;

    /// <summary>He may have got this, or something else, from another button.</summary>
    private void OnGiftRequestSent(string kind, int number)
    {
        if (_isSending || !_button.IsUsable || Waiting.Count > 0) return;
        _button.IsUsable = false;
        Say(QLoc.T2("Dialogs", "Event_WatchAgain", "time", LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(_friends.Max(_gift.GetRest))));
    }

    /// <summary>Nobody has to guess why it is grey. One that is only a picture says nothing.</summary>
    private void Say(string why)
    {
        if (Object.GetBelow<Label>() is { } words) words.Text = why;
    }

    private void Send() => StartRoutine(SendAndWait());

    private IEnumerator SendAndWait()
    {
        _button.IsUsable = false;
        _isSending = true;
        var sending = _gift.SendRequests(Waiting);
        yield return Wait.For(sending);
        _isSending = false;
        if (sending is { IsCompletedSuccessfully: true, Result: true })
        {
            Say(QLoc.T("Dialogs", "Gift_OnItsWay"));
            _sent?.Invoke();
            yield break;
        }

        _button.IsUsable = true;
        ToasterHelper.ShowMDSToaster(SecondsOfNotice);
    }
}
