using Orvane.Qkit.Services.Common;
using static Stage.Ui;

/// <summary>Tells what the circle is, and asks whether the player wants to join it.</summary>
public sealed class FBConnectDialog : ModalDialog, IAsks<bool>, IHasLayout
{
    /// <summary>Who is in it. Alone the computer plays the others.</summary>
    public static string Body =>
        OrvaneServicesUrls.Server is { } server ? Say("FacebookConnect_Body_Server", "server", new Uri(server).Authority) : Say("FacebookConnect_Body");

    /// <summary>A way there, with what waits for whoever joins for the first time.</summary>
    /// <param name="sheet">It closes before.</param>
    public static Element JoinButton(string colour, float width, float height, Func<SceneObject>? sheet = null)
    {
        var button = Button(colour, SocialManager.ConnectText, width, height).Named("Join").OnClick(() =>
        {
            if (sheet != null) JXUIManager.Instance.OrNull()?.CloseDialog(sheet());
            Offer();
        });
        var amount = LocaleFormatter.formatNumber(SocialManager.FacebookIncentiveAmount);
        return SocialManager.IsEligibleForFBIncentive
            ? button.Over(.93f, 1, Chip("white", Say("FacebookConnect_Reward_Amount", "amount", amount), "coin"), 0, 4) // above it stand words
            : button;
    }

    /// <summary>When he says yes, he is on his way.</summary>
    public static void Offer() => Offer(false);

    /// <inheritdoc cref="Offer()"/>
    public static void Offer(bool isQueued)
    {
        if (JXUIManager.Instance.OrNull()?.IsDialogOpen<FBConnectDialog>() != false) return;
        var answer = isQueued ? Dialogs.Queue(new FBConnectDialog()) : Dialogs.Open(new FBConnectDialog());
        answer.OnCompleted(() =>
        {
            if (answer.Value) SocialManager.Instance.OrNull()?.Connect(static isIn =>
            {
                if (isIn && !SocialManager.IsEligibleForFBIncentive) Dialogs.Open(new NonIncentiveDialog());
            });
        });
    }

    public Element Layout() => Notice(
        "teal", Say("FacebookConnect_Title"), Icon("friends", 120), Text(Body).Sized(470, 96),
        SocialManager.IsEligibleForFBIncentive
            ? Text(Say("FacebookConnect_Body_Reward", "amount", SocialManager.FacebookIncentiveAmount), TextStyle.Lead).Sized(470, 56)
            : Space(0),
        Button("green", SocialManager.ConnectText, 280, 72).OnEnter().Answers(true),
        Button("white", Say("FacebookConnect_Later"), 200, 50).Answers(false)).CanClose();
}
