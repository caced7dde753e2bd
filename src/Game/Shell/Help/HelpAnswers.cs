/*
 * Watches for answers once the game has loaded: at once if one is awaited, and again with every
 * message on the support line. Either way Look reads all the letters anew, and if an answer is
 * unread it sends a notification and offers to open the conversation. The condition handed along
 * with that offer is _isUnread, which HelpDesk.AnswersRead clears.
 */
using System.Collections;

/// <summary>Somebody has answered a letter of the player's. He hears of it, and in a quiet moment it opens by itself.</summary>
public sealed class HelpAnswers : Component
{
    private const string Line = "support";
    private const float SecondsBetweenTries = 5;

    private static bool _isUnread;

    protected override void OnFirstRun()
    {
        JXEngineNotifications.GameDidLoad += Begin;
        HelpDesk.AnswersRead += Forget;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.GameDidLoad -= Begin;
        HelpDesk.AnswersRead -= Forget;
        Packages.Beacon?.Client?.RemoveHandler(Line);
    }

    private static void Forget() => _isUnread = false;

    private void Begin()
    {
        Packages.Beacon?.Client?.SetHandler(Line, _ => StartRoutine(Look()));
        if (HelpDesk.IsAnswerAwaited) StartRoutine(Look());
    }

    private static IEnumerator Look()
    {
        while (Packages.ServicesCommon?.Client is not { HasUserAuth: true }) yield return Wait.Seconds(SecondsBetweenTries);
        if (!JXGameManager.IsHelpshiftEnabled) yield break;
        var call = JXGameManager.GetHelpshiftInstance().Read();
        yield return Wait.For(call);
        if (call is not { IsCompletedSuccessfully: true, Result: { } letters } || HelpDesk.CountUnread(letters) == 0) yield break;
        _isUnread = true;
        NotificationManager.TellWhileAway("help", QLoc.T("Dialogs", "Help_Button"), QLoc.T("Dialogs", "Letter_Answered"));
        // The number of answers is part of the name, so a third one makes help_answer_3, another
        // offer than help_answer_2.
        ByItself.OfferEnd(
            $"help_answer_{HelpDesk.CountAnswers(letters)}", static () => JXGameManager.showConversation(), static () => _isUnread, hasPrize: false);
    }
}
