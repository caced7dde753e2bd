/*
 * Layout ties the component to a ready button and hides it when there is no friend or the model
 * refuses him. A click starts a routine that sends through MFSModelSendLives and waits for the
 * result. After success the button stays blocked; otherwise it opens again with a notice.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>Sends a friend a life with one click. It isn't there for somebody who has had one lately.</summary>
public sealed class SendLifeButton : Component
{
    private const float SecondsOfNotice = 3;

    private readonly MFSModelSendLives _life = new();
    private Friend? _friend;
    private Button _button = null!;

    /// <summary>A heart beside him.</summary>
    public static Element Layout(Friend? friend, float size) => Layout(friend, Press("round-white", Icon("heart", size * .6f), size));

    public static Element Layout(Friend? friend, Element button) => button.Named("SendLife").Add<SendLifeButton>(heart =>
    {
        heart._friend = friend;
        heart._button = heart.Get<Button>()!;
        heart._button.Clicked += heart.Send;
        // Checked only while the button is built; it isn't hidden later by itself.
        heart.Object.IsActive = friend != null && heart._life.CanSendTo(friend);
    });

    private void Send() => StartRoutine(SendAndWait());

    private IEnumerator SendAndWait()
    {
        // Blocked before the request starts, so a second click can't send another life meanwhile.
        _button.IsUsable = false;
        var sent = _life.SendRequests(_friend!);
        yield return Wait.For(sent);
        // Result is read only after success, since reading it from a failed or cancelled task
        // would throw.
        if (sent is { IsCompletedSuccessfully: true, Result: true }) yield break;
        _button.IsUsable = true;
        ToasterHelper.ShowMDSToaster(SecondsOfNotice);
    }
}
