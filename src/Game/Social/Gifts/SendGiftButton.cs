using System.Collections;
using static Stage.Ui;

/// <summary>Sends a friend something with one click. It isn't there for somebody who has had that lately.</summary>
public sealed class SendGiftButton : Component
{
    private const float SecondsOfNotice = 3;

    private MFSModel _gift = null!;
    private Friend? _friend;
    private Button _button = null!;

    /// <summary>A heart beside him, for a life.</summary>
    public static Element Heart(Friend? friend, float size) => Layout(new MFSModelSendLives(), friend, Press("round-white", Icon("heart", size * .6f), size));

    public static Element Layout(MFSModel gift, Friend? friend, Element button) => button.Named(gift.mfsType).Add<SendGiftButton>(own =>
    {
        (own._gift, own._friend, own._button) = (gift, friend, own.Get<Button>()!);
        own._button.Clicked += own.Send;
        own.Object.IsActive = friend != null && gift.CanSendTo(friend);
    });

    private void Send() => StartRoutine(SendAndWait());

    private IEnumerator SendAndWait()
    {
        _button.IsUsable = false;
        var sent = _gift.SendRequests(_friend!);
        yield return Wait.For(sent);
        if (sent is { IsCompletedSuccessfully: true, Result: true }) yield break;
        _button.IsUsable = true;
        ToasterHelper.ShowMDSToaster(SecondsOfNotice);
    }
}
